#pragma once

#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/Program.h"

namespace drive {

// A step that could not be done; the run ends with its text.
struct Failure : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Plays the real game unseen from a script, one step a line, as a player would: it looks for things by their names and
// moves the pointer to where they are.
class Driver {
public:
    using Words = std::vector<std::string>;
    using Step = std::function<void(Driver&, const Words&)>;

    explicit Driver(engine::Program& program) : program(program) {}

    engine::Program& Game() { return program; }
    engine::World& GetWorld() { return program.GetWorld(); }

    // Throws Failure naming the line.
    void Run(const std::string& script, const std::string& name);

    void Frame();
    void Wait(float seconds);
    // Fails when it has not come true in that time.
    void WaitUntil(const std::function<bool()>& condition, float seconds, const std::string& what);
    // The foremost active object of that name; "Popup/Close" is one below the other.
    engine::Object& Find(const std::string& name);
    // Where a thing is on the screen, in pixels.
    engine::Vec2 OnScreen(const engine::Object& object);
    engine::Vec2 OnScreen(engine::Vec2 worldPoint, const engine::Object& seenWith);
    void Click(engine::Vec2 pixel);
    void Drag(engine::Vec2 from, engine::Vec2 to, float seconds);

    engine::Vec2 lastClick;
    float longestFrame = 0; // in seconds of work
    std::function<void(float seconds)> frameDone = [](float) {};

private:
    engine::Program& program;
};

// Makes a step known to scripts: static const Command wait("wait", "SECONDS", 1, [](Driver&, const Words&) {...});
struct Command {
    Command(std::string name, std::string usage, size_t words, Driver::Step step);
};
void PrintCommands();

float Number(const std::string& word);

} // namespace drive

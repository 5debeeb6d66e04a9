/*
 * Reads a script line by line, looks up the first word of each in a table of named steps and runs
 * the step against the game. The table is filled by Command objects as they are constructed. Wait,
 * WaitUntil, Click and Drag all advance the game through Frame, which also measures the work done,
 * and time limits go by the World's clock. A Failure thrown by a step ends the run, with its place
 * in the script added.
 */
#include "Driver.h"

#include <cstdio>
#include <ctime>
#include <map>
#include <sstream>

#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"

namespace drive {

using namespace engine;

namespace {

struct Known {
    std::string usage;
    size_t words; // at least
    Driver::Step step;
};

// The map is a static inside the function because Commands in other source files register while
// statics are being initialised, in no fixed order between files; a plain global might not be
// constructed yet.
std::map<std::string, Known>& Commands() {
    static std::map<std::string, Known> commands;
    return commands;
}

// Words are separated by blanks; double quotes hold some together; # starts a remark.
Driver::Words Read(const std::string& line) {
    Driver::Words words;
    std::istringstream in(line);
    // A # counts only where a word would begin: level 3 # hard gives two words, but a#b stays one.
    while (in >> std::ws && in.peek() != EOF && in.peek() != '#') {
        std::string word;
        if (in.peek() == '"') {
            in.get();
            // Reads to the closing quote, or to the end of the line if there is none. Two quotes
            // with nothing between them give an empty word, which still counts as one.
            std::getline(in, word, '"');
        } else {
            in >> word;
        }
        words.push_back(word);
    }
    return words;
}

} // namespace

Command::Command(std::string name, std::string usage, size_t words, Driver::Step step) {
    // A name registered twice keeps the step that came last.
    Commands()[std::move(name)] = {std::move(usage), words, std::move(step)};
}

void PrintCommands() {
    for (const auto& [name, command] : Commands()) std::printf("  %s %s\n", name.c_str(), command.usage.c_str());
}

float Number(const std::string& word) {
    float number = 0;
    if (!ParseNumber(word, number)) throw Failure("\"" + word + "\" is no number");
    return number;
}

void Driver::Run(const std::string& script, const std::string& name) {
    std::istringstream lines(script);
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        ++number;
        Words words = Read(line);
        if (words.empty()) continue;
        try {
            auto command = Commands().find(words.front());
            if (command == Commands().end()) throw Failure("there is no such step");
            // The name goes, so that words[0] is the step's first argument and the count below is
            // of arguments alone. More words than needed are passed on.
            words.erase(words.begin());
            if (words.size() < command->second.words) throw Failure("needs " + command->second.usage);
            command->second.step(*this, words);
        } catch (const Failure& failure) {
            // Blank lines and remarks are counted too, so the number fits the script: jump 2 on
            // the third line of a.txt gives "a.txt:3: jump 2: there is no such step".
            throw Failure(name + ":" + std::to_string(number) + ": " + line + ": " + failure.what());
        }
    }
}

// By this thread: what else the machine does isn't counted.
static double TimeWorked() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

void Driver::Frame() {
    double start = TimeWorked();
    program.Frame();
    auto taken = static_cast<float>(TimeWorked() - start);
    longestFrame = std::max(longestFrame, taken);
    frameDone(taken);
}

void Driver::Wait(float seconds) {
    // Zero or fewer seconds run no frame at all.
    for (double end = GetWorld().clock.now + seconds; GetWorld().clock.now < end;) Frame();
}

void Driver::WaitUntil(const std::function<bool()>& condition, float seconds, const std::string& what) {
    // The condition is asked before the clock, so one that already holds costs no frame, and one
    // that comes true in the last frame still counts.
    for (double end = GetWorld().clock.now + seconds; !condition();) {
        if (GetWorld().clock.now > end) throw Failure(what + " in " + std::to_string(int(seconds)) + " seconds");
        Frame();
    }
}

Object& Driver::Find(const std::string& name) {
    // Only the first slash splits: Popup/Panel/Close looks for Popup, then for Panel/Close below
    // it.
    size_t slash = name.find('/');
    Object* found = GetWorld().FindByName(name.substr(0, slash));
    if (found && slash != std::string::npos) {
        std::string rest = name.substr(slash + 1);
        Object* below = found->Find(rest);
        found = below ? below : found->FindBelow(rest);
    }
    if (!found || !found->IsActive()) throw Failure("\"" + name + "\" isn't there");
    return *found;
}

Vec2 Driver::OnScreen(const Object& object) {
    Vec2 place = object.HasRect() ? object.Center() : object.Position();
    return OnScreen(place, object);
}

Vec2 Driver::OnScreen(Vec2 worldPoint, const Object& seenWith) {
    Camera* best = nullptr;
    // Of cameras with equal depth the later one wins: with depths 0, 1 and 1 the third is used.
    for (Camera* camera : GetWorld().FindAll<Camera>())
        if (camera->IsLive() && camera->layers.Has(seenWith.layer) && (!best || camera->depth >= best->depth))
            best = camera;
    if (!best) throw Failure("no camera sees it");
    return best->WorldToScreen(worldPoint);
}

void Driver::Click(Vec2 pixel) {
    auto& input = GetWorld().Get<Input>();
    input.ClickAt(pixel);
    lastClick = pixel;
    while (!input.IsIdle()) Frame();
    Frame();
}

void Driver::Drag(Vec2 from, Vec2 to, float seconds) {
    auto& input = GetWorld().Get<Input>();
    input.PressPointer(from);
    // One move a frame, sixty for each second asked for and two at least: 0.5 gives 30 and 0.1
    // gives 6. Counting from 1 makes the last move reach the target.
    int steps = std::max(2, static_cast<int>(seconds * 60));
    for (int i = 1; i <= steps; ++i) {
        input.MovePointer(Lerp(from, to, static_cast<float>(i) / static_cast<float>(steps)));
        Frame();
    }
    input.ReleasePointer();
    while (!input.IsIdle()) Frame();
    Frame();
}

} // namespace drive

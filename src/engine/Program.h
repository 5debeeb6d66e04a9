#pragma once

#include <optional>

#include "engine/World.h"
#include "engine/graphics/Window.h"

namespace engine {

// The running game: a window, the world that is seen in it, and the loop that keeps both going.
//
// Options: -size 1280x720, -offscreen (draws as ever but is seen nowhere, as fast as the machine can), -seconds 5 (ends
// by itself), -picture last.png (what was seen in the end), -seed 1.
class Program {
public:
    enum Seen { AsAsked, Unseen };

    // What to write to whoever asks for help; empty where nobody does. The game adds a line for each option of its own.
    // Throws std::runtime_error for an option that isn't among them.
    static std::string HelpAskedFor(const std::string& ownOptions);
    // Tells the log and the player, if there is one, why the game can't go on.
    static void ShowFailure(const std::string& title, const std::string& reason);

    // Throws std::runtime_error where the machine can't draw.
    explicit Program(const std::string& title, Seen seen = AsAsked);
    ~Program();

    World& GetWorld() { return *world; }
    Window& GetWindow() { return *window; }

    // One frame that lasts as long as the one before took, or a sixtieth of a second offscreen.
    void Frame();
    // Frames until the player leaves.
    void Run();
    void SavePicture(const std::string& file);

private:
    void TakeEvents();

    std::optional<Window> window;
    std::optional<World> world;
    bool offscreen = false;
    bool leaving = false;
    std::optional<float> secondsLeft;
    std::string lastPicture;
    uint64_t lastFrame = 0;
};

} // namespace engine

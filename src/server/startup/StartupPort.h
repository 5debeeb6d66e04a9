#pragma once

#include <functional>
#include <string>

#include "engine/World.h"
#include "foundation/BuildConfiguration.h"

namespace game {

// What the start of the game asks of the page or phone it runs on, of analytics and of the tutorial. Each of them puts
// its own functions here before the first scene opens; without them the game starts as on a computer.
struct StartupPort : engine::Service {
    using Action = std::function<void()>;

    static StartupPort& Instance() { return engine::World::Current().Get<StartupPort>(); }

    // The server is chosen: now analytics, the page's or phone's own services, adverts and the store can begin.
    engine::Signal<> begin;

    // --- who plays
    // Finds out who is signed in on the page or phone. One of the two is called.
    std::function<void(Action known, std::function<void(const std::string& header, const std::string& message)> failed)>
        findAccount = [](const Action& known, const auto&) { known(); };
    engine::Signal<> loggedIn;
    // Shows the buttons to sign in that make sense now; false where there are none.
    std::function<bool()> showSignInButtons = [] { return false; };
    Action hideSignInButtons = [] {};
    std::function<bool()> signInProcess = [] { return false; };
    // A guest of the page, who is asked to press Play first.
    std::function<bool()> playerLite = [] { return false; };

    // --- tutorial
    // Without tutorials a new player begins on the map, else in the first level.
    std::function<bool()> tutorsIsOff = [] { return BuildConfiguration::Instance().buildMode == BuildMode::DEVELOPER; };

    // --- analytics
    Action startScreenPlay = [] {};
    Action firstLevelStart = [] {};
};

} // namespace game

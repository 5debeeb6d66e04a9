#pragma once

#include "engine/World.h"

namespace game {

// Hears what the player looks at and what they do with their coins.
struct AnalyticsPort : engine::Service {
    static AnalyticsPort& Instance() { return engine::World::Current().Get<AnalyticsPort>(); }

    std::function<void(int userId, std::string_view screen)> screenShown = [](int, std::string_view) {};
    // "Hammer", "startBooster0", "lives": what coins were spent on.
    std::function<void(std::string_view item)> buyForGold = [](std::string_view) {};
    // A film was watched to its end, for "REWARD_BOOSTER" and the like.
    std::function<void(std::string_view origin)> adWatched = [](std::string_view) {};
    std::function<void()> levelStart = [] {};
    // "complete" or "fail"
    std::function<void(std::string_view result)> levelFinish = [](std::string_view) {};
    // "tutorial_start", "tutorial_step", "tutorial_complete"; steps are counted from 0.
    std::function<void(std::string_view event, int tutorialId, int step)> tutorial = [](std::string_view, int, int) {};
    // The fortune wheel turns: the spins there were, and what was won.
    std::function<void(int totalCount, std::string_view reward)> wheelActivate = [](int, std::string_view) {};
};

} // namespace game

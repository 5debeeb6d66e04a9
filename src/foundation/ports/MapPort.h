#pragma once

#include "engine/World.h"

namespace game {

// What the shell asks of the map and of the rewards that fly to its counters.
struct MapPort : engine::Service {
    static MapPort& Instance() { return engine::World::Current().Get<MapPort>(); }

    // Whether the player is on the map and not in a level.
    std::function<bool()> exists = [] { return false; };
    // The map waits with everything else while a reward is taken.
    std::function<void(bool on)> setTakeRewardInProcess = [](bool) {};
    // A chest flies from its place in the world to the reward screen.
    std::function<void(const std::string& chestId, engine::Vec2 from)> showChestFly = [](const auto&, engine::Vec2) {};
    // The reward has been counted and need not fly any more.
    std::function<void(int rewardId)> removeReward = [](int) {};
};

} // namespace game

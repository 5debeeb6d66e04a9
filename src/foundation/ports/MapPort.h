#pragma once

#include "engine/World.h"

namespace game {

// What the shell asks of the map.
struct MapPort : engine::Service {
    static MapPort& Instance() { return engine::World::Current().Get<MapPort>(); }

    // Whether the player is on the map and not in a level.
    std::function<bool()> exists = [] { return false; };
};

} // namespace game

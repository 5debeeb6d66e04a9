#pragma once

#include "engine/World.h"

namespace game {

// The drawing order of buildings on the map: what stands higher lies further back.
struct SortingUtil {
    static int GetStartOrder(const engine::Object& building);
    static void SortBuildingSprites(engine::Object& building);
    // An effect lies in front of its building.
    static void SortBuildingEffects(const engine::Object& building, engine::Object& effect);
};

} // namespace game

#pragma once

#include "engine/Math.h"

namespace game {

// The pendant of a blanket, as the chips see it that fly into it. The blanket's picture is one.
class PlaidGoal {
public:
    virtual ~PlaidGoal() = default;
    // In the world; it swings.
    virtual engine::Vec2 GetGoalPosition() const = 0;
    // A chip comes from the right (-1) or from the left (1) and will push it after `delay`.
    virtual void UpdateForceDirectionBalance(int direction, float delay) = 0;
};

} // namespace game

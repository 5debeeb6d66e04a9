#pragma once

#include "items/bonuses/AirplanePathFinder.h"

namespace game {

// Moves an airplane along the points of its way, faster and faster. The way may change under it.
class AirplanePathMover {
public:
    using Points = AirplanePathFinder::Points;

    void StartMove(Points path);
    // The same way towards a target that has moved.
    void UpdatePoints(Points path) { points = std::move(path); }
    // True once the last point is reached.
    bool Move(engine::Vec2& place, float deltaTime);

    bool IsMoving() const { return !points.empty(); }
    // Beyond 1 when the way has grown since the start.
    float PathProgress() const { return pathLength > 0 ? pathComplete / pathLength : 0; }

private:
    void FollowNewEnd(engine::Vec2 place);

    Points points;
    engine::Vec2 lastPoint;
    size_t currentPoint = 0;
    float speed = 0;
    float pathLength = 0;
    float pathComplete = 0;
};

} // namespace game

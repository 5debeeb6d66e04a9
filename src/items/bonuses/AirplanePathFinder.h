#pragma once

#include <vector>

#include "engine/time/Curve.h"

namespace game {

// Finds the way of an airplane over the board. A target far ahead is flown to straight, a little wavering. For a near
// one the airplane first flies on, then turns on a circle beside it and leaves the circle where a line runs to the
// target.
class AirplanePathFinder {
public:
    using Points = std::vector<engine::Vec2>;

    engine::Curve offsetCurveX; // the wavering, over the part of the way
    engine::Curve offsetCurveY;

    // At least a tenth of a cell long.
    Points GetSimplePath(engine::Vec2 airplane, engine::Vec2 target) const;
    // `changeFlip`: it may choose the side anew. While it follows a moving target it must not.
    Points GetPathWithRotation(engine::Vec2 airplane, engine::Vec2 moveDirection, engine::Vec2 target, bool changeFlip);

    // Whether the lines from p1 to q1 and from p2 to q2 cross or touch.
    static bool SegmentsIntersect(engine::Vec2 p1, engine::Vec2 q1, engine::Vec2 p2, engine::Vec2 q2);

private:
    struct Turn {
        engine::Vec2 center;
        engine::Vec2 begin;
        engine::Vec2 end;
        float firstAngle;
        float angleDelta;
    };
    engine::Vec2 SideOf(engine::Vec2 moveDirection) const { return moveDirection.Rotated(flip ? -90 : 90); }
    Turn FindTurn(engine::Vec2 airplane, engine::Vec2 moveDirection, engine::Vec2 target) const;

    bool flip = false; // turns to the right
};

} // namespace game

/*
 * Carries a place along a list of points by speed and time. StartMove takes the list and measures
 * it, then Move is called once a frame until it returns true, which also empties the list. When
 * the list was replaced in between, Move first finds its place again if the last point differs
 * from the remembered one. Speed grows with each frame that does not arrive, up to a maximum.
 */
#include "items/bonuses/AirplanePathMover.h"

#include <algorithm>

#include "board/Tuning.h"

namespace game {

using engine::Vec2;

void AirplanePathMover::StartMove(Points path) {
    // A new way given in mid-flight keeps the speed already gained. The path must hold at least
    // one point, since its last one is read below.
    if (points.empty()) speed = Tuning().airplaneStartSpeed;
    points = std::move(path);
    lastPoint = points.back();
    currentPoint = 0;
    pathComplete = pathLength = 0;
    for (size_t i = 1; i < points.size(); ++i) pathLength += Distance(points[i - 1], points[i]);
}

// On from the point after the nearest one, never from the start.
void AirplanePathMover::FollowNewEnd(Vec2 place) {
    if (points.back() == lastPoint) return;
    lastPoint = points.back();
    auto nearest = std::ranges::min_element(points, {}, [place](Vec2 point) { return Distance(point, place); });
    // The point after the nearest spares the airplane a turn back. The bound keeps the index
    // valid: if the last of 10 points is nearest, 9 + 1 becomes 9 again.
    currentPoint = std::min<size_t>(nearest - points.begin() + 1, points.size() - 1);
}

bool AirplanePathMover::Move(Vec2& place, float deltaTime) {
    constexpr float Tolerance = 0.1f;
    if (points.empty()) return false;
    FollowNewEnd(place);
    // At full speed a frame is longer than the way between two points.
    for (float left = speed * deltaTime; left > 0;) {
        Vec2 way = points[currentPoint] - place;
        float length = way.Length();
        float step = std::min(length, left);
        place += way.Normalized() * step;
        pathComplete += step;
        left -= step;
        // A point counts as reached from less than 0.1 away. With 0.35 to fly and points 0.2
        // apart, the first takes 0.2 and the second 0.15; the 0.05 still missing is ignored and
        // the next frame heads for the third.
        if (length - step >= Tolerance) break;
        if (++currentPoint < points.size()) continue;
        // The empty list makes IsMoving false and lets the next StartMove begin at the starting
        // speed.
        points.clear();
        return true;
    }
    const GameParameters& tuning = Tuning();
    // Raised only after the steps, so this frame was flown at the speed of the one before.
    speed = std::min(speed + tuning.airplaneSpeedIncrease * deltaTime, tuning.airplaneMaxSpeed);
    return false;
}

} // namespace game

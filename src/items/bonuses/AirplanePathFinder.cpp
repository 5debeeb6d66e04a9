/*
 * Lays out the points an airplane flies through: either one wavering line to the target, or a
 * short run ahead, an arc and a line to the target. GetPathWithRotation settles the side in
 * `flip`, has FindTurn work out the circle with the points where the way enters and leaves it, and
 * then samples the arc between them. `flip` outlasts the call, so a later call that may not choose
 * anew keeps to the same side. Angles are in degrees.
 */
#include "items/bonuses/AirplanePathFinder.h"

namespace game {

using engine::Vec2;

namespace {

constexpr float DistToCircle = 1.5f;
constexpr float Radius = 1.5f;

// The result lies in 0 to 360, as atan2 turns negative for a smaller y: a point straight below the
// center comes out as -90 and is returned as 270.
float AngleAround(Vec2 center, Vec2 point) {
    Vec2 way = point - center;
    float angle = std::atan2(way.y, way.x) * 180 / engine::Pi;
    return angle < 0 ? angle + 360 : angle;
}

// Which way the corner from p over q to r turns; 0 for a straight line.
int Orientation(Vec2 p, Vec2 q, Vec2 r) {
    // For (0,0), (1,0), (1,1) this is 0 * 0 - 1 * 1 = -1, so the answer is 2.
    float turn = (q.y - p.y) * (r.x - q.x) - (q.x - p.x) * (r.y - q.y);
    return turn == 0 ? 0 : turn > 0 ? 1 : 2;
}

// A mere test against the bounding box, so it holds only for a q already known to be in line with
// p and r.
bool OnSegment(Vec2 p, Vec2 q, Vec2 r) {
    return q.x <= std::max(p.x, r.x) && q.x >= std::min(p.x, r.x) && q.y <= std::max(p.y, r.y) &&
           q.y >= std::min(p.y, r.y);
}

} // namespace

bool AirplanePathFinder::SegmentsIntersect(Vec2 p1, Vec2 q1, Vec2 p2, Vec2 q2) {
    int o1 = Orientation(p1, q1, p2), o2 = Orientation(p1, q1, q2);
    int o3 = Orientation(p2, q2, p1), o4 = Orientation(p2, q2, q1);
    // Each line has the ends of the other on different sides. What remains are ends that lie
    // exactly in line, which touch only if they are also within the box.
    if (o1 != o2 && o3 != o4) return true;
    return (o1 == 0 && OnSegment(p1, p2, q1)) || (o2 == 0 && OnSegment(p1, q2, q1)) ||
           (o3 == 0 && OnSegment(p2, p1, q2)) || (o4 == 0 && OnSegment(p2, q1, q2));
}

AirplanePathFinder::Points AirplanePathFinder::GetSimplePath(Vec2 airplane, Vec2 target) const {
    constexpr float Near = 2;
    float length = Distance(airplane, target);
    // A length of 1.5 gives 15 steps and so 16 points. At least one step keeps `part` from
    // dividing by zero when the airplane is at its target.
    int count = std::max(static_cast<int>(length * (length < Near ? 10 : 5)), 1);
    Points points;
    for (int i = 0; i <= count; ++i) {
        float part = static_cast<float>(i) / static_cast<float>(count);
        points.push_back(Lerp(airplane, target, part) + Vec2{-offsetCurveX.At(part), offsetCurveY.At(part)});
    }
    return points;
}

AirplanePathFinder::Turn AirplanePathFinder::FindTurn(Vec2 airplane, Vec2 moveDirection, Vec2 target) const {
    Turn turn;
    // The direction has to be of unit length, or `begin` would not lie on the circle around
    // `center`.
    turn.begin = airplane + moveDirection * DistToCircle;
    turn.center = turn.begin + SideOf(moveDirection) * Radius;
    // For a target inside the circle the clamp keeps asin and the root defined: the tangent
    // becomes 0 and `end` falls on the target itself.
    float distance = std::max(Distance(turn.center, target), Radius);
    float angle = std::asin(Radius / distance) * 180 / engine::Pi;
    float tangent = std::sqrt(distance * distance - Radius * Radius);
    // Center, target and point of contact form a right triangle with its right angle at the
    // contact. At a distance of 3 the angle at the target is asin(1.5 / 3) = 30 degrees and the
    // tangent is about 2.6 long.
    turn.end = target + (turn.center - target).Normalized().Rotated(flip ? -angle : angle) * tangent;

    turn.firstAngle = AngleAround(turn.center, turn.begin);
    float last = AngleAround(turn.center, turn.end);
    // Measured in the direction of flight, so it is not negative after the correction: from 270 to
    // 90 without flip gives -180, hence 180.
    turn.angleDelta = flip ? turn.firstAngle - last : last - turn.firstAngle;
    if (turn.angleDelta < 0) turn.angleDelta += 360;
    return turn;
}

AirplanePathFinder::Points AirplanePathFinder::GetPathWithRotation(Vec2 airplane, Vec2 moveDirection, Vec2 target,
                                                                   bool changeFlip) {
    // SideOf follows the current `flip`, so a negative product means that the target lies on the
    // side away from the circle.
    if (changeFlip && Dot(target - airplane, SideOf(moveDirection)) < 0) flip = !flip;
    Turn turn = FindTurn(airplane, moveDirection, target);
    // It would cross its own way: rather around the other side.
    if (changeFlip && SegmentsIntersect(airplane, turn.begin, target, turn.end)) {
        flip = !flip;
        turn = FindTurn(airplane, moveDirection, target);
    }

    constexpr float DegreesAPoint = 10;
    Points points{airplane, turn.begin};
    float steps = turn.angleDelta / DegreesAPoint;
    float toTarget = Distance(turn.center, target);
    float radius = Radius;
    // The arc leaves out both its ends, which are added apart. A turn of 95 degrees makes 9.5
    // steps, so points come at 10, 20 and so on up to 90 degrees.
    for (int i = 1; steps > 1 && static_cast<float>(i) < steps; ++i) {
        float part = static_cast<float>(i) / steps;
        float angle = turn.firstAngle + (flip ? -1 : 1) * turn.angleDelta * part;
        points.push_back(turn.center + Vec2{radius, 0}.Rotated(angle));
        // A target inside the circle pulls the arc inward.
        if (radius > toTarget) radius += part * (toTarget - radius);
    }
    points.push_back(turn.end);
    points.push_back(target);
    return points;
}

} // namespace game

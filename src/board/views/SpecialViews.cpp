/*
 * Steps an airplane straight towards its target, once take-off time is over, at a growing but
 * capped speed.
 */
#include "board/views/SpecialViews.h"

#include "board/Tuning.h"

namespace game {

bool AirplaneView::Fly(ItemData& plane, engine::Vec2 target, AirplaneMode, float timeInAir, float deltaTime) {
    const GameParameters& tuning = Tuning();
    float time = timeInAir - tuning.airplaneTakeOffTime;
    if (time < 0) return false;
    float speed = std::min(tuning.airplaneStartSpeed + tuning.airplaneSpeedIncrease * time, tuning.airplaneMaxSpeed);
    engine::Vec2 way = target - plane.position;
    // Snapping to the target when the rest fits into one step prevents overshooting.
    bool there = way.Length() <= speed * deltaTime;
    plane.position = there ? target : plane.position + way.Normalized() * (speed * deltaTime);
    return there;
}

} // namespace game

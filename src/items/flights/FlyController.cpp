/*
 * Carries its owner between two places on a curve, adds a height on top, then reports the arrival
 * and hides the owner.
 */
#include "items/flights/FlyController.h"

namespace game {

using engine::Vec2;

static const engine::Register<FlyController> known;

void FlyController::Fly(Vec2 start, Vec2 end, Vec2 startScale, std::function<void()> flyComplete) {
    Owner().SetPosition(start);
    Owner().SetLocalScale(startScale);
    // Whether it grows is settled at the start, from a startScale of exactly zero.
    Animate(animationDuration, [this, start, end, grows = startScale == Vec2{}](float t) {
        Vec2 place = Lerp(start, end, engine::Clamp01(animationCurve.At(t)));
        Owner().SetPosition(place + Vec2{0, yOffsetCurve.At(t)});
        if (grows) Owner().SetLocalScale(scaleCurve.At(t));
    }).Then([this, flyComplete = std::move(flyComplete)] {
        if (flyComplete) flyComplete();
        Owner().SetActive(false);
    });
}

} // namespace game

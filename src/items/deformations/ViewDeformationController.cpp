/*
 * Turns what happens to an item into a soft bending of its view. The starters set timers and flags
 * and touch nothing visible. Step then builds a fresh sum every frame, from Dying or Living,
 * brings in the hit and the explosions, and gives it to Follow, which eases the view towards it.
 * Order counts within Living: fall, appearance and bounce assign their values, while idling, help,
 * selection and shaking mix into or add to what is there. Run earlier, those later ones would be
 * overwritten.
 */
#include "items/deformations/ViewDeformationController.h"

#include "items/config/GameConfiguration.h"
#include "items/pictures/ItemPicture.h"

namespace game {

using engine::Vec2;

static const engine::Register<ViewDeformationController> known;

static Vec2 Both(float scale) { return {scale, scale}; }

// --- what starts them

void ViewDeformationController::Appear() { appearance.Start(); }

void ViewDeformationController::Fall(float speedFactor) { fallStretch = engine::Clamp01(speedFactor); }

// The stretch of the fall is cleared before `bounces` is asked, so an item that doesn't bounce
// still returns to its rest shape.
void ViewDeformationController::StopFalling(float speedFactor, bool wasDiagonal, bool right) {
    constexpr float Softest = 0.7f;
    fallStretch = 0;
    if (!bounces) return;
    bounce.Start();
    // The force lies between 0.7 and 1, so even a slow landing shows: a factor of 0.2 becomes 0.7,
    // while 0.9 stays.
    bounceForce = std::max(engine::Clamp01(speedFactor), Softest);
    diagonal = wasDiagonal;
    diagonalRight = right;
}

// A wave going left turns the item the other way, so both sides of a blast mirror each other.
// Waves are collected, not replaced, and several can push at once.
void ViewDeformationController::ExplosionWave(float force, float rotateAngle, Vec2 direction, float delay) {
    if (!recieveExplosionWave) return;
    explosions.push_back({force, direction.x < 0 ? -rotateAngle : rotateAngle, direction, delay});
}

void ViewDeformationController::ShowHelp(Vec2 towards, float angle) {
    help.Start();
    helpTowards = towards;
    helpAngle = angle;
}

// --- one frame

void ViewDeformationController::Step(ItemPicture& item, float deltaTime) {
    Deformation sum;
    // Once dying, the timers in Living stand still, but hits and explosions still act on the
    // shrinking picture.
    if (dying)
        Dying(sum, item, deltaTime);
    else
        sum = Living(item, deltaTime);

    const GameParameters& tuning = Tuning();
    // The curve scales the distance from 1, not the scale itself: with hitScale 1.2 and a curve
    // value of 0.5 the hit asks for 1.1, and mixed with a resting 1 that gives 1.05.
    if (hit.Step(deltaTime, tuning.hitTime)) sum.Mix(Both(1 + (tuning.hitScale - 1) * Look().hitScaleCurve.At(hit.t)));
    ApplyExplosions(sum, deltaTime);
    Follow(sum, deltaTime);
}

Deformation ViewDeformationController::Living(ItemPicture& item, float deltaTime) {
    constexpr float AppearanceTime = 0.6f;
    const GameConfiguration& look = Look();
    const GameParameters& tuning = Tuning();
    Deformation sum;
    sum.scale = Lerp(Vec2{1, 1}, look.itemFallScale * Vec2{tuning.minFlyX, tuning.maxFlyY}, fallStretch);
    // Replaces the stretch of a fall for as long as the appearance runs.
    if (appearance.Step(deltaTime, AppearanceTime)) sum.scale = Both(look.itemAppearanceScaleCurve.At(appearance.t));
    Bounce(sum, deltaTime);
    Idle(sum, item, deltaTime);
    ApplyHelp(sum, deltaTime);
    // A finger on it ends the nodding, not the other way round.
    if (select.Step(deltaTime, look.selectScaleTime)) sum.Mix(Both(look.selectScaleCurve.At(select.t)));
    if (shaking) {
        constexpr float Degrees = 5, Speed = 50;
        shakeTime += deltaTime;
        sum.rotation += Degrees * std::sin(shakeTime * Speed);
    }
    return sum;
}

// What it did while it fell no longer counts once it lands.
void ViewDeformationController::Bounce(Deformation& sum, float deltaTime) {
    const GameParameters& tuning = Tuning();
    if (!bounce.Step(deltaTime, tuning.bounceTime)) return;
    const GameConfiguration& look = Look();
    Vec2 squashed{look.itemBounceScaleXCurve.At(bounce.t), look.itemBounceScaleYCurve.At(bounce.t)};
    // Force blends between rest and the full squash: at 0.7 a curve value of 0.8 gives a scale of
    // 0.86.
    sum.scale = Lerp(Vec2{1, 1}, squashed, bounceForce);
    sum.offset = {0, look.itemBouncePositionCurve.At(bounce.t) * bounceForce};
    if (!diagonal) return;
    float side = diagonalRight ? 1 : -1;
    // A slide takes the place of the upright hop set above, and is not weakened by bounceForce.
    sum.offset = {side * tuning.diagonalOffsetX * look.itemDiagonalPositionXCurve.At(bounce.t),
                  tuning.diagonalOffsetY * look.itemDiagonalPositionYCurve.At(bounce.t)};
    sum.rotation = -side * tuning.diagonalRotationMultiplier * look.itemDiagonalRotationCurve.At(bounce.t);
}

void ViewDeformationController::Idle(Deformation& sum, ItemPicture& item, float deltaTime) {
    if (!idle) return;
    float height = 0;
    if (item.IsAtEase()) {
        const GameParameters& tuning = Tuning();
        idleTime = std::fmod(idleTime + deltaTime, tuning.idleBonusTime);
        float t = idleTime / tuning.idleBonusTime;
        height = Look().bonusIdleZCurve.At(t);
        sum.Mix(Both(1 + (tuning.idleBonusScale - 1) * Look().bonusIdleCurve.At(t)));
    } else {
        idleTime = 0;
    }
    constexpr float Catching = 30;
    // The height is eased even when the item is no longer at ease, so an interrupted jump sinks
    // back instead of snapping.
    idleHeight += (height - idleHeight) * std::min(deltaTime * Catching, 1.f);
    if (item.Picture()) item.Picture()->SetZ(item.Data().height + idleHeight);
}

void ViewDeformationController::ApplyHelp(Deformation& sum, float deltaTime) {
    constexpr float HelpTime = 2.2f;
    if (!help.Step(deltaTime, HelpTime)) return;
    // Selecting ends the hint for good; it doesn't resume on release, but needs a new ShowHelp.
    if (select.running) return help.running = false, void();
    const GameConfiguration& look = Look();
    if (bonusHelp) {
        sum.rotation -= look.bonusHelpRotationAnimationCurve.At(help.t);
        sum.Mix(Both(look.bonusHelpScaleAnimationCurve.At(help.t)));
    } else {
        sum.offset += helpTowards * look.chipHelpAnimationCurve.At(help.t);
        sum.rotation += helpAngle * look.chipHelpRotationAnimationCurve.At(help.t);
    }
}

void ViewDeformationController::Dying(Deformation& sum, ItemPicture& item, float deltaTime) {
    // Held at 1, so the item keeps the last values of the curves until something removes it.
    dieT = std::min(dieT + deltaTime / dieTime, 1.f);
    sum.scale = Both(Look().itemDieScaleCurve.At(dieT));
    item.SetFade(Look().itemDieAlphaCurve.At(dieT));
}

void ViewDeformationController::ApplyExplosions(Deformation& sum, float deltaTime) {
    float time = Tuning().explosionTime;
    // A waiting wave spends the frame on its delay and starts to push in a later one. A finished
    // wave still adds its last push in the frame that erases it.
    std::erase_if(explosions, [&](Explosion& wave) {
        if (wave.delay > 0) return wave.delay -= deltaTime, false;
        wave.t += deltaTime / time;
        float push = Look().explosionAnimationCurve.At(wave.t);
        sum.offset += wave.direction * (push * wave.force);
        sum.rotation -= push * wave.rotateAngle;
        return wave.t >= 1;
    });
}

void ViewDeformationController::Follow(const Deformation& sum, float deltaTime) {
    constexpr float Catching = 30;
    constexpr float Still = 1e-4f;
    if (!view) return;
    // At 60 frames a second this covers half the gap per frame. The limit of 1 keeps a long frame
    // from overshooting.
    float part = std::min(deltaTime * Catching, 1.f);
    Vec2 way = sum.offset - shown.offset, stretch = sum.scale - shown.scale;
    float turn = sum.rotation - shown.rotation;
    // Most of a board lies still; what doesn't change costs nothing further down.
    if (way.Length() + stretch.Length() + std::abs(turn) < Still) return;
    shown.offset += way * part;
    shown.scale += stretch * part;
    shown.rotation += turn * part;
    view->SetLocalPosition(shown.offset);
    view->SetLocalScale(shown.scale);
    view->SetLocalRotation(shown.rotation);
}

} // namespace game

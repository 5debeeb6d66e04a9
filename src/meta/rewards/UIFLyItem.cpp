/*
 * Moves a picture in two phases, chosen by fly in each Update. Init sets the start, the target and
 * a random hovering place, and Hover eases towards that place until the delayed FlyToGoal switches
 * to Fly. Fly follows the configured curves and ends in FlyDone, which subclasses may override.
 */
#include "meta/rewards/UIFLyItem.h"

#include "engine/animation/Animator.h"
#include "foundation/sound/CoinSounds.h"
#include "items/config/GameConfiguration.h"

namespace game {

void UIFLyItem::Init(engine::Object* target, engine::Vec2 start) {
    auto& random = GetWorld().random;
    targetRect = target;
    offsetYCurve = Look().animatedRewardOffsetY;
    Owner().SetPosition(start);
    engine::Vec2 direction = engine::Vec2{random.Range(-1.f, 1.f), random.Range(-1.f, 1.f)}.Normalized();
    // With a width of 20 it pops out by 10 to 20 in a random direction.
    startAnchoredPosition = Owner().AnchoredPosition() + direction * random.Range(randomRectWidth / 2, randomRectWidth);
    Owner().SetLocalScale(0);
    Invoke<&UIFLyItem::FlyToGoal>(flyToGoalDelay);
}

void UIFLyItem::FlyToGoal() {
    // Hovering uses anchored coordinates, the flight the same kind of position as the target's
    // centre, so the start is taken anew here.
    startPosition = Owner().Position();
    fly = true;
}

void UIFLyItem::Update() {
    float seconds = GetWorld().clock.delta;
    if (fly)
        Fly(seconds);
    else
        Hover(seconds);
}

void UIFLyItem::Hover(float seconds) {
    engine::Vec2 place = Owner().AnchoredPosition();
    // Covers a share of the remaining way: a frame of 0.1 seconds takes a fifth of it, while the
    // scale arrives at once. The clamp keeps a long frame from overshooting.
    Owner().SetAnchoredPosition(Lerp(place, startAnchoredPosition, engine::Clamp01(2 * seconds)));
    Owner().SetLocalScale(engine::Lerp(Owner().LocalScale().x, initScale, engine::Clamp01(10 * seconds)));
}

void UIFLyItem::Fly(float seconds) {
    const GameConfiguration& look = Look();
    flyTimer += seconds;
    float progress = flyTimer / flyTime;
    engine::Vec2 straight =
        Lerp(startPosition, TargetPosition(), engine::Clamp01(look.animatedRewardAnimationCurve.At(progress)));
    Owner().SetPosition(straight + engine::Vec2{look.animatedRewardOffsetX.At(progress), offsetYCurve.At(progress)});
    Owner().SetLocalScale(initScale * look.animatedRewardScaleCurve.At(progress));
    Owner().SetLocalRotation(flyRotationCurve.At(progress));
    // fly stays set, so an override of FlyDone that leaves the object alive is called again in the
    // next frame.
    if (progress >= 1) FlyDone();
}

void UIFLyItem::ShowArrival() {
    constexpr float EffectTime = 0.8f;
    CoinSounds::PlayNext();
    // The target may vanish during the flight; then only the sound is left.
    if (!targetRect) return;
    if (auto* animator = targetRect->GetInParents<engine::Animator>()) animator->SetTrigger("Pick");
    if (engine::Object* effect = Look().rewardFlyDoneEffect.Make(GetWorld(), targetRect.Get()))
        effect->Destroy(EffectTime);
}

void UIFLyItem::RemoveEffect() {
    constexpr float TrailTime = 3;
    if (particles) {
        // A visible trail moves to the parent, or it would vanish together with this object.
        if (particles->Owner().IsActive()) {
            particles->Owner().SetParent(Owner().Parent());
            particles->Stop();
        }
        particles->Owner().Destroy(TrailTime);
    }
    Owner().Destroy();
}

} // namespace game

/*
 * Lets scene objects shake, show, hide or turn in steps, by passing their settings on to a shaker,
 * an animator or the object's rotation.
 */
#include "foundation/tweens/UIAnimations.h"

#include "engine/World.h"
#include "engine/animation/Animator.h"

namespace game {

static const engine::Register<ShakeAnimation, AttackShakeAnimation, StealShakeAnimation, DefaultScaleAnimationComponent,
                              ClockHandRotator>
    known;

void ShakeAnimation::Shake() {
    Owner().GetOrAdd<engine::Shaker>().Shake(duration, {.reach = shakeMagnitude, .degrees = degrees}, shakeType);
}

void DefaultScaleAnimationComponent::Show() {
    Owner().SetActive(true);
    if (auto* animator = Get<engine::Animator>()) animator->SetBool("Show", true);
}

void DefaultScaleAnimationComponent::Hide() {
    // The object itself stays active here, so that the animator can still play the way out.
    if (auto* animator = Get<engine::Animator>()) animator->SetBool("Show", false);
}

void ClockHandRotator::Update() {
    timer += GetWorld().clock.delta;
    if (timer < stepTime) return;
    // Starts again from zero, so a long frame gives one step and the time left over is dropped.
    timer = 0;
    Owner().SetLocalRotation(Owner().LocalRotation() - step);
}

} // namespace game

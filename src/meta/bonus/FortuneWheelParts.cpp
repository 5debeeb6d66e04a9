/*
 * Small moving pieces of the wheel's screen and its map button: each changes its look when told
 * to, by frame time, or by the number of spins.
 */
#include "meta/bonus/FortuneWheelParts.h"

#include "engine/World.h"

namespace game {

static const engine::Register<FortuneWheelStartButton, FortuneWheelPopupWings, FortuneWheelLights,
                              FortuneWheelMetaButton>
    known;

void FortuneWheelStartButton::SetPressed(bool to) {
    pressed = to;
    animator->SetTrigger(pressed ? "Pressed" : "Normal");
}

void FortuneWheelStartButton::SetActive(bool to) {
    buttonActive->SetActive(to);
    buttonInactive->SetActive(!to);
}

void FortuneWheelPopupWings::PlayThenIdle(std::string_view animation) {
    wings->Set(animation);
    // Queued behind the first animation, so that the idle loop begins when that one ends.
    wings->Add("Idle", wings->Loop);
}

void FortuneWheelLights::Update() {
    constexpr float FromBulbToBulb = 22.5f;
    angle = std::fmod(angle + speed * GetWorld().clock.delta, 360.f);
    // Rounded down to a whole bulb: 50 degrees show as 45. At speed 20 it jumps every 1.125 s.
    Owner().SetLocalRotation(std::floor(angle / FromBulbToBulb) * FromBulbToBulb);
}

void FortuneWheelMetaButton::UserDataUpdated(const UserData& userData) {
    bool hasSpins = userData.fortuneWheel->spinsAmount > 0;
    // Updates that don't change whether there are spins must not restart the delay.
    if (hasSpins == animationInProcess) return;
    animationInProcess = hasSpins;
    CancelInvoke<&FortuneWheelMetaButton::Animate>();
    if (hasSpins) Invoke<&FortuneWheelMetaButton::Animate>(animationDelay);
}

void FortuneWheelMetaButton::Animate() {
    Invoke<&FortuneWheelMetaButton::Animate>(animationDelay);
    animator->SetTrigger("Rotate");
}

} // namespace game

/*
 * Turns the disc to a given sector with sound, vibration and racing lights, and reports when it
 * stands. StartRotation sets waitForResult and starts everything at once; the sounds follow their
 * own short delays, while the end of the animation clears the flag and calls back. Start gives the
 * disc a random angle.
 */
#include "meta/bonus/FortuneWheelWheel.h"

#include "foundation/format/StringExtend.h"
#include "foundation/settings/VibrationController.h"
#include "foundation/sound/SoundSheduler.h"

namespace game {

static const engine::Register<FortuneWheelWheel> known;

static constexpr const char* LoopSound = "fortune_wheel_spin_loop_snd";

std::string WheelAmountText(const RewardData& reward) {
    using enum RewardType;
    if (reward.reward == None || reward.reward == AttackPoints || reward.reward == StealPoints) return "";
    // Relies on the order of the enum: whatever stands between these two kinds is shown as a time.
    bool isTime =
        reward.reward == EndlessLives || (reward.reward >= StartBonuses1Endless && reward.reward <= MultiplierX2);
    return isTime ? StringExtend::GetTimeString(reward.rewardAmount, true, false) : std::to_string(reward.rewardAmount);
}

void FortuneWheelWheel::Start() { Owner().SetLocalRotation(GetWorld().random.Range(0.f, 360.f)); }

float FortuneWheelWheel::GetRewardAngle(int rewardIndex) {
    constexpr float Sector = 45, Spread = 15;
    // Index 3 gives -135, give or take 15. Sector edges lie 22.5 from the middle, so at least 7.5
    // degrees remain to the next one.
    return -Sector * static_cast<float>(rewardIndex) + GetWorld().random.Range(-Spread, Spread);
}

// 20 to 200 and back, while the value runs from 0 to 1.
static float LightSpeed(float progress) {
    constexpr float Slow = 20, Fast = 200;
    return engine::Lerp(Fast, Slow, std::abs(2 * progress - 1));
}

void FortuneWheelWheel::StartRotation(int rewardIndex, std::function<void()> wheelStoppedAction) {
    constexpr float Duration = 2, LoopDelay = 0.25f, EndDelay = 0.5f;
    waitForResult = true;
    SoundSheduler::Play("fortune_wheel_start_spin_snd");
    SoundSheduler::Play("fortune_wheel_start_spin_magic_snd");
    Invoke<&FortuneWheelWheel::StartLoopSound>(LoopDelay);
    Invoke<&FortuneWheelWheel::EndLoopSound>(EndDelay);
    VibrationController::Vibrate({250, 50, 100, 50, 100, 50, 120, 50, 200, 50, 300, 50});

    // Whole rounds back look the same, so nothing jumps. With 6 rounds, from 30 to sector 3 it
    // runs from -2130 to about -135.
    float start = Owner().LocalRotation() - 360 * static_cast<float>(ratationsCount);
    float end = GetRewardAngle(rewardIndex);
    auto turn = [this, start, end](float progress) {
        // A curve that leaves 0 to 1 would otherwise carry the disc past its ends.
        progress = engine::Clamp01(progress);
        Owner().SetLocalRotation(engine::Lerp(start, end, progress));
        if (lights) lights->speed = LightSpeed(progress);
    };
    Animate(Duration, turn).By(rotationCurve).Then([this, stopped = std::move(wheelStoppedAction)] {
        // Cleared first, so that the callback already finds the wheel at rest.
        waitForResult = false;
        stopped();
    });
}

void FortuneWheelWheel::StartLoopSound() { SoundSheduler::Instance().PlayLoopSound(LoopSound); }

void FortuneWheelWheel::EndLoopSound() {
    SoundSheduler::Instance().StopSound(LoopSound);
    SoundSheduler::Play("fortune_wheel_spin_end_snd");
}

void FortuneWheelWheel::StopMusic() {
    SoundSheduler::Instance().StopSound(LoopSound);
    // In the first 0.25 s the loop hasn't begun yet and would start after being stopped.
    CancelInvoke<&FortuneWheelWheel::StartLoopSound>();
}

} // namespace game

#pragma once

#include <cstdint>
#include <vector>

namespace game {

// Lets the phone vibrate, if the player wants that.
struct VibrationController {
    static bool VibrationEnabled();
    // Switched on, it can be felt at once.
    static void SetVibrationState(bool enabled);

    // Milliseconds by turns of rest and of vibration, beginning with rest.
    static void Vibrate(const std::vector<int64_t>& pattern);

    // These don't ask for the player's choice.
    static void PatternVibrate(const std::vector<int64_t>& pattern);
    static void VibrateForGivenDuration(int durationInMilliseconds) { PatternVibrate({0, durationInMilliseconds}); }
    static void StopVibrate();
};

} // namespace game

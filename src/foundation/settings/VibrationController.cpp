/*
 * Reads and stores the player's choice through PlayerPort and passes vibration patterns on to the
 * device of the platform.
 */
#include "foundation/settings/VibrationController.h"

#include "engine/Platform.h"
#include "foundation/ports/PlayerPort.h"

namespace game {

static engine::Device& Phone() { return *engine::World::Current().Get<engine::Platform>().device; }

bool VibrationController::VibrationEnabled() { return PlayerPort::Instance().readSettings().vibrationEnabled; }

void VibrationController::SetVibrationState(bool enabled) {
    auto& player = PlayerPort::Instance();
    player.Change(&PlayerPort::Settings::vibrationEnabled, enabled);
    player.sendSettings();
    // No rest, then 200 ms of vibration. Vibrate() asks for the setting again, so it must be
    // changed before this; after switching off, the phone stays still.
    Vibrate({0, 200});
}

void VibrationController::Vibrate(const std::vector<int64_t>& pattern) {
    if (VibrationEnabled()) PatternVibrate(pattern);
}

void VibrationController::PatternVibrate(const std::vector<int64_t>& pattern) { Phone().Vibrate(pattern); }
void VibrationController::StopVibrate() { Phone().StopVibration(); }

} // namespace game

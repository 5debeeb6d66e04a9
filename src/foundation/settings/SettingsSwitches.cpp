/*
 * Shows two settings as pairs of icons and changes them at a press. The vibration button reads the
 * stored setting whenever it is enabled, while the full-screen button reads the window once and
 * then keeps its own flag.
 */
#include "foundation/settings/SettingsSwitches.h"

#include "engine/graphics/Display.h"
#include "engine/graphics/Window.h"
#include "foundation/settings/SwitchIcons.h"
#include "foundation/settings/VibrationController.h"

namespace game {

static const engine::Register<VibrationSettingsButton, FullScreenSettingsButton> known;

void VibrationSettingsButton::ShowIcons(bool on) { ShowSwitch(vibroOffIcon, vibroOnIcon, on); }

void VibrationSettingsButton::OnEnable() { ShowIcons(VibrationController::VibrationEnabled()); }

void VibrationSettingsButton::OnClick() {
    bool on = !VibrationController::VibrationEnabled();
    // Stored first, then shown; switching on also gives a short vibration from within this call.
    VibrationController::SetVibrationState(on);
    ShowIcons(on);
}

void FullScreenSettingsButton::ShowIcons() { ShowSwitch(fullScreenOffIcon, fullScreenOnIcon, fullScreenEnabled); }

void FullScreenSettingsButton::Awake() {
    auto* window = GetWorld().Get<engine::Display>().GetWindow();
    // Without a window the switch starts as off.
    fullScreenEnabled = window && window->FullScreen();
    ShowIcons();
}

void FullScreenSettingsButton::OnPointerDown(const engine::PointerEvent&) {
    // The flag and the icons change at once, the window a frame later. The delayed call reads the
    // flag when it runs, so it applies the latest choice.
    fullScreenEnabled = !fullScreenEnabled;
    ShowIcons();
    // In the next frame: everything moves then, and this press would seem to have missed the settings around it.
    After(0, [this] {
        if (auto* window = GetWorld().Get<engine::Display>().GetWindow()) window->SetFullScreen(fullScreenEnabled);
    });
}

} // namespace game

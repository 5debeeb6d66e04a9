/*
 * Declares the switches for vibration and full screen, which share the way they show icons but not
 * the way they are pressed: one reacts to a click, the other to the pointer going down.
 */
#pragma once

#include "engine/ui/pointer/PointerHandlers.h"
#include "foundation/buttons/ButtonComponent.h"

namespace game {

// Holds no state of its own: the setting is asked from VibrationController each time.
class VibrationSettingsButton : public ButtonComponent {
public:
    void OnEnable();
    void OnClick() override;

    template <class V> static void Fields(V& v) {
        v("vibroOffIcon", &VibrationSettingsButton::vibroOffIcon);
        v("vibroOnIcon", &VibrationSettingsButton::vibroOnIcon);
    }

private:
    void ShowIcons(bool on);

    // Either icon may be left empty; ShowSwitch() skips it.
    engine::Ref<engine::Object> vibroOffIcon;
    engine::Ref<engine::Object> vibroOnIcon;
};

// Takes effect when the pointer goes down: browsers allow a change of the screen only then.
class FullScreenSettingsButton : public engine::Component, public engine::PointerDownHandler {
public:
    void Awake();
    void OnPointerDown(const engine::PointerEvent& event) override;

    template <class V> static void Fields(V& v) {
        v("fullScreenOffIcon", &FullScreenSettingsButton::fullScreenOffIcon);
        v("fullScreenOnIcon", &FullScreenSettingsButton::fullScreenOnIcon);
    }

private:
    void ShowIcons();

    engine::Ref<engine::Object> fullScreenOffIcon;
    engine::Ref<engine::Object> fullScreenOnIcon;
    // What the icons show. It is read from the window in Awake() and flipped by each press, ahead
    // of the window itself.
    bool fullScreenEnabled = false;
};

} // namespace game

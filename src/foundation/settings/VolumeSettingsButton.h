/*
 * Declares the buttons for music and for sounds, which differ only in the setting behind them.
 * VolumeSettingsButton handles the click, the slider and the icons, and reaches the setting
 * through four pure virtual methods. The subclasses implement these and name the fields.
 */
#pragma once

#include "engine/ui/widgets/Slider.h"
#include "foundation/buttons/ButtonComponent.h"

namespace game {

// A switch with a volume slider beside it. They follow each other: switched off, the slider goes to 0, and moving the
// slider switches on.
class VolumeSettingsButton : public ButtonComponent {
public:
    void OnEnable();
    // Lets go of the slider, so a button that is switched off doesn't react to it.
    void OnDisable();
    void OnClick() override;

protected:
    // The state and the volume are separate settings; the base class is what keeps them in
    // agreement.
    virtual bool IsOn() const = 0;
    virtual void SwitchTo(bool on) = 0;
    virtual float Volume() const = 0;
    virtual void SetVolume(float volume) = 0;

    engine::Ref<engine::Object> offIcon;
    engine::Ref<engine::Object> onIcon;
    engine::Ref<engine::Slider> volumeSlider;

private:
    void ShowIcons(bool on);
    void SetState(bool on);
    // Starts or stops listening to the slider; does nothing without one.
    void Follow(bool slider);
    void SliderValueChanged(float value);
};

// The setting for music.
class MusicSettingsButton : public VolumeSettingsButton {
public:
    template <class V> static void Fields(V& v) {
        // The icons are members of the base class under names of their own. They are protected, so
        // their address has to be taken through this class.
        v("musicOffIcon", &MusicSettingsButton::offIcon);
        v("musicOnIcon", &MusicSettingsButton::onIcon);
        v("volumeSlider", &MusicSettingsButton::volumeSlider);
    }

protected:
    bool IsOn() const override;
    void SwitchTo(bool on) override;
    float Volume() const override;
    void SetVolume(float volume) override;
};

// The same for sound effects.
class SoundsSettingsButton : public VolumeSettingsButton {
public:
    template <class V> static void Fields(V& v) {
        v("soundOffIcon", &SoundsSettingsButton::offIcon);
        v("soundOnIcon", &SoundsSettingsButton::onIcon);
        v("volumeSlider", &SoundsSettingsButton::volumeSlider);
    }

protected:
    bool IsOn() const override;
    void SwitchTo(bool on) override;
    float Volume() const override;
    void SetVolume(float volume) override;
};

} // namespace game

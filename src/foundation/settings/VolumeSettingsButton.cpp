/*
 * Keeps a switch, its icons and a slider in step with a setting of SoundSheduler. The shared logic
 * is in VolumeSettingsButton, and the two subclasses say which setting is meant. Changes made by
 * code and by the player both move the slider, so Follow() decides when its signal is listened to.
 */
#include "foundation/settings/VolumeSettingsButton.h"

#include "foundation/settings/SwitchIcons.h"
#include "foundation/sound/SoundSheduler.h"

namespace game {

// The base class is abstract, so only the two concrete buttons are registered.
static const engine::Register<MusicSettingsButton, SoundsSettingsButton> known;

void VolumeSettingsButton::OnEnable() {
    ShowIcons(IsOn());
    volumeSlider->SetValue(Volume());
    // Listens only after the slider has the stored volume, or setting it would count as a move by
    // the player.
    Follow(true);
}

void VolumeSettingsButton::OnDisable() { Follow(false); }

void VolumeSettingsButton::Follow(bool slider) {
    if (!volumeSlider) return;
    // Disconnecting first keeps a repeated Follow(true) from connecting twice.
    volumeSlider->changed.Disconnect(*this);
    if (slider) volumeSlider->changed.Connect(*this, [this](float value) { SliderValueChanged(value); });
}

void VolumeSettingsButton::ShowIcons(bool on) { ShowSwitch(offIcon, onIcon, on); }

void VolumeSettingsButton::SetState(bool on) {
    SwitchTo(on);
    ShowIcons(on);
    if (!on) volumeSlider->SetValue(0);
}

void VolumeSettingsButton::OnClick() {
    bool wasOn = IsOn();
    // Deaf while the slider is set below; otherwise SliderValueChanged() would switch the state
    // again in the middle of the click.
    Follow(false);
    SetState(!wasOn);
    // Switching on goes to full volume, whatever it was before.
    volumeSlider->SetValue(wasOn ? 0 : 1);
    SetVolume(volumeSlider->Value());
    Follow(true);
}

void VolumeSettingsButton::SliderValueChanged(float value) {
    // From off, a move to 0.3 switches on and then stores 0.3. A move from 0.3 to 0 switches off
    // and stores 0.
    if (!IsOn()) SetState(true);
    if (value == 0) SetState(false);
    SetVolume(value);
}

static SoundSheduler& Sound() { return SoundSheduler::Instance(); }

bool MusicSettingsButton::IsOn() const { return Sound().MusicEnabled(); }
void MusicSettingsButton::SwitchTo(bool on) { Sound().SetMusicState(on); }
float MusicSettingsButton::Volume() const { return Sound().MusicVolume(); }
void MusicSettingsButton::SetVolume(float volume) { Sound().SetMusicVolume(volume); }

bool SoundsSettingsButton::IsOn() const { return Sound().SoundsEnabled(); }
void SoundsSettingsButton::SwitchTo(bool on) { Sound().SetSoundsState(on); }
float SoundsSettingsButton::Volume() const { return Sound().SoundsVolume(); }
void SoundsSettingsButton::SetVolume(float volume) { Sound().SetSoundsVolume(volume); }

} // namespace game

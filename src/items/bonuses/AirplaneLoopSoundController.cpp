/*
 * Loops one clip on the voice of its object's audio source, which Play adds if there is none.
 */
#include "items/bonuses/AirplaneLoopSoundController.h"

#include "foundation/sound/SoundSheduler.h"

namespace game {

static const engine::Register<AirplaneLoopSoundController> known;

void AirplaneLoopSoundController::Play() {
    auto& scheduler = SoundSheduler::Instance();
    if (!scheduler.SoundsEnabled()) return;
    engine::Voice& voice = Owner().GetOrAdd<engine::AudioSource>().GetVoice();
    // A second Play lets the running sound go on instead of starting it anew.
    if (voice.IsPlaying()) return;
    voice.SetClip(SoundsResources::Instance().GetAudioClip(sound));
    voice.SetLoop(true);
    // Set once at the start; a later change of volume isn't followed here.
    voice.SetVolume(scheduler.SoundsVolume() * SoundSheduler::GetSoundVolume(sound));
    voice.Play();
}

void AirplaneLoopSoundController::Stop() {
    // Doesn't add a source, so stopping before any Play does nothing.
    if (auto* source = Get<engine::AudioSource>()) source->GetVoice().Stop();
}

} // namespace game

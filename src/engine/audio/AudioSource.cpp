/*
 * Makes its voice when it is first needed, with the volume, loop and clip from its fields, and
 * keeps it from then on.
 */
#include "engine/audio/AudioSource.h"

#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Content.h"

namespace engine {

static const Register<AudioSource> known;

Voice& AudioSource::GetVoice() {
    if (voice) return *voice;
    Audio& audio = *GetWorld().Get<Platform>().audio;
    voice.emplace(audio);
    voice->SetVolume(volume);
    voice->SetLoop(loop);
    if (sound.empty()) return *voice;
    if (const Path* file = GetWorld().Get<Content>().PathOf(sound))
        voice->SetClip(audio.Load(*file));
    else
        LogError("Can't find ", sound, " sound");
    return *voice;
}

void AudioSource::OnEnable() {
    if (playOnEnable) Play();
}

void AudioSource::OnDisable() {
    // Where no voice was needed so far, none is made just to stop it.
    if (voice) voice->Stop();
}

} // namespace engine

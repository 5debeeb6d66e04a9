/*
 * Plays and steers the sounds of one voice through the shared mixer. Each sound is started with
 * the voice's id, and later calls find theirs by that id under the mixer's mutex and change them
 * in place. Volume and loop are also kept here, for sounds not yet started.
 */
#include "engine/audio/Voice.h"

namespace engine {

using Playing = Mixer::Playing;

Voice::Voice(Audio& audio) : audio(audio), id(++audio.lastVoice) {}

// At the end of a world the sound device can go before the things that used it.
Voice::~Voice() {
    if (audio) Stop();
}

void Voice::SetClip(std::shared_ptr<AudioClip> newClip) {
    if (newClip == clip) return;
    StopOwnClip();
    clip = std::move(newClip);
}

void Voice::SetVolume(float newVolume) {
    volume = newVolume;
    std::lock_guard lock(audio->mixerMutex);
    audio->mixer.ForEach(id, [&](Playing& sound) { sound.volume = volume; });
}

void Voice::SetLoop(bool newLoop) {
    loop = newLoop;
    std::lock_guard lock(audio->mixerMutex);
    // A sound played once stays unlooped even when the voice's own clip begins to loop.
    audio->mixer.ForEach(id, [&](Playing& sound) { sound.loop = loop && !sound.once; });
}

void Voice::Play() {
    // Without this a second call would leave two copies of the clip sounding together.
    StopOwnClip();
    if (!clip) return;
    audio->Start({.voice = id, .clip = clip, .volume = volume, .loop = loop});
}

void Voice::PlayOnce(std::shared_ptr<AudioClip> sound) {
    if (!sound) return;
    audio->Start({.voice = id, .clip = std::move(sound), .volume = volume, .once = true});
}

void Voice::SetPaused(bool paused) {
    std::lock_guard lock(audio->mixerMutex);
    audio->mixer.ForEach(id, [&](Playing& sound) { sound.paused = paused; });
}

void Voice::Stop() {
    std::lock_guard lock(audio->mixerMutex);
    audio->mixer.ForEach(id, [](Playing& sound) { sound.stopping = true; });
}

void Voice::StopOwnClip() {
    std::lock_guard lock(audio->mixerMutex);
    // The |= keeps a mark that an earlier Stop has set on a sound played once.
    audio->mixer.ForEach(id, [](Playing& sound) { sound.stopping |= !sound.once; });
}

bool Voice::IsPlaying() const {
    std::lock_guard lock(audio->mixerMutex);
    return audio->mixer.IsPlaying(id);
}

} // namespace engine

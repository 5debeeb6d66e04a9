#pragma once

#include "engine/audio/Audio.h"

namespace engine {

// A place in the game that makes sounds: one clip of its own, which may loop, and any number played once beside it.
// Its volume holds for all of them, also while they play. What it plays ends with it.
class Voice {
public:
    explicit Voice(Audio& audio);
    ~Voice();
    Voice(const Voice&) = delete;
    Voice& operator=(const Voice&) = delete;

    const std::shared_ptr<AudioClip>& Clip() const { return clip; }
    // Stops the clip that was there.
    void SetClip(std::shared_ptr<AudioClip> newClip);
    float Volume() const { return volume; }
    void SetVolume(float newVolume);
    bool Loop() const { return loop; }
    void SetLoop(bool newLoop);

    // From the start; does nothing without a clip.
    void Play();
    // Beside the voice's own clip, which stays as it is.
    void PlayOnce(std::shared_ptr<AudioClip> sound);
    void Pause() { SetPaused(true); }
    void Resume() { SetPaused(false); }
    void Stop();
    bool IsPlaying() const;

private:
    void SetPaused(bool paused);
    void StopOwnClip();

    Ref<Audio> audio;
    const VoiceId id;
    std::shared_ptr<AudioClip> clip;
    float volume = 1;
    bool loop = false;
};

} // namespace engine

#pragma once

#include <memory>

#include "engine/audio/AudioClip.h"
#include "engine/audio/SoundStream.h"

namespace engine {

using VoiceId = int;

// Adds up all sounds that are playing. Every change of loudness, a stop too, takes a few milliseconds, because a jump
// in the wave is heard as a click; very loud moments are rounded off instead of cut.
//
// Knows no device and no threads: `Audio` guards it.
class Mixer {
public:
    struct Playing {
        VoiceId voice;
        std::shared_ptr<AudioClip> clip;
        float volume = 1;
        bool loop = false;
        bool once = false; // runs beside the voice's own clip
        bool paused = false;
        bool stopping = false;
        bool ended = false;
        size_t frame = 0;
        float gain = -1; // as heard now; below 0 before the first frame

        // What is heard: one of these, as soon as there is one.
        std::shared_ptr<const SoundData> samples;
        std::unique_ptr<SoundStream> stream;
    };

    void Add(Playing sound) { sounds.push_back(std::move(sound)); }
    // Calls `change` for each sound of the voice that isn't ending.
    template <class Change> void ForEach(VoiceId voice, Change change) {
        for (Playing& sound : sounds) {
            if (sound.voice == voice && !sound.stopping && !sound.ended) change(sound);
        }
    }
    // Calls `find` for each sound that has nothing to be heard yet, though its clip is ready.
    template <class Find> void ForEachWaiting(Find find) {
        for (Playing& sound : sounds)
            if (!sound.ended && !CanBeHeard(sound) && sound.clip->GetState() == AudioClip::State::Ready) find(sound);
    }
    bool IsPlaying(VoiceId voice);

    // Fills `out` with `frames` pairs of left and right.
    void Mix(float* out, size_t frames);
    // Lets the same time pass unheard.
    void Skip(size_t frames);
    // Lets go of what has ended; kept apart from `Mix`, which must not free memory.
    void RemoveEnded();

private:
    static bool CanBeHeard(Playing& sound);
    void MixSound(Playing& sound, float* out, size_t frames);
    // Gives how many frames it had; none at its end.
    static size_t MixPiece(Playing& sound, float target, float* out, size_t frames);
    static std::span<const int16_t> NextPiece(Playing& sound, size_t frames);

    std::vector<Playing> sounds;
};

} // namespace engine

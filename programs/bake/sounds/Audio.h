#pragma once

#include <cstddef>
#include <vector>

#include "Bytes.h"

namespace bake {

// Sound in memory: two channels, -1 to 1.
struct Audio {
    static constexpr int Rate = 44100;

    std::vector<float> left;
    std::vector<float> right;

    size_t Size() const { return left.size(); }
    void Resize(size_t size) {
        left.resize(size);
        right.resize(size);
    }
    template <class Change> void ForEachChannel(Change change) {
        change(left);
        change(right);
    }
};

inline size_t Samples(float seconds) { return static_cast<size_t>(seconds * Audio::Rate); }

// What keeps a few hundred sounds pleasant together.
void Soften(Audio& audio, float hertz);
void TrimSilence(Audio& audio);
void FadeOut(Audio& audio, float seconds);
// An effect is as loud as its loudest moment, music as it is on average.
enum class LevelBy { LoudestMoment, Average };
// Every sound comes out equally loud, times `volume`.
void Level(Audio& audio, float volume, LevelBy by);

// As Ogg Vorbis.
Bytes Encode(const Audio& audio);

} // namespace bake

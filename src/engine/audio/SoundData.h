#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

// The rate at which everything is mixed, in frames (one value for each ear) a second.
constexpr int MixRate = 44100;

// A decoded sound, ready for mixing.
struct SoundData {
    int channels = 1; // 1 or 2
    size_t frames = 0;
    std::vector<int16_t> samples; // channels * frames; empty where only the length was asked for
};

enum class SoundDetail { Everything, LengthOnly };

// Reads .ogg (Vorbis) and .wav by their content. Throws std::runtime_error saying what is wrong.
SoundData DecodeSound(const std::string& file, SoundDetail detail = SoundDetail::Everything);

} // namespace engine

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
    std::vector<int16_t> samples; // channels * frames
};

// What a file says of itself before it is decoded.
struct SoundInfo {
    size_t frames = 0;
    bool streams = false; // long, and can be unpacked piece by piece
};

// These read .ogg (Vorbis) and .wav by their content. They throw std::runtime_error saying what is wrong.
SoundInfo ReadSoundInfo(const std::string& file);
SoundData DecodeSound(const std::string& file);

} // namespace engine

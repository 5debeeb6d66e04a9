#pragma once

#include <array>
#include <memory>
#include <span>

#include "engine/audio/OggFile.h"

namespace engine {

class AudioClip;

// A long piece of music that is unpacked while it is heard, a few milliseconds at a time: whole, it would fill as much
// memory as a hundred effects.
class SoundStream {
public:
    explicit SoundStream(std::shared_ptr<const AudioClip> clip);

    // At most so many frames; none at the end. A damaged file ends early.
    std::span<const int16_t> Read(size_t frames);
    void Rewind() { file.Rewind(); }
    size_t Channels() const { return channels; }

private:
    std::shared_ptr<const AudioClip> clip; // holds the file
    OggFile file;
    size_t channels;
    std::array<int16_t, 2048> samples;
};

} // namespace engine

/*
 * Unpacks a clip's Ogg data into one small buffer that the next Read overwrites, so a piece must
 * be used up before then.
 */
#include "engine/audio/SoundStream.h"

#include <algorithm>
#include <stdexcept>

#include "engine/audio/AudioClip.h"

namespace engine {

SoundStream::SoundStream(std::shared_ptr<const AudioClip> from)
    : clip(std::move(from)), file(clip->Packed()), channels(static_cast<size_t>(file.Channels())) {}

std::span<const int16_t> SoundStream::Read(size_t frames) try {
    // 2048 samples are 1024 frames in stereo, about 23 milliseconds.
    size_t room = std::min(frames * channels, samples.size());
    return std::span(samples).first(file.Read(samples.data(), room * sizeof(int16_t)) / sizeof(int16_t));
} catch (const std::runtime_error&) {
    return {};
}

} // namespace engine

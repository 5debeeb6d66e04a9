#pragma once

#include <atomic>
#include <memory>
#include <string>

#include "engine/audio/SoundData.h"

namespace engine {

// A sound to play. `Audio::Load` makes it at once and reads its file in the background; it may be played before that is
// done and then starts when it is ready. The file stays packed in memory, a tenth of what it is unpacked; `Audio`
// unpacks what is played and keeps that for as long as it is played often.
class AudioClip {
public:
    enum class State { Decoding, Ready, Broken };

    AudioClip() = default;
    AudioClip(std::string name, SoundData sound) : name(std::move(name)) {
        unpacked = std::make_shared<SoundData>(std::move(sound));
        Finish({}, {.frames = unpacked->frames});
    }

    std::string name;

    State GetState() const { return state.load(std::memory_order_acquire); }
    // In seconds, 0 until it is ready.
    float Length() const { return static_cast<float>(Frames()) / MixRate; }
    size_t Frames() const { return GetState() == State::Ready ? info.frames : 0; }

    // Only for a clip that is ready.
    const std::string& Packed() const { return file; }
    // Long ones are better unpacked while they play.
    bool Streams() const { return info.streams; }

    // Called once, by whoever reads the file.
    void Finish(std::string packed, SoundInfo about) {
        file = std::move(packed);
        info = about;
        state.store(State::Ready, std::memory_order_release);
    }
    void Break() { state.store(State::Broken, std::memory_order_release); }

private:
    friend class Audio;
    friend class Mixer;

    std::string file;
    SoundInfo info;
    std::atomic<State> state = State::Decoding;

    // The mixer's lock guards these.
    std::shared_ptr<const SoundData> unpacked;
    bool unpacking = false;
    uint64_t lastPlayed = 0;
};

} // namespace engine

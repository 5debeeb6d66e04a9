#pragma once

#include <atomic>
#include <string>

#include "engine/audio/SoundData.h"

namespace engine {

// A sound to play. `Audio::Load` makes it at once and decodes it in the background; it may be played before that is
// done and then starts when it is ready.
class AudioClip {
public:
    enum class State { Decoding, Ready, Broken };

    AudioClip() = default;
    AudioClip(std::string name, SoundData sound) : name(std::move(name)) { Finish(std::move(sound)); }

    std::string name;

    State GetState() const { return state.load(std::memory_order_acquire); }
    // In seconds, 0 until it is ready.
    float Length() const { return GetState() == State::Ready ? static_cast<float>(sound.frames) / MixRate : 0; }

    // Only for a clip that is ready.
    const SoundData& Sound() const { return sound; }

    // Called once, by whoever decodes it.
    void Finish(SoundData decoded) {
        sound = std::move(decoded);
        state.store(State::Ready, std::memory_order_release);
    }
    void Break() { state.store(State::Broken, std::memory_order_release); }

private:
    SoundData sound;
    std::atomic<State> state = State::Decoding;
};

} // namespace engine

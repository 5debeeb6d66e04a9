#include "engine/audio/Mixer.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr float fadeTime = 0.005f; // from silence to full volume
constexpr float fadeStep = 1 / (fadeTime * MixRate);

// Straight up to 0.8, then ever flatter towards 1.
float RoundOff(float value) {
    constexpr float knee = 0.8f;
    float size = std::abs(value);
    if (size <= knee) return value;
    return std::copysign(knee + (1 - knee) * std::tanh((size - knee) / (1 - knee)), value);
}

// False when the clip isn't there yet or never will be.
bool CanPlay(Mixer::Playing& sound) {
    auto state = sound.clip->GetState();
    if (state == AudioClip::State::Broken || (sound.stopping && state == AudioClip::State::Decoding))
        sound.ended = true;
    return !sound.ended && state == AudioClip::State::Ready;
}

} // namespace

bool Mixer::IsPlaying(VoiceId voice) {
    bool playing = false;
    ForEach(voice, [&](const Playing& sound) {
        playing |= !sound.paused && sound.clip->GetState() != AudioClip::State::Broken;
    });
    return playing;
}

void Mixer::Mix(float* out, size_t frames) {
    std::fill(out, out + frames * 2, 0.f);
    for (Playing& sound : sounds) MixSound(sound, out, frames);
    std::transform(out, out + frames * 2, out, RoundOff);
}

void Mixer::MixSound(Playing& sound, float* out, size_t frames) {
    if (!CanPlay(sound)) return;
    const SoundData& data = sound.clip->Sound();
    const bool fading = sound.paused || sound.stopping;
    const float target = fading ? 0 : sound.volume * masterVolume;
    if (sound.gain < 0) sound.gain = target;
    for (size_t i = 0; i < frames; ++i) {
        if (fading && sound.gain <= 0) {
            sound.ended = sound.stopping;
            return;
        }
        sound.gain += std::clamp(target - sound.gain, -fadeStep, fadeStep);
        const int16_t* sample = &data.samples[sound.frame * data.channels];
        out[2 * i] += sound.gain * sample[0] / 32768;
        out[2 * i + 1] += sound.gain * sample[data.channels - 1] / 32768;
        if (++sound.frame < data.frames) continue;
        sound.frame = 0;
        if (sound.loop) continue;
        sound.ended = true;
        return;
    }
}

void Mixer::Skip(size_t frames) {
    for (Playing& sound : sounds) {
        if (!CanPlay(sound)) continue;
        sound.ended = sound.stopping;
        if (sound.paused || sound.ended) continue;
        sound.frame += frames;
        size_t length = sound.clip->Sound().frames;
        if (sound.frame < length) continue;
        sound.frame %= length;
        sound.ended = !sound.loop;
    }
}

void Mixer::RemoveEnded() {
    std::erase_if(sounds, [](const Playing& sound) { return sound.ended; });
}

} // namespace engine

/*
 * Adds up the playing sounds into stereo floats. Mix clears the buffer, lets MixSound add each
 * sound piece by piece, and rounds off the sum at the end. A sound first waits for its clip, then
 * is heard from shared samples or its own stream, and once ended stays in the list until
 * RemoveEnded. Skip moves positions on and ends sounds in the same way without mixing anything.
 */
#include "engine/audio/Mixer.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr float FadeTime = 0.005f; // from silence to full volume
// 1 / 220.5, so a fade over the full range takes about 221 frames.
constexpr float FadeStep = 1 / (FadeTime * MixRate);

// Straight up to 0.8, then ever flatter towards 1.
float RoundOff(float value) {
    constexpr float Knee = 0.8f;
    float size = std::abs(value);
    if (size <= Knee) return value;
    // A sum of 1.2 gives 0.8 + 0.2 * tanh(2), about 0.993.
    return std::copysign(Knee + (1 - Knee) * std::tanh((size - Knee) / (1 - Knee)), value);
}

// False when the clip isn't there yet or never will be.
bool CanPlay(Mixer::Playing& sound) {
    auto state = sound.clip->GetState();
    // A stopped sound whose file is still being read was never heard and needs no fade.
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

bool Mixer::CanBeHeard(Playing& sound) {
    // Sharing the samples keeps them alive even when Audio drops them from the clip.
    if (!sound.stream && !sound.samples) sound.samples = sound.clip->unpacked;
    return sound.stream || sound.samples;
}

// As many frames as there are in a row; none at the end.
std::span<const int16_t> Mixer::NextPiece(Playing& sound, size_t frames) {
    if (sound.stream) return sound.stream->Read(frames);
    const SoundData& data = *sound.samples;
    frames = std::min(frames, data.frames - sound.frame);
    return std::span(data.samples).subspan(sound.frame * data.channels, frames * data.channels);
}

void Mixer::MixSound(Playing& sound, float* out, size_t frames) {
    if (!CanPlay(sound)) return;
    if (!CanBeHeard(sound)) {
        sound.ended = sound.stopping;
        return;
    }
    const bool fading = sound.paused || sound.stopping;
    const float target = fading ? 0 : sound.volume;
    // Starts at its volume without fading in; one that is paused from the outset starts at 0 and
    // keeps its place.
    if (sound.gain < 0) sound.gain = target;
    for (bool atStart = false; frames > 0;) {
        if (fading && sound.gain <= 0) {
            sound.ended = sound.stopping;
            return;
        }
        // May be fewer than asked for, at the end of the sound or of the stream's buffer; the loop
        // then goes on with the rest.
        size_t mixed = MixPiece(sound, target, out, frames);
        out += 2 * mixed;
        frames -= mixed;
        if (mixed == 0) {
            sound.ended = !sound.loop || atStart; // one that has nothing even at its start is damaged
            if (sound.ended) return;
            sound.frame = 0;
            if (sound.stream) sound.stream->Rewind();
        }
        atStart = mixed == 0;
    }
}

size_t Mixer::MixPiece(Playing& sound, float target, float* out, size_t frames) {
    const size_t channels = sound.stream ? sound.stream->Channels() : sound.samples->channels;
    auto piece = NextPiece(sound, frames);
    for (size_t i = 0; i < piece.size(); i += channels, out += 2) {
        // The last step is just what is left, so a fade lands on exactly the 0 that MixSound looks
        // for.
        sound.gain += std::clamp(target - sound.gain, -FadeStep, FadeStep);
        out[0] += sound.gain * piece[i] / 32768;
        // With one channel this is the same sample as on the left, with two it is the next one.
        out[1] += sound.gain * piece[i + channels - 1] / 32768;
    }
    sound.frame += piece.size() / channels;
    return piece.size() / channels;
}

void Mixer::Skip(size_t frames) {
    for (Playing& sound : sounds) {
        if (!CanPlay(sound)) continue;
        // Nobody hears a fade here, so a stop ends the sound at once.
        sound.ended = sound.stopping;
        if (sound.paused || sound.ended) continue;
        sound.frame += frames;
        size_t length = sound.clip->Frames();
        if (sound.frame < length) continue;
        // A loop goes on from where it would be by now: frame 1150 of 1000 becomes 150.
        sound.frame %= length;
        sound.ended = !sound.loop;
    }
}

void Mixer::RemoveEnded() {
    std::erase_if(sounds, [](const Playing& sound) { return sound.ended; });
}

} // namespace engine

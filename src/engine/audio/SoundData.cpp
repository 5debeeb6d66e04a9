/*
 * Turns .ogg and .wav files into 16-bit samples at MixRate with one or two channels. DecodeSound
 * picks the decoder by the first four bytes, and both decoders end in Convert. ReadSoundInfo finds
 * the length beforehand and decides whether a sound can be streamed; for that it decodes a .wav
 * whole but merely opens an .ogg.
 */
#include "engine/audio/SoundData.h"

#include <SDL.h>
#include <climits>
#include <cstring>
#include <memory>
#include <stdexcept>

#include "engine/audio/OggFile.h"

namespace engine {

namespace {

// Turns samples of any format into those of the mixer.
SoundData Convert(const void* samples, size_t bytes, SDL_AudioFormat format, int channels, int rate) {
    SoundData sound{.channels = channels == 1 ? 1 : 2};
    SDL_AudioCVT conversion;
    if (SDL_BuildAudioCVT(&conversion, format, static_cast<Uint8>(channels), rate, AUDIO_S16SYS,
                          static_cast<Uint8>(sound.channels), MixRate) < 0)
        throw std::runtime_error(SDL_GetError());
    // SDL counts bytes in an int, and len * len_mult has to fit into it.
    if (bytes > static_cast<size_t>(INT_MAX / conversion.len_mult)) throw std::runtime_error("it is too long");
    conversion.len = static_cast<int>(bytes);
    // SDL converts in place and may need len_mult times the room on the way; the 1 makes up for
    // the division rounding down.
    sound.samples.resize(bytes * conversion.len_mult / sizeof(int16_t) + 1);
    conversion.buf = reinterpret_cast<Uint8*>(sound.samples.data());
    std::memcpy(conversion.buf, samples, bytes);
    // Read below even when nothing needs converting and SDL isn't called to set it.
    conversion.len_cvt = conversion.len;
    if (conversion.needed && SDL_ConvertAudio(&conversion) != 0) throw std::runtime_error(SDL_GetError());
    // 4000 bytes in stereo are 2000 samples, which are 1000 frames.
    sound.frames = conversion.len_cvt / sizeof(int16_t) / sound.channels;
    sound.samples.resize(sound.frames * sound.channels);
    sound.samples.shrink_to_fit();
    return sound;
}

SoundData DecodeOgg(const std::string& bytes) {
    OggFile file(bytes);
    std::vector<int16_t> samples;
    int16_t buffer[8 * 1024];
    while (size_t count = file.Read(buffer, sizeof buffer))
        samples.insert(samples.end(), buffer, buffer + count / sizeof(int16_t));
    return Convert(samples.data(), samples.size() * sizeof(int16_t), AUDIO_S16SYS, file.Channels(), file.Rate());
}

SoundData DecodeWav(const std::string& bytes) {
    SDL_AudioSpec spec;
    Uint8* samples = nullptr;
    Uint32 length = 0;
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    // The 1 lets SDL close the source, on failure too.
    if (!SDL_LoadWAV_RW(source, 1, &spec, &samples, &length)) throw std::runtime_error(SDL_GetError());
    std::unique_ptr<Uint8, void (*)(Uint8*)> owner(samples, SDL_FreeWAV);
    return Convert(samples, length, spec.format, spec.channels, spec.freq);
}

} // namespace

SoundInfo ReadSoundInfo(const std::string& bytes) {
    if (!bytes.starts_with("OggS")) return {.frames = DecodeSound(bytes).frames};
    constexpr size_t Long = 10 * MixRate;
    OggFile file(bytes);
    // The length after conversion: 220500 frames at 22050 a second become 441000.
    SoundInfo info{.frames = file.Frames() * MixRate / static_cast<size_t>(file.Rate())};
    // Mixer::Skip divides by the length of a ready clip, so it mustn't be 0.
    if (info.frames == 0) throw std::runtime_error("it holds no sound");
    // A stream reaches the mixer unconverted, so rate and channels must fit already. Exactly ten
    // seconds isn't long yet.
    info.streams = info.frames > Long && file.Rate() == MixRate && file.Channels() <= 2;
    return info;
}

SoundData DecodeSound(const std::string& file) {
    SoundData sound;
    if (file.starts_with("OggS"))
        sound = DecodeOgg(file);
    else if (file.starts_with("RIFF"))
        sound = DecodeWav(file);
    else
        throw std::runtime_error("it is neither .ogg nor .wav");
    if (sound.frames == 0) throw std::runtime_error("it holds no sound");
    return sound;
}

} // namespace engine

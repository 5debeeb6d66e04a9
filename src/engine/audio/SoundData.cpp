#include "engine/audio/SoundData.h"

#include <SDL.h>
#define OV_EXCLUDE_STATIC_CALLBACKS
#include <climits>
#include <cstring>
#include <memory>
#include <stdexcept>
#include <vorbis/vorbisfile.h>

namespace engine {

namespace {

// A file in memory, as libvorbisfile wants to read it.
struct MemoryFile {
    const std::string& bytes;
    size_t position = 0;

    static size_t Read(void* to, size_t size, size_t count, void* source) {
        auto& file = *static_cast<MemoryFile*>(source);
        size_t length = std::min(size * count, file.bytes.size() - file.position);
        std::memcpy(to, file.bytes.data() + file.position, length);
        file.position += length;
        return size ? length / size : 0;
    }
    static int Seek(void* source, ogg_int64_t offset, int from) {
        auto& file = *static_cast<MemoryFile*>(source);
        auto start = from == SEEK_SET ? 0 : from == SEEK_CUR ? file.position : file.bytes.size();
        auto target = static_cast<ogg_int64_t>(start) + offset;
        if (target < 0 || target > static_cast<ogg_int64_t>(file.bytes.size())) return -1;
        file.position = target;
        return 0;
    }
    static long Tell(void* source) { return static_cast<long>(static_cast<MemoryFile*>(source)->position); }
};

// Turns samples of any format into those of the mixer.
SoundData Convert(const void* samples, size_t bytes, SDL_AudioFormat format, int channels, int rate) {
    SoundData sound{.channels = channels == 1 ? 1 : 2};
    SDL_AudioCVT conversion;
    if (SDL_BuildAudioCVT(&conversion, format, static_cast<Uint8>(channels), rate, AUDIO_S16SYS,
                          static_cast<Uint8>(sound.channels), MixRate) < 0)
        throw std::runtime_error(SDL_GetError());
    if (bytes > static_cast<size_t>(INT_MAX / conversion.len_mult)) throw std::runtime_error("it is too long");
    conversion.len = static_cast<int>(bytes);
    sound.samples.resize(bytes * conversion.len_mult / sizeof(int16_t) + 1);
    conversion.buf = reinterpret_cast<Uint8*>(sound.samples.data());
    std::memcpy(conversion.buf, samples, bytes);
    conversion.len_cvt = conversion.len;
    if (conversion.needed && SDL_ConvertAudio(&conversion) != 0) throw std::runtime_error(SDL_GetError());
    sound.frames = conversion.len_cvt / sizeof(int16_t) / sound.channels;
    sound.samples.resize(sound.frames * sound.channels);
    sound.samples.shrink_to_fit();
    return sound;
}

SoundData DecodeOgg(const std::string& bytes, SoundDetail detail) {
    MemoryFile source{bytes};
    OggVorbis_File file;
    if (ov_open_callbacks(&source, &file, nullptr, 0, {MemoryFile::Read, MemoryFile::Seek, nullptr, MemoryFile::Tell}))
        throw std::runtime_error("it is no Ogg Vorbis file");
    std::unique_ptr<OggVorbis_File, int (*)(OggVorbis_File*)> closer(&file, ov_clear);

    const vorbis_info& info = *ov_info(&file, -1);
    if (detail == SoundDetail::LengthOnly) {
        auto frames = std::max<ogg_int64_t>(ov_pcm_total(&file, -1), 0);
        return {.channels = info.channels == 1 ? 1 : 2, .frames = static_cast<size_t>(frames * MixRate / info.rate)};
    }
    std::string samples;
    char buffer[16 * 1024];
    int section = 0;
    while (long count = ov_read(&file, buffer, sizeof buffer, SDL_BYTEORDER == SDL_BIG_ENDIAN, 2, 1, &section)) {
        if (count == OV_HOLE) continue;
        if (count < 0) throw std::runtime_error("it is damaged");
        samples.append(buffer, count);
    }
    return Convert(samples.data(), samples.size(), AUDIO_S16SYS, info.channels, static_cast<int>(info.rate));
}

SoundData DecodeWav(const std::string& bytes) {
    SDL_AudioSpec spec;
    Uint8* samples = nullptr;
    Uint32 length = 0;
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    if (!SDL_LoadWAV_RW(source, 1, &spec, &samples, &length)) throw std::runtime_error(SDL_GetError());
    std::unique_ptr<Uint8, void (*)(Uint8*)> owner(samples, SDL_FreeWAV);
    return Convert(samples, length, spec.format, spec.channels, spec.freq);
}

} // namespace

SoundData DecodeSound(const std::string& file, SoundDetail detail) {
    SoundData sound;
    if (file.starts_with("OggS"))
        sound = DecodeOgg(file, detail);
    else if (file.starts_with("RIFF"))
        sound = DecodeWav(file);
    else
        throw std::runtime_error("it is neither .ogg nor .wav");
    if (sound.frames == 0) throw std::runtime_error("it holds no sound");
    return sound;
}

} // namespace engine

/*
 * Works on whole sounds in memory: softens, trims, fades, levels and encodes them. Loudness is
 * measured in short windows of mean squares, from which Level takes either the loudest or the
 * average and derives one gain for both channels. Encoding goes through libsndfile, whose file
 * calls are answered by a growing block of memory instead of a file on disk. The steps change the
 * sound in place and treat both channels alike, which must stay equally long.
 */
#include "Audio.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <sndfile.h>
#include <stdexcept>

#include "engine/Math.h"

namespace bake {

namespace {

// Root mean squares: music lies a little below the effects that are played over it.
constexpr float LoudestMoment = 0.16f;
constexpr float MusicAverage = 0.085f;
// Level lets no sample rise above this, however loud a row asks to be.
constexpr float Peak = 0.92f;

// The mean squares of every twentieth of a second, with the lowest tones left out as the ear does.
std::vector<float> PowersOf(const Audio& audio) {
    // 2205 samples at 44100 a second.
    constexpr size_t Window = Audio::Rate / 20;
    constexpr float Bass = 0.975f; // a high-pass at about 180 Hz
    std::vector<float> powers;
    float sum = 0, last = 0, high = 0;
    for (size_t i = 0; i < audio.Size(); i++) {
        float middle = (audio.left[i] + audio.right[i]) / 2;
        // Passes on changes between samples and lets a steady level die away, which is what takes
        // out the bass.
        high = Bass * (high + middle - last);
        last = middle;
        sum += high * high;
        // A window ends after each 2205 samples and at the end of the sound. A short last one is
        // still divided by the full length, so a brief remainder counts as quieter.
        if ((i + 1) % Window != 0 && i + 1 != audio.Size()) continue;
        powers.push_back(sum / Window);
        sum = 0;
    }
    return powers;
}

// Without its pauses, which would let a piece with long ones come out louder.
float AverageOf(const std::vector<float>& powers) {
    // Powers are squares, so a hundredth of the loudest power is a tenth of its amplitude.
    // `powers` must not be empty here; Level checks that first.
    float silence = *std::ranges::max_element(powers) / 100;
    float sum = 0, count = 0;
    for (float power : powers) {
        if (power < silence) continue;
        sum += power;
        count++;
    }
    return count > 0 ? sum / count : 0;
}

// A file that libsndfile writes into memory.
struct MemoryFile {
    Bytes bytes;
    size_t place = 0;

    // libsndfile hands back the pointer given to sf_open_virtual, which is the MemoryFile itself.
    static MemoryFile& Of(void* user) { return *static_cast<MemoryFile*>(user); }
    static sf_count_t Length(void* user) { return sf_count_t(Of(user).bytes.size()); }
    static sf_count_t Tell(void* user) { return sf_count_t(Of(user).place); }
    static sf_count_t Seek(sf_count_t offset, int whence, void* user) {
        MemoryFile& file = Of(user);
        size_t from = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? file.place : file.bytes.size();
        return sf_count_t(file.place = from + size_t(offset));
    }
    static sf_count_t Read(void* to, sf_count_t count, void* user) {
        MemoryFile& file = Of(user);
        // Reads only what is left, and nothing once the place is at or behind the end.
        size_t size = std::min(size_t(count), file.bytes.size() - std::min(file.place, file.bytes.size()));
        std::memcpy(to, file.bytes.data() + file.place, size);
        file.place += size;
        return sf_count_t(size);
    }
    static sf_count_t Write(const void* from, sf_count_t count, void* user) {
        MemoryFile& file = Of(user);
        // Grows only where the write reaches past the end, so a write after seeking back replaces
        // bytes and keeps those behind them.
        file.bytes.resize(std::max(file.bytes.size(), file.place + size_t(count)));
        std::memcpy(file.bytes.data() + file.place, from, size_t(count));
        file.place += size_t(count);
        return count;
    }
};

} // namespace

// A low-pass: each sample moves only a part of the way from the last value to the new one. At 7000
// Hz that part is about 0.63; lower frequencies make it smaller and the sound duller.
void Soften(Audio& audio, float hertz) {
    float step = 1 - std::exp(-2 * engine::Pi * hertz / Audio::Rate);
    audio.ForEachChannel([&](std::vector<float>& samples) {
        float value = 0;
        for (float& sample : samples) sample = value += (sample - value) * step;
    });
}

// Both channels are cut at the same places, so a side that is quiet for longer stays in step. A
// sound that is silent throughout ends up empty.
void TrimSilence(Audio& audio) {
    constexpr float Silence = 0.0012f;
    auto Heard = [&](size_t i) { return std::abs(audio.left[i]) > Silence || std::abs(audio.right[i]) > Silence; };
    size_t begin = 0, end = audio.Size();
    while (begin < end && !Heard(begin)) begin++;
    while (end > begin && !Heard(end - 1)) end--;
    audio.ForEachChannel([&](std::vector<float>& samples) {
        // The end goes first, as cutting the beginning would shift the position that `end` stands
        // for.
        samples.resize(end);
        samples.erase(samples.begin(), samples.begin() + std::ptrdiff_t(begin));
    });
}

void FadeOut(Audio& audio, float seconds) {
    size_t length = std::min(Samples(seconds), audio.Size());
    audio.ForEachChannel([&](std::vector<float>& samples) {
        // Counts back from the last sample, which becomes 0. With a length of 100, the one before
        // it is kept at 0.01 and the first of the fade at 0.99.
        for (size_t i = 0; i < length; i++) samples[samples.size() - 1 - i] *= float(i) / float(length);
    });
}

// Throws for an empty or silent sound, which no gain could make loud. The message lacks the name
// of the sound; Record in BakeSounds.cpp puts it in front.
void Level(Audio& audio, float volume, LevelBy by) {
    std::vector<float> powers = PowersOf(audio);
    if (powers.empty()) throw std::runtime_error("is silent");
    float loudness = std::sqrt(by == LevelBy::Average ? AverageOf(powers) : *std::ranges::max_element(powers));
    if (loudness <= 0) throw std::runtime_error("is silent");
    float highest = 0;
    audio.ForEachChannel([&](const std::vector<float>& samples) {
        for (float sample : samples) highest = std::max(highest, std::abs(sample));
    });
    float wanted = by == LevelBy::Average ? MusicAverage : LoudestMoment;
    // An effect with a loudness of 0.32 at volume 1 gets a gain of 0.5. If its highest sample is
    // 2, the peak allows only 0.46 and wins.
    float gain = std::min(wanted * volume / loudness, Peak / highest);
    audio.ForEachChannel([&](std::vector<float>& samples) {
        for (float& sample : samples) sample *= gain;
    });
}

Bytes Encode(const Audio& audio) {
    SF_VIRTUAL_IO memory{MemoryFile::Length, MemoryFile::Seek, MemoryFile::Read, MemoryFile::Write, MemoryFile::Tell};
    SF_INFO info{};
    info.samplerate = Audio::Rate;
    info.channels = 2;
    info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;

    MemoryFile file;
    SNDFILE* sound = sf_open_virtual(&memory, SFM_WRITE, &info, &file);
    if (!sound) throw std::runtime_error(sf_strerror(nullptr));
    double quality = 0.5;
    // Has to be set before the first samples are written.
    sf_command(sound, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    // In small portions: the Vorbis encoder keeps what it is given on the stack.
    constexpr size_t Portion = 4096;
    // Left and right alternate, as libsndfile expects, so the number of frames is half the number
    // of values.
    std::vector<float> frames;
    for (size_t start = 0; start < audio.Size(); start += Portion) {
        frames.clear();
        for (size_t i = start; i < std::min(start + Portion, audio.Size()); i++) {
            frames.push_back(audio.left[i]);
            frames.push_back(audio.right[i]);
        }
        sf_writef_float(sound, frames.data(), sf_count_t(frames.size() / 2));
    }
    // Closing writes what the encoder still holds, so the bytes are complete only after it.
    sf_close(sound);
    return std::move(file.bytes);
}

} // namespace bake

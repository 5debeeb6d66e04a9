/*
 * Plays a row of notes and noises into samples through FluidSynth. The tracks become one list of
 * events sorted by time, and the synthesiser renders the stretches between them. Noises are then
 * added on top, the whole is softened, and a looping piece is folded onto its own length. Times
 * are counted from the start of the earliest part, so that a part may begin before the first beat.
 * Whatever loads or puts away instruments holds the one lock that all synthesisers share.
 */
#include "Orchestra.h"

#include <algorithm>
#include <cmath>
#include <mutex>
#include <random>
#include <stdexcept>

#include "Score.h"
#include "engine/Math.h"

namespace bake {

namespace {

// Instruments of this bank are drums, where a key picks a drum and not a pitch, so they are not
// transposed.
constexpr int DrumBank = 128;
constexpr int WheelRange = 24; // semitones each way
constexpr float Tail = 1.3f;   // seconds in which the last notes and the room may ring out

// All synthesisers share FluidSynth's store of instruments, which is not safe to fill and empty from several threads.
std::mutex loading;

float SecondsPerBeat(const SoundRow& row) { return 60 / row.tempo; }

// The wheel goes from 0 to 16383 with 8192 as its rest. 12 semitones up give 12288; 24 would give
// 16384 and are held at 16383.
int WheelAt(float semitones) {
    return std::clamp(static_cast<int>(std::lround(8192 + semitones / WheelRange * 8192)), 0, 16383);
}

// White noise through a band-pass whose pitch glides.
void Blow(const Noise& noise, size_t start, Audio& audio) {
    // A fixed seed, so that the same row gives the same noise in every bake.
    std::minstd_rand random(12345);
    std::uniform_real_distribution<float> white(-1, 1);
    size_t length = Samples(noise.length);
    // A noise may last longer than the notes and then lengthens the sound.
    audio.Resize(std::max(audio.Size(), start + length));
    float low = 0, band = 0, dull = 0;
    for (size_t i = 0; i < length; i++) {
        float t = float(i) / float(length);
        // Glides by equal ratios, as the ear hears pitch: from 200 to 800 Hz it passes 400
        // halfway.
        float hertz = noise.from * std::pow(noise.to / noise.from, t);
        // The step of the filter for this frequency. The limit of 7000 Hz keeps it at about 0.96,
        // as this kind of filter runs away when the step gets too large.
        float pitch = 2 * std::sin(engine::Pi * std::min(hertz, 7000.f) / Audio::Rate);
        // What the noise has beyond the low and middle tones. A larger width damps the band more
        // and so lets more tones around the pitch through.
        float high = white(random) - low - noise.width * band;
        band += pitch * high;
        low += pitch * band;
        // Rises in a straight line and falls as a square. With a rise of 0.25, the volume at t =
        // 0.625 is 0.5 squared, or 0.25.
        float swell = t < noise.rise ? t / noise.rise : std::pow((1 - t) / (1 - noise.rise), 2.f);
        dull += (band - dull) * std::min(pitch, 1.f); // without this it hisses
        float sample = dull * swell * noise.volume * 0.4f;
        // Panning only lowers the far side: at 0.5 the left is halved and the right stays as it
        // is.
        audio.left[start + i] += sample * std::min(1 - noise.pan, 1.f);
        audio.right[start + i] += sample * std::min(1 + noise.pan, 1.f);
    }
}

// What rings on after the last beat belongs over the first ones, and what sounds before the first beat over the last.
void CloseLoop(Audio& audio, size_t lead, size_t round) {
    audio.ForEachChannel([&](std::vector<float>& samples) {
        std::vector<float> closed(round);
        // Moves the first beat to 0 and wraps the rest. With a round of 1000 and a lead of 100,
        // sample 0 goes to 900, and samples 100 and 1100 are added up at 0. `round` is added
        // before `lead` is taken off, as size_t can't go below zero.
        for (size_t i = 0; i < samples.size(); i++) closed[(i + round - lead) % round] += samples[i];
        samples = std::move(closed);
    });
}

// The seconds that the earliest part starts before the first beat.
float LeadOf(const SoundRow& row) {
    // Starts at 0, so parts that begin later don't count. A start of -0.5 beats at tempo 120 gives
    // 0.25 seconds.
    float lead = 0;
    for (const Track& track : row.tracks) lead = std::max(lead, -track.start * SecondsPerBeat(row));
    return lead;
}

// A key that is struck again while it rings is let go at that moment: later, its end would cut off the new note.
float EndOf(const Note& note, float ring, const Score& score) {
    float end = note.start + note.length + ring;
    for (const Note& next : score.notes)
        if (next.key == note.key && next.start > note.start) end = std::min(end, next.start);
    return end;
}

} // namespace

Orchestra::Orchestra(const std::string& soundfont)
    : settings(new_fluid_settings(), delete_fluid_settings), synth(nullptr, delete_fluid_synth) {
    // The synthesiser takes its settings when it is created, so they are made first.
    fluid_settings_setnum(settings.get(), "synth.sample-rate", Audio::Rate);
    // Samples are loaded when an instrument is chosen and not with the font, which is why Choose
    // needs the lock too.
    fluid_settings_setint(settings.get(), "synth.dynamic-sample-loading", 1);
    fluid_settings_setint(settings.get(), "synth.chorus.active", 0);
    fluid_settings_setnum(settings.get(), "synth.gain", 0.5);
    std::lock_guard lock(loading);
    synth.reset(new_fluid_synth(settings.get()));
    font = fluid_synth_sfload(synth.get(), soundfont.c_str(), 0);
    if (font == FLUID_FAILED) throw std::runtime_error("can't read the instruments in " + soundfont);

    fluid_sfont_t* file = fluid_synth_get_sfont_by_id(synth.get(), font);
    fluid_sfont_iteration_start(file);
    while (fluid_preset_t* preset = fluid_sfont_iteration_next(file)) {
        // Rows name instruments, while the synthesiser wants bank and number. Of two with the same
        // name the later one stays.
        instruments[fluid_preset_get_name(preset)] = {fluid_preset_get_banknum(preset), fluid_preset_get_num(preset)};
    }
}

Orchestra::~Orchestra() {
    // An instrument that still sounds can't be put away.
    fluid_synth_all_sounds_off(synth.get(), -1);
    // A tenth of a second is rendered so that the voices really end. Nobody hears it, so both
    // channels may write into the same buffer.
    std::vector<float> silence(Audio::Rate / 10);
    fluid_synth_write_float(synth.get(), int(silence.size()), silence.data(), 0, 1, silence.data(), 0, 1);
    std::lock_guard lock(loading);
    // Put away here, while the lock is held; left to the member's own destructor it would happen
    // after the lock is gone.
    synth.reset();
}

// Loads the instrument of a track and sets its volume, place and pitch on the channel. An unknown
// name throws before anything is changed.
void Orchestra::Choose(int channel, const Track& track) {
    auto found = instruments.find(track.instrument);
    if (found == instruments.end()) throw std::runtime_error("there is no instrument \"" + track.instrument + "\"");
    std::lock_guard lock(loading);
    fluid_synth_program_select(synth.get(), channel, font, found->second.bank, found->second.number);
    constexpr int Volume = 7, Pan = 10;
    // A volume of 1 becomes 100, which leaves room up to 1.27. Pan goes from 1 at the left over 64
    // to 127 at the right.
    fluid_synth_cc(synth.get(), channel, Volume, std::clamp(int(std::lround(track.volume * 100)), 0, 127));
    fluid_synth_cc(synth.get(), channel, Pan, std::clamp(int(std::lround(64 + track.pan * 63)), 0, 127));
    fluid_synth_pitch_wheel_sens(synth.get(), channel, WheelRange);
    // The wheel stands at the start of the slide before the first note sounds.
    fluid_synth_pitch_bend(synth.get(), channel, WheelAt(track.slideFrom));
}

// Also sets up the channels, one for each track in order, so it has to run after the reset in Play
// and before the events are played.
std::vector<Orchestra::Event> Orchestra::EventsOf(const SoundRow& row) {
    std::vector<Event> events;
    float beat = SecondsPerBeat(row), lead = LeadOf(row);
    for (int channel = 0; channel < int(row.tracks.size()); channel++) {
        const Track& track = row.tracks[size_t(channel)];
        Choose(channel, track);
        int transpose = instruments[track.instrument].bank == DrumBank ? 0 : int(std::lround(row.transpose));
        Score score = ReadScore(track.notes, row.patterns);
        // Beats before the first one don't count towards the loop, while a late start does: a part
        // of 14 beats that starts at 2 fills a loop of 16.
        float beats = std::max(track.start, 0.f) + score.length;
        if (row.loop > 0 && std::abs(beats - row.loop) > 0.01f) {
            throw std::runtime_error("loops after " + std::to_string(row.loop) + " beats, but the part of " +
                                     track.instrument + " has " + std::to_string(beats));
        }
        float first = lead + track.start * beat;
        for (const Note& note : score.notes) {
            float end = EndOf(note, track.ring, score);
            events.push_back({Samples(first + note.start * beat), channel, note.key + transpose, note.strength});
            // A strength of 0 marks the release of the key.
            events.push_back({Samples(first + end * beat), channel, note.key + transpose, 0});
        }
        constexpr int Steps = 60;
        // 61 positions of the wheel, both ends included, make the slide sound smooth. A track
        // without slide time gets none.
        for (int step = 0; track.slideTime > 0 && step <= Steps; step++) {
            float t = float(step) / Steps;
            events.push_back({Samples(first + t * track.slideTime * beat), channel, 0, 0,
                              WheelAt(engine::Lerp(track.slideFrom, track.slideTo, t))});
        }
    }
    // A key is let go before it is struck again.
    std::ranges::stable_sort(events, [](const Event& a, const Event& b) {
        // Turns of the wheel have strength 0 too, so at the same moment they also come before the
        // strike and the note starts at its new pitch.
        return a.at != b.at ? a.at < b.at : (a.strength == 0) > (b.strength == 0);
    });
    return events;
}

// Renders up to each event, applies it, and goes on, so each change falls on its own sample.
// Events must be sorted by time; the sound is exactly `length` samples long.
Audio Orchestra::PlayEvents(const std::vector<Event>& events, size_t length) {
    Audio audio;
    audio.Resize(length);
    size_t now = 0;
    auto PlayUntil = [&](size_t end) {
        // Events at the same moment need no sound between them.
        if (end <= now) return;
        fluid_synth_write_float(synth.get(), int(end - now), audio.left.data() + now, 0, 1, audio.right.data() + now, 0,
                                1);
        now = end;
    };
    for (const Event& event : events) {
        PlayUntil(std::min(event.at, length));
        // A bend of 0 or more makes it a turn of the wheel, whatever key and strength say.
        if (event.bend >= 0)
            fluid_synth_pitch_bend(synth.get(), event.channel, event.bend);
        else if (event.strength > 0)
            fluid_synth_noteon(synth.get(), event.channel, event.key, event.strength);
        else
            fluid_synth_noteoff(synth.get(), event.channel, event.key);
    }
    PlayUntil(length);
    return audio;
}

Audio Orchestra::Play(const SoundRow& row) {
    {
        std::lock_guard lock(loading); // it puts away the instruments of the piece before
        fluid_synth_system_reset(synth.get());
    }
    fluid_synth_reverb_on(synth.get(), -1, row.reverb > 0);
    fluid_synth_set_reverb_group_level(synth.get(), -1, row.reverb);
    fluid_synth_set_reverb_group_roomsize(synth.get(), -1, 0.5);

    std::vector<Event> events = EventsOf(row);
    // Samples in one pass of the loop: 16 beats at tempo 120 are 8 seconds or 352800 samples. It
    // is 0 for a sound that doesn't loop.
    size_t lead = Samples(LeadOf(row)), round = Samples(row.loop * SecondsPerBeat(row));
    // The events are sorted, so the last one tells when the last key is let go. A loop lasts its
    // full round even if its notes end sooner.
    size_t end = std::max(lead + round, events.empty() ? 0 : events.back().at);
    Audio audio = PlayEvents(events, end + Samples(Tail));
    // `at` is in seconds after the first beat, not in beats. The noises are mixed in after the
    // synthesiser and so get none of its reverb.
    for (const Noise& noise : row.noises) Blow(noise, lead + Samples(noise.at), audio);
    // Before the loop is closed: the filter starts from 0, and run over the closed loop it would
    // leave a step at the seam.
    Soften(audio, row.soften);
    if (round > 0) CloseLoop(audio, lead, round);
    return audio;
}

} // namespace bake

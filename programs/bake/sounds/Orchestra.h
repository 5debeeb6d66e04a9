#pragma once

#include <fluidsynth.h>
#include <map>
#include <memory>
#include <string>

#include "Audio.h"
#include "SoundRow.h"

namespace bake {

// Plays rows: FluidSynth's instruments, and our own noises on top.
class Orchestra {
public:
    explicit Orchestra(const std::string& soundfont);
    ~Orchestra();

    Audio Play(const SoundRow& row);

private:
    struct Instrument {
        int bank = 0;
        int number = 0;
    };
    struct Event {
        size_t at = 0;
        int channel = 0;
        int key = 0;
        int strength = 0; // 0 lets the key go
        int bend = -1;    // where the pitch wheel goes, if it is no key
    };

    void Choose(int channel, const Track& track);
    std::vector<Event> EventsOf(const SoundRow& row);
    Audio PlayEvents(const std::vector<Event>& events, size_t length);

    std::unique_ptr<fluid_settings_t, decltype(&delete_fluid_settings)> settings;
    std::unique_ptr<fluid_synth_t, decltype(&delete_fluid_synth)> synth;
    int font = 0;
    std::map<std::string, Instrument> instruments;
};

} // namespace bake

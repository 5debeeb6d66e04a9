#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/fields/Values.h"

namespace bake {

// One instrument's part. How notes are written is told in content/sounds/README.md.
struct Track {
    std::string instrument;
    std::string notes;
    float start = 0; // beats before its first note; below 0 for an instrument that speaks late
    float ring = 0;  // beats that every note sounds on, or until its key is struck again
    float volume = 1;
    float pan = 0;       // -1 left, 1 right
    float slideFrom = 0; // semitones, gliding ...
    float slideTo = 0;   // ... to here ...
    float slideTime = 0; // ... in this many beats

    template <class Visitor> static void Fields(Visitor& v) {
        v("instrument", &Track::instrument);
        v("notes", &Track::notes);
        v("start", &Track::start);
        v("ring", &Track::ring);
        v("volume", &Track::volume);
        v("pan", &Track::pan);
        v("slideFrom", &Track::slideFrom);
        v("slideTo", &Track::slideTo);
        v("slideTime", &Track::slideTime);
    }
};

// A breath of noise: wind, a whoosh, a crunch, steam.
struct Noise {
    float at = 0; // seconds
    float length = 0.2f;
    float from = 800; // the pitch of the noise glides between these, in hertz
    float to = 800;
    float width = 1;   // 0.2 whistles, 3 hisses
    float rise = 0.1f; // the part of its length in which it swells
    float volume = 1;
    float pan = 0;

    template <class Visitor> static void Fields(Visitor& v) {
        v("at", &Noise::at);
        v("length", &Noise::length);
        v("from", &Noise::from);
        v("to", &Noise::to);
        v("width", &Noise::width);
        v("rise", &Noise::rise);
        v("volume", &Noise::volume);
        v("pan", &Noise::pan);
    }
};

// One sound or piece of music as its composer wrote it, in content/sounds/*.json.
struct SoundRow {
    std::string name;
    float volume = 1;    // against all other sounds, which are made equally loud
    float tempo = 60;    // beats a minute: at 60 a beat is a second
    float transpose = 0; // semitones, for all tracks but the drums
    float reverb = 0.25f;
    float soften = 9000; // hertz above which it gets dull
    float fade = 0.5f;   // seconds at the end
    float loop = 0;      // beats after which it starts again without a gap; 0 plays once
    bool music = false;
    std::map<std::string, std::string> patterns;
    std::vector<Track> tracks;
    std::vector<Noise> noises;

    template <class Visitor> static void Fields(Visitor& v) {
        v("name", &SoundRow::name);
        v("volume", &SoundRow::volume);
        v("tempo", &SoundRow::tempo);
        v("transpose", &SoundRow::transpose);
        v("reverb", &SoundRow::reverb);
        v("soften", &SoundRow::soften);
        v("fade", &SoundRow::fade);
        v("loop", &SoundRow::loop);
        v("music", &SoundRow::music);
        v("patterns", &SoundRow::patterns);
        v("tracks", &SoundRow::tracks);
        v("noises", &SoundRow::noises);
    }
};

} // namespace bake

#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace bake {

struct Note {
    float start = 0; // beats
    float length = 1;
    int key = 60; // as MIDI counts; 60 is C4
    int strength = 90;
};

struct Score {
    std::vector<Note> notes;
    float length = 0; // beats
};

// Reads notes as they are written in content/sounds: "C5*0.5 E5 G5+C6!110 - (tune+5)".
// Throws std::runtime_error with the word that it can't read.
Score ReadScore(std::string_view notes, const std::map<std::string, std::string>& patterns);

} // namespace bake

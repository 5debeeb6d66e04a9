#pragma once

#include <cstdint>

namespace engine {

// The game's time in seconds since the world began. It is only moved by the world's step, never read from the machine,
// so a test can play minutes of a level in milliseconds.
struct Clock {
    static constexpr float FixedStep = 0.02f;
    static constexpr float LongestFrame = 0.1f;

    double now = 0;
    float delta = 0; // of this frame, scaled
    float scale = 1;
    uint64_t frame = 0;
    float sinceFixedStep = 0; // what moves in fixed steps is drawn this far on its way to the next
};

} // namespace engine

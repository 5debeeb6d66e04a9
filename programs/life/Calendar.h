#pragma once

#include "engine/time/Clock.h"

namespace life {

// The time outside the game, which the game's rules go by. It runs with the clock of the game that is open, and jumps
// while none is.
class Calendar {
public:
    Calendar();
    ~Calendar();

    void Open(const engine::Clock& game) { open = &game; }
    void Close();

    void Wait(double hours) { now += hours * 3600; }
    // Until the morning after so many nights.
    void Sleep(int nights);

    int Day() const; // of the life; the first is 1

private:
    double Now() const { return now + (open ? open->now : 0); }

    double now; // in seconds since 1970, without the time of the game that is open
    const engine::Clock* open = nullptr;
};

} // namespace life

#pragma once

#include <functional>
#include <string>
#include <vector>

#include "PlayLevel.h"

namespace game {

// The games of one level.
struct LevelRun {
    std::string name;
    GameFieldSaveData level;
    int moves = 0; // what the table gives
    uint64_t firstSeed = 1;
    int games = 0; // of each player

    std::vector<Played> played;
    double seconds = 0;
    std::string failure; // a crash, or a game that went on for ever
};

// Plays each level in a process of its own, as many at a time as there are `jobs`: a world needs a process for itself,
// and a level that breaks the game takes nobody along. `done` hears of each one as it ends.
void PlayAll(std::vector<LevelRun>& runs, int jobs, const std::function<void(LevelRun&)>& done);

} // namespace game

#pragma once

#include "Workers.h"
#include "playerdata/apicore/files/MovesData.h"

namespace game {

// What the games of a level say about it.
class Report {
public:
    explicit Report(const LevelRun& run);

    // The moves with which the wished part of the players wins: nearly all on an easy level, fewer than half on a hard
    // one. Coin levels have those of their file.
    int FairMoves() const;
    int TypicalScore() const; // of those who win

    static void PrintHeader();
    // False when something went wrong that no level may do.
    bool Print(int moves) const;

private:
    const LevelRun& run;
    std::vector<Played> won; // the quickest first
    bool coinLevel = false;
};

} // namespace game

#pragma once

#include "Plan.h"
#include "Workers.h"

namespace game {

// What the games of a level say about it, beside what its designers wished.
class Report {
public:
    Report(const LevelRun& run, const Wished& wished);

    // The moves with which the wished part of the good players wins. Coin levels have those of the table.
    int FairMoves() const;
    int TypicalScore() const; // of the good players who win

    static void PrintHeader();
    // False when something went wrong that no level may do.
    bool Print(int moves) const;

private:
    // The games that a player won, the quickest first.
    struct Wins {
        size_t games = 0;
        std::vector<Played> won;
        std::optional<float> wished;

        float Part(int moves) const;
        void Print(int moves) const;
    };
    Wins WinsOf(Player::Skill skill, std::optional<float> wished) const;
    bool PrintFailures() const;

    const LevelRun& run;
    Wins goodPlayer;
    Wins beginner;
    bool coinLevel = false;
};

} // namespace game

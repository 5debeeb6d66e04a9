#pragma once

#include <string>

namespace game {

// What the player does in the level being played: moves, boosters, bonuses made, chips destroyed. Analytics and a few
// screens read it; nothing of it is stored. It outlives the level, so that result screens still find it.
struct GameCounters {
    int buyHammer = 0; // bought boosters of every kind but Hand
    int buyHand = 0;
    int startingStep = 0; // moves the level began with
    int step = 0;
    int buyExtra = 0; // continues
    int noMoreMoves = 0;
    int useHammer = 0;
    int useHand = 0;
    int useHorizontalLine = 0;
    int useVerticalLine = 0;
    int useBooster1 = 0; // 1 when start bonus 1 came out of the player's stock
    int useBooster2 = 0;
    int useBooster3 = 0;
    int matchHorizontal = 0;
    int matchVertical = 0;
    int match5 = 0; // bombs, then big and mega ones
    int match6 = 0;
    int match7 = 0;
    int chipBlue = 0;
    int chipGreen = 0;
    int chipRed = 0;
    int chipViolet = 0;
    int chipYellow = 0;
    int chipOrange = 0;
    int tryCount = 0; // level starts since the map was last shown
    int startTime = 0;

    // When a level's board is set up. Times are seconds of play since the game started.
    void ResetStartLevelCounters(int movesLeft, float playTime);
    // When the map is shown.
    void ResetCounters(int movesLeft, float playTime);

    // One line a counter.
    std::string ToString() const;
};

} // namespace game

/*
 * Resets the counters at two depths and prints them as text. The reset for a level start clears
 * everything but the tries, and the reset for the map clears the tries too and then runs the first
 * one. Neither counts a try itself; that is left to whoever starts a level.
 */
#include "playerdata/GameCounters.h"

namespace game {

void GameCounters::ResetStartLevelCounters(int movesLeft, float playTime) {
    *this = {.startingStep = movesLeft, .tryCount = tryCount, .startTime = static_cast<int>(playTime)};
}

void GameCounters::ResetCounters(int movesLeft, float playTime) {
    // The zero lasts because the call below carries tryCount over unchanged.
    tryCount = 0;
    ResetStartLevelCounters(movesLeft, playTime);
}

std::string GameCounters::ToString() const {
    // Pairs each label with a pointer to its field. A new counter stays out of the text until it
    // gets a row here, and some labels differ from the field names, such as "try" for tryCount.
    static constexpr std::pair<const char*, int GameCounters::*> lines[] = {
        {"buyHammer", &GameCounters::buyHammer},
        {"buyHand", &GameCounters::buyHand},
        {"startingStep", &GameCounters::startingStep},
        {"step", &GameCounters::step},
        {"buyExtra", &GameCounters::buyExtra},
        {"noMoreMoves", &GameCounters::noMoreMoves},
        {"useHammer", &GameCounters::useHammer},
        {"useHand", &GameCounters::useHand},
        {"useHorizontalLine", &GameCounters::useHorizontalLine},
        {"useVerticalLine", &GameCounters::useVerticalLine},
        {"useBooster_1", &GameCounters::useBooster1},
        {"useBooster_2", &GameCounters::useBooster2},
        {"useBooster_3", &GameCounters::useBooster3},
        {"matchHorizontal", &GameCounters::matchHorizontal},
        {"matchVertical", &GameCounters::matchVertical},
        {"match5", &GameCounters::match5},
        {"match6", &GameCounters::match6},
        {"match7", &GameCounters::match7},
        {"chipBlue", &GameCounters::chipBlue},
        {"chipGreen", &GameCounters::chipGreen},
        {"chipRed", &GameCounters::chipRed},
        {"chipViolet", &GameCounters::chipViolet},
        {"chipYellow", &GameCounters::chipYellow},
        {"chipOrange", &GameCounters::chipOrange},
        {"try", &GameCounters::tryCount},
        {"start time", &GameCounters::startTime},
    };
    std::string text;
    for (auto [label, counter] : lines) {
        // The break goes before each line but the first, so the text does not end with one.
        if (!text.empty()) text += '\n';
        text += std::string(label) + ": " + std::to_string(this->*counter);
    }
    return text;
}

} // namespace game

#pragma once

#include "board/model/GameItem.h"
#include "engine/Signal.h"

namespace game {

// The score of a level. Each way to earn some says how much it was worth, for whoever shows that.
class ScoreCounter {
public:
    // The new score and the one before.
    engine::Signal<int, int> scoreChange;

    int CurrentScore() const { return currentScore; }
    void SetCurrentScore(int score);

    // Only chips are worth something.
    int CountPieceDestroy(GameItem gameItem);
    int CountBonusDestroy();
    int CountBonusComboDestroy();

    // What was left on the board, and the moves, when the player skips the final blast.
    int CountFinalBlastBonuses(GameItem gameItem, int count);
    int CountFinalBlastMoves(int count);

private:
    int Add(int points);

    int currentScore = 0;
};

} // namespace game

/*
 * Keeps a level's running score and turns events into points: each Count method works out a worth
 * from the fixed values below, hands it to Add and returns it to the caller.
 */
#include "board/progress/ScoreCounter.h"

#include <utility>

namespace game {

static constexpr int pieceDestroyBonus = 50;
static constexpr int bonusDestroyBonus = 200;
static constexpr int bonusComboDestroyBonus = 500;
static constexpr int finalBlastMoveBonus = 800;

static int FinalBlastBonus(GameItem gameItem) {
    switch (gameItem) {
        case GameItem::Airplane:
            return 400;
        case GameItem::LineHorizontal:
        case GameItem::LineVertical:
            return 600;
        case GameItem::Bomb:
            return 1000;
        case GameItem::ColorBomb:
            return 1300;
        default:
            return 0;
    }
}

void ScoreCounter::SetCurrentScore(int score) {
    // Stored before the signal goes out, so a listener that asks CurrentScore gets the new value
    // too.
    int before = std::exchange(currentScore, score);
    scoreChange(score, before);
}

int ScoreCounter::Add(int points) {
    // Where nothing is earned, no signal is sent.
    if (points) SetCurrentScore(currentScore + points);
    return points;
}

int ScoreCounter::CountPieceDestroy(GameItem gameItem) {
    return Add(gameItem == GameItem::ColorChip ? pieceDestroyBonus : 0);
}
int ScoreCounter::CountBonusDestroy() { return Add(bonusDestroyBonus); }
int ScoreCounter::CountBonusComboDestroy() { return Add(bonusComboDestroyBonus); }

int ScoreCounter::CountFinalBlastBonuses(GameItem gameItem, int count) {
    // Three bombs give 3 * 1000 = 3000; a kind without a case of its own gives 0.
    return Add(count * FinalBlastBonus(gameItem));
}
int ScoreCounter::CountFinalBlastMoves(int count) { return Add(count * finalBlastMoveBonus); }

} // namespace game

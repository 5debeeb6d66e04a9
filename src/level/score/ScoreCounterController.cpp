#include "level/score/ScoreCounterController.h"

#include "level/score/ScoreCounterText.h"

namespace game {

static const engine::Register<ScoreCounterController> known;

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

void ScoreCounterController::SetCurrentScore(int score) {
    int before = std::exchange(currentScore, score);
    scoreChange(score, before);
}

void ScoreCounterController::CountPieceDestroy(GameItem gameItem, ItemColor itemColor, engine::Vec2 position,
                                               float delay) {
    if (gameItem != GameItem::ColorChip) return;
    SetCurrentScore(currentScore + pieceDestroyBonus);
    if (delay <= 0) return ShowNumber(pieceDestroyBonus, itemColor, position);
    After(delay, [this, itemColor, position] { ShowNumber(pieceDestroyBonus, itemColor, position); });
}

void ScoreCounterController::CountBonusDestroy(engine::Vec2 position) {
    SetCurrentScore(currentScore + bonusDestroyBonus);
    ShowNumber(bonusDestroyBonus, ItemColor::None, position);
}

void ScoreCounterController::CountBonusComboDestroy(engine::Vec2 position) {
    SetCurrentScore(currentScore + bonusComboDestroyBonus);
    ShowNumber(bonusComboDestroyBonus, ItemColor::None, position);
}

void ScoreCounterController::CountFinalBlastBonuses(GameItem gameItem, int count) {
    SetCurrentScore(currentScore + count * FinalBlastBonus(gameItem));
}

void ScoreCounterController::CountFinalBlastMoves(int count) {
    SetCurrentScore(currentScore + count * finalBlastMoveBonus);
}

void ScoreCounterController::ShowNumber(int amount, ItemColor itemColor, engine::Vec2 position) {
    engine::Object* made = numbers ? scoreCounterText.Make(GetWorld(), numbers.Get()) : nullptr;
    if (!made) return;
    made->SetPosition(position);
    made->Get<ScoreCounterText>()->Init(amount, itemColor);
}

} // namespace game

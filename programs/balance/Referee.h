#pragma once

#include <vector>

#include "board/GameField.h"

namespace game {

// Keeps the books of a level that is played without screens: its goals, moves and score, and which of its parts is in
// play. Pieces count at once instead of flying to a counter, and moves never run out: how many were needed is the
// question. Only a coin level ends with its moves.
class Referee : public engine::Component, public LevelContext {
public:
    void Begin(const GameFieldSaveData& level, int moves);

    GameField& Active() const { return *fields[current]; }
    bool Won() const { return won; }
    bool Stuck() const { return stuck; } // three reshuffles in a row found no move
    int Spent() const { return spent; }
    int Score() const { return score; }
    int Coins() const { return coins; }

    bool GameOver() const override { return won || stuck; }
    bool IsActive(const GameField& field) const override { return &field == &Active(); }
    bool FieldPartChangeInProcess() const override { return partIsDone; }
    bool FieldCalmWaitingForPartChange() const override { return partIsDone; }
    void CheckActiveFieldPartForGoals() override;
    void CheckActiveFieldPartForGoalsWithDelay() override { CheckActiveFieldPartForGoals(); }
    void ChangeFieldPart() override;

    bool ContainsGoal(GameItem kind, ItemColor color) const override;
    std::vector<GameItem> GetCurrentGoals() const override;
    std::vector<Goal> GetUnassembledGoals() const override;
    void UpdateGoal(GameItem kind, ItemColor color, int removedCount, float delay) override;
    bool BonusLevel() const override { return bonusLevel; }
    bool MovesOut() const override { return bonusLevel && spent >= moves; }
    void DecreaseMovesCount() override { ++spent; }

    void LevelComplete() override { won = true; }
    void LevelLose(bool) override { stuck = true; }

    void CountPieceDestroy(GameItem kind, ItemColor, engine::Vec2, float) override;
    void CountBonusDestroy(engine::Vec2) override { score += 200; }
    void CountBonusComboDestroy(engine::Vec2) override { score += 500; }

private:
    struct Wanted {
        Goal goal;
        int left = 0;
    };
    std::vector<Wanted> goals;
    std::vector<GameField*> fields;
    size_t current = 0;
    int moves = 0;
    int spent = 0;
    int score = 0;
    int coins = 0;
    bool bonusLevel = false;
    bool partIsDone = false;
    bool won = false;
    bool stuck = false;
};

} // namespace game

#pragma once

#include <vector>

#include "board/GameField.h"

namespace game {

// Leads through a level that is played without screens, and knows which of its parts is in play. Moves never run out:
// how many were needed is the question. Only a coin level ends with its moves.
class Referee : public engine::Component, public LevelContext {
public:
    void Begin(GameFieldSaveData level, int moves);
    void Update() { progress.Update(GetWorld().clock.delta); }

    GameField& Active() const { return *fields[current]; }

    bool IsActive(const GameField& field) const override { return &field == &Active(); }
    bool FieldPartChangeInProcess() const override { return partIsDone; }
    bool FieldCalmWaitingForPartChange() const override { return partIsDone; }
    void CheckActiveFieldPartForGoals() override;
    void CheckActiveFieldPartForGoalsWithDelay() override { CheckActiveFieldPartForGoals(); }
    void ChangeFieldPart() override;

private:
    std::vector<GameField*> fields;
    size_t current = 0;
    bool partIsDone = false;
};

} // namespace game

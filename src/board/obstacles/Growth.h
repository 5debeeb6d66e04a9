#pragma once

#include "board/FieldRule.h"

namespace game {

// What grows back while the player looks elsewhere. A move that breaks no jelly lets one jelly spread into a neighbour;
// a move that hits no bush puts all burning bushes out. A barrel of honey spills jelly all around it.
class Growth : public FieldRule {
public:
    explicit Growth(GameField& field) : FieldRule(field) {}

    // After the player's move has played out.
    void UpdateJelly();
    void UpdateBushes();

    void SpillHoney(CellData& cell, float delay);

    bool jellyDamageReceived = false;
    bool bushDamageReceived = false;

private:
    void IncreaseJelly();
    engine::Routine Spill(CellData& cell, float delay);
    void CreateHoney(CellData& cell);
};

} // namespace game

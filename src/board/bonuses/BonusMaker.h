#pragma once

#include "board/FieldRule.h"

namespace game {

// Draws the chips of a match together into one cell, where a bonus appears.
class BonusMaker : public FieldRule {
public:
    explicit BonusMaker(GameField& field) : FieldRule(field) {}

    void MakeBonus(const CellList& cells, CellData& bonusCell, GameItem bonus);

private:
    void Merge(ItemData& item, const CellData& bonusCell, bool squeeze);
};

} // namespace game

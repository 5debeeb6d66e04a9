#pragma once

#include <span>

#include "board/FieldRule.h"

namespace game {

// Carpet spreads from where it lies: a match that touches it lays it under all its chips, and a bonus that stands on it
// or crosses it carries it along.
class Carpets : public FieldRule {
public:
    explicit Carpets(GameField& field) : FieldRule(field) {}

    // The cells that a match takes.
    void HitCarpet(std::span<CellData* const> cells);
    // The bonus reaches the cell after `delay`.
    void CheckCarpetWithDelay(ItemData& bonus, CellData& cell, float delay, Side side = Side::None);
    // From now on the bonus lays carpet, starting from its own cell.
    void SetCarpetDataForBonus(ItemData& bonus);
    // The same for a bonus that a line hits, as far as the line itself carries carpet.
    void SetDataForBonusByLineBonus(const CellData& lineCell, ItemData& damagedBonus);
    void ActivateCarpetLine(CellData& bonusCell, bool horizontal, bool activateOnCarpet);
    void CheckDishForCarpet(ItemData& dish, std::span<CellData* const> dishCells);
    void CheckCarpetsBigLines(CellData& bonusCell);

private:
    void CheckCarpet(ItemData& bonus, CellData& cell, Side side);
    void CreateCarpet(CellData& cell, Side side);
};

} // namespace game

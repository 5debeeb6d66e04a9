/*
 * Lays carpet as new Carpet items, each linked from its cell and counted towards the level goal.
 * Matches, dishes and big lines cover a set of cells at once; a straight line goes cell by cell
 * through CheckCarpetWithDelay. Between cells a bonus remembers its activateOnCarpet flag and two
 * ranges, xCarpetIndexes and yCarpetIndexes, and a straight line leaves cells strictly inside them
 * bare. Its cells have to be checked from the bonus outwards, since the first carpet met on a side
 * fixes that end.
 */
#include "board/obstacles/Carpets.h"

#include <algorithm>

#include "board/GameField.h"
#include "board/bonuses/Lines.h"
#include "board/obstacles/ObstacleQueries.h"

namespace game {

using enum GameItem;

static constexpr KindSet StraightLines{LineHorizontal, LineVertical};

static bool LiesBetween(int value, const std::array<int, 2>& ends) { return value > ends[0] && value < ends[1]; }

void Carpets::HitCarpet(std::span<CellData* const> cells) {
    // Carpet in a blocked cell, or under an item that carpet can't pass, doesn't count as touched.
    bool touched = std::ranges::any_of(
        cells, [](const CellData* cell) { return cell->carpet && IsCellAvailableForCarpet(*cell); });
    if (!touched) return;
    for (CellData* cell : cells)
        if (!cell->carpet && IsCellAvailableForCarpet(*cell)) CreateCarpet(*cell, Side::None);
}

void Carpets::CreateCarpet(CellData& cell, Side side) {
    ItemData& carpet = Data().Make(Carpet, &cell);
    cell.carpet = &carpet;
    field.Show(carpet);
    ViewOf<CarpetView>(carpet).Spread(side);
    Level().progress.UpdateGoal(Carpet, ItemColor::None, 1, 0);
}

void Carpets::SetCarpetDataForBonus(ItemData& bonus) {
    if (bonus.activated || bonus.cellData->Blocked()) return;
    bonus.activateOnCarpet = true;
    // Equal ends leave nothing strictly between them: with {4, 4} neither 3 nor 5 is held back, so
    // the bonus lays carpet to both sides.
    bonus.xCarpetIndexes.fill(bonus.cellData->x);
    bonus.yCarpetIndexes.fill(bonus.cellData->y);
}

void Carpets::SetDataForBonusByLineBonus(const CellData& lineCell, ItemData& damagedBonus) {
    // Only a straight line can stay free here, when lineCell lies strictly inside one of its own
    // ranges.
    bool free = damagedBonus.Is(StraightLines) && (LiesBetween(lineCell.x, damagedBonus.xCarpetIndexes) ||
                                                   LiesBetween(lineCell.y, damagedBonus.yCarpetIndexes));
    if (!free) SetCarpetDataForBonus(damagedBonus);
}

void Carpets::CheckCarpetWithDelay(ItemData& bonus, CellData& cell, float delay, Side side) {
    if (!cell.exist) return;
    if (delay <= 0) return CheckCarpet(bonus, cell, side);
    // The bonus and the cell are captured by reference, so both must outlive the delay.
    After(delay, [this, &bonus, &cell, side] { CheckCarpet(bonus, cell, side); });
}

static bool IsOpen(const std::array<int, 2>& ends) {
    return ends[0] == ItemData::NoCarpetMet[0] || ends[1] == ItemData::NoCarpetMet[1];
}

// Along its line, carpet closes the end of the range on its own side: beyond it the line lays more, before it none.
static void CloseEnds(std::array<int, 2>& along, std::array<int, 2>& across, int carpet, int bonus, int lineAcross) {
    auto [before, after] = ItemData::NoCarpetMet;
    // A line at x 4 that meets carpet at 6 gets 6 as its right end: 5 stays bare and 7 is laid.
    // Carpet under the bonus itself meets both conditions and closes both ends.
    if (carpet <= bonus && along[0] == before) along[0] = carpet;
    if (carpet >= bonus && along[1] == after) along[1] = carpet;
    // Left open, the range across would hold back the line's own cells.
    across.fill(lineAcross);
}

void Carpets::CheckCarpet(ItemData& bonus, CellData& cell, Side side) {
    if (!cell.exist) return;
    bool open = IsOpen(bonus.xCarpetIndexes) || IsOpen(bonus.yCarpetIndexes);
    bool line = bonus.Is(StraightLines);
    if (line && open && cell.carpet && IsCellAvailableForCarpet(cell)) {
        bonus.activateOnCarpet = true;
        const CellData& own = *bonus.cellData;
        if (bonus.Is(LineHorizontal))
            CloseEnds(bonus.xCarpetIndexes, bonus.yCarpetIndexes, cell.x, own.x, cell.y);
        else
            CloseEnds(bonus.yCarpetIndexes, bonus.xCarpetIndexes, cell.y, own.y, cell.x);
    }
    if (!bonus.activateOnCarpet || cell.carpet || !IsCellAvailableForCarpet(cell)) return;
    bool before = line && (LiesBetween(cell.x, bonus.xCarpetIndexes) || LiesBetween(cell.y, bonus.yCarpetIndexes));
    if (!before) CreateCarpet(cell, side);
}

void Carpets::ActivateCarpetLine(CellData& bonusCell, bool horizontal, bool activateOnCarpet) {
    ItemData& line = Data().Make(horizontal ? LineHorizontal : LineVertical, &bonusCell);
    if (activateOnCarpet) SetCarpetDataForBonus(line);
    // The new line item carries the ranges for these checks. Farther cells get a longer delay,
    // which gives CheckCarpet its outward order.
    for (CellData* cell : GetLine(Data(), bonusCell, horizontal).cells) {
        float delay = Tuning().lineActivationDelay - 0.03f + Distance(bonusCell, *cell) * Tuning().lineRemoveDelay;
        CheckCarpetWithDelay(line, *cell, delay);
    }
}

void Carpets::CheckDishForCarpet(ItemData& dish, std::span<CellData* const> dishCells) {
    if (std::ranges::none_of(dishCells, [](const CellData* cell) { return cell->carpet; })) return;
    SetCarpetDataForBonus(dish);
    // Unlike HitCarpet, this doesn't ask IsCellAvailableForCarpet.
    for (CellData* cell : dishCells)
        if (!cell->carpet) CreateCarpet(*cell, Side::None);
}

void Carpets::CheckCarpetsBigLines(CellData& bonusCell) {
    for (auto [dx, dy] : {std::pair{0, 1}, {0, 0}, {0, -1}, {1, 0}, {-1, 0}}) {
        CellData* cell = Data().Neighbour(bonusCell, dx, dy);
        if (cell && cell->exist && !cell->carpet && IsCellAvailableForCarpet(*cell)) CreateCarpet(*cell, Side::None);
    }
}

} // namespace game

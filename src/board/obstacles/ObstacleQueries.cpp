/*
 * Answers questions about single cells and their neighbours without changing the board. The
 * availability checks reject a blocked cell first and then judge its item by kind, with small
 * differences in how they treat missing and killed items. The neighbour searches build on them,
 * walk the directions in Steps and accept that a neighbour may be null or not exist.
 */
#include "board/obstacles/ObstacleQueries.h"

#include <algorithm>

namespace game {

using enum GameItem;

// Snails crawl under these and moss grows under them.
static constexpr KindSet Passable = kinds::Where(
    [](const Kind& kind) { return kind.item == EmptyCell || (kind.slot == Slot::Item && !kind.obstacle); });

CellList GetHitCells(FieldData& fieldData, const CellData& cell) {
    CellList cells;
    for (auto [dx, dy] : Steps) {
        CellData* side = fieldData.Neighbour(cell, dx, dy);
        if (side && side->exist && !fieldData.GetWall(&cell, side)) cells.push_back(side);
    }
    return cells;
}

bool IsCellAvailableForSnail(const CellData& cell) {
    if (cell.Blocked()) return false;
    // A killed item still bars a snail until it has left the cell; IsCellAvailableForCarpet makes
    // no such difference.
    return !cell.itemData || (!cell.itemData->killed && (cell.Holds(Passable) || cell.Holds(Snail)));
}

bool IsCellAvailableForCarpet(const CellData& cell) {
    return !cell.Blocked() && (!cell.itemData || cell.Holds(Passable));
}

bool IsCellAvailableForJelly(const CellData& cell, bool isBarrelOfHoney) {
    constexpr KindSet coverable = kinds::Bonuses | KindSet{ColorChip, Flask};
    if (cell.Blocked()) return false;
    // A cell without an item takes honey but no jelly, which needs something to cover.
    if (!cell.itemData) return isBarrelOfHoney;
    if (isBarrelOfHoney && cell.Holds(EmptyCell)) return true;
    return (isBarrelOfHoney || !cell.itemData->killed) && cell.Holds(coverable);
}

JellyGrowth CellsAvailableForJellyGrowth(FieldData& fieldData, const CellData& cell, bool isBarrelOfHoney) {
    JellyGrowth growth;
    for (auto [dx, dy] : Steps) {
        CellData* side = fieldData.Neighbour(cell, dx, dy);
        bool open = side && side->exist && IsCellAvailableForJelly(*side, isBarrelOfHoney) &&
                    (isBarrelOfHoney || !fieldData.GetWall(&cell, side));
        // Open sides up and left only give "1001". Walls stop jelly but not honey.
        growth.code += open ? '1' : '0';
        if (open) growth.cells.push_back(side);
    }
    return growth;
}

bool IsMultiCellsItemOriginCell(FieldData& fieldData, const CellData& cell) {
    if (!cell.shutter && !cell.Holds(kinds::Large)) return false;
    CellSize size = SizeOf(cell.shutter ? *cell.shutter : *cell.itemData);
    CellList covered = fieldData.GetItemCells(cell);
    // A 2 by 2 item needs four covered cells, all with the same itemData as this one. A shutter,
    // where there is one, sets the size instead of the item.
    return static_cast<int>(covered.size()) == size.width * size.height &&
           std::ranges::all_of(covered, [&](CellData* other) { return other->itemData == cell.itemData; });
}

int GetBulbIndex(const CellData& cell) {
    const CellData& origin = *cell.itemData->cellData;
    // Lamps are numbered clockwise from the top left, and y grows downwards. With the origin at
    // (3, 5), cell (4, 5) has lamp 1 and cell (3, 6) has lamp 3. The cell must hold an item.
    bool right = cell.x > origin.x;
    return cell.y > origin.y ? (right ? 2 : 3) : (right ? 1 : 0);
}

bool IsBulbWhole(const CellData& cell) {
    const BulbData* bulbs = cell.Bulbs();
    return bulbs && bulbs->colors[GetBulbIndex(cell)] != ItemColor::None;
}

ItemData* GetBlockerDataForFlyBonus(const CellData* cell) {
    if (!cell) return nullptr;
    // The order of the checks is the order in which covers are struck: shutter, chain, ice, jelly,
    // snail, cloud, then the item. Covers whose lives are gone are passed over, so the strike goes
    // to the next one.
    if (cell->shutter && cell->shutter->lives > 0) return cell->shutter;
    for (ItemData* layer : {cell->chain, cell->ice, cell->jelly})
        if (layer && layer->IsLive()) return layer;
    if (cell->IsCellBlockedBySnail() && !cell->snail->willRemoved) return cell->snail;
    for (ItemData* layer : {cell->cloud, cell->itemData})
        if (layer && layer->IsLive()) return layer;
    return nullptr;
}

bool IsCompassEligibleForHit(const CellData& aroundCell, const CellData& destroyedCell) {
    // As y grows downwards, a compass at y 5 pointing up is hit from a destroyed cell at y 4. The
    // cell around must hold an item, since it is read unchecked.
    switch (aroundCell.itemData->arrowDirection) {
        case CompassArrowDirection::Up:
            return aroundCell.y > destroyedCell.y;
        case CompassArrowDirection::Right:
            return aroundCell.x < destroyedCell.x;
        case CompassArrowDirection::Down:
            return aroundCell.y < destroyedCell.y;
        case CompassArrowDirection::Left:
            return aroundCell.x > destroyedCell.x;
        default:
            return false;
    }
}

ItemData* GetTopGround(FieldData& fieldData, int x) {
    // The first match is the topmost only as long as cellsData lists each column from top to
    // bottom.
    for (CellData& cell : fieldData.cellsData)
        if (cell.x == x && cell.Holds(Ground)) return cell.itemData;
    return nullptr;
}

} // namespace game

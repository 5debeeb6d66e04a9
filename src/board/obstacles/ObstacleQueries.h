#pragma once

#include "board/model/FieldData.h"

// What obstacles and flying bonuses ask of the board before they act.
namespace game {

// The neighbours that a hit reaches: above, right, below, left, where no wall stands between.
CellList GetHitCells(FieldData& fieldData, const CellData& cell);

bool IsCellAvailableForSnail(const CellData& cell);
bool IsCellAvailableForCarpet(const CellData& cell);
// Jelly grows over live chips; honey flows over empty cells and dying chips too.
bool IsCellAvailableForJelly(const CellData& cell, bool isBarrelOfHoney);

// The open neighbours of a jelly or of a honey barrel. `code` has a 1 for each open side: up, right, down, left.
struct JellyGrowth {
    CellList cells;
    std::string code;
};
JellyGrowth CellsAvailableForJellyGrowth(FieldData& fieldData, const CellData& cell, bool isBarrelOfHoney);

// The top left cell of something that covers several.
bool IsMultiCellsItemOriginCell(FieldData& fieldData, const CellData& cell);

// The lamp of this cell's quarter of the box.
int GetBulbIndex(const CellData& cell);
bool IsBulbWhole(const CellData& cell);

// What a flying bonus strikes in a cell: the uppermost cover, else the item.
ItemData* GetBlockerDataForFlyBonus(const CellData* cell);

// A compass is hit from the side it points to.
bool IsCompassEligibleForHit(const CellData& aroundCell, const CellData& destroyedCell);

// The topmost ground of a column, or null.
ItemData* GetTopGround(FieldData& fieldData, int x);

} // namespace game

#pragma once

#include "board/model/FieldData.h"

// Where does a falling item go next? Straight down, through a portal, or aside into a cell that nothing can reach from
// above; items on both sides of such a cell take turns.
namespace game {

// The cell into which the item of `cell` can move now, or null.
CellData* NextCellAvailable(FieldData& fieldData, CellData& cell);

// The cell below when the item there is falling on, so that the item of `cell` will be carried along; else null.
CellData* NextCellWillFall(FieldData& fieldData, CellData& cell);

bool IsDiagonal(const CellData& from, const CellData& to);

// Notes in both cells that an item slid from one to the other, so that the next one comes from the other side.
void CountDiagonalFall(FieldData& fieldData, CellData& from, CellData& to);

// Puts an item into another cell, with the ice around it. Its picture is not moved.
void MoveItem(CellData& from, CellData& to);

// Fills the cell of a generator.
ItemData& TakeFromGenerator(FieldData& fieldData, CellData& cell);

// Lets everything fall to its end at once and fills the board from its generators.
void DropChips(FieldData& fieldData);

} // namespace game

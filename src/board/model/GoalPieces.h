#pragma once

#include "board/model/CellData.h"
#include "board/progress/Goal.h"

// Which pieces count for which goal. The level's counters, the search for targets and the end of a board part all ask
// here, so that what is counted is also aimed at.
namespace game {

// The counter that a piece belongs to: lines of all directions share one, idols of all shapes another, honey is jelly
// before it is spilled. Only chips are told apart by their colours.
Goal GoalKey(GameItem gameItem, ItemColor itemColor);

// A goal without a colour takes chips of all.
bool CountsFor(const ItemData& piece, const Goal& goal);
// The piece of a cell that counts, or null. Something large is found in each of its cells.
ItemData* PieceFor(const CellData& cell, const Goal& goal);
// Whether the goal can still get something here. Moss is wanted wherever there is none yet.
bool Serves(const CellData& cell, const Goal& goal);

// So many pieces has a cell of a level file.
int PiecesIn(const CellSaveData& cell, const Goal& goal);

} // namespace game

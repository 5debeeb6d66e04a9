#pragma once

#include "board/model/FieldData.h"

namespace game {

// What a line through a cell reaches: the whole row or column, but on each side not beyond the first cookie.
struct BlockedLine {
    CellList cells; // the cell itself, then to the left (or up), then to the right (or down)
    std::vector<WallData*> walls;
    CellData* firstBlock = nullptr; // the cookie that stops it left (or above), and the other one
    CellData* secondBlock = nullptr;
};

// Cookies do, unless something hides them.
bool StopsLine(const CellData& cell);
BlockedLine GetLine(FieldData& fieldData, CellData& cell, bool horizontal);

} // namespace game

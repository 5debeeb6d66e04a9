/*
 * Fills the bit rows of a shape from a pattern's numbers or from cells of a board; bit x of a row
 * stands for column x.
 */
#include "board/match/CombinationMatrix.h"

namespace game {

CombinationMatrix::CombinationMatrix(const std::vector<std::vector<int>>& lines)
    : rowCount(static_cast<int>(std::min<size_t>(lines.size(), MaxSide))),
      columnCount(lines.empty() ? 0 : static_cast<int>(std::min<size_t>(lines.front().size(), MaxSide))) {
    // Whatever isn't 1 leaves its bit clear, and so does the missing end of a short row. The row
    // 0, 1, 1 becomes 6.
    for (int y = 0; y < rowCount; ++y)
        for (int x = 0; x < columnCount; ++x)
            if (x < static_cast<int>(lines[y].size()) && lines[y][x] == 1) rows[y] |= 1u << x;
}

CombinationMatrix::CombinationMatrix(std::span<CellData* const> cells) {
    if (cells.empty()) return;
    int endX = startX = cells.front()->x;
    int endY = startY = cells.front()->y;
    for (const CellData* cell : cells) {
        startX = std::min(startX, cell->x);
        startY = std::min(startY, cell->y);
        endX = std::max(endX, cell->x);
        endY = std::max(endY, cell->y);
    }
    // Bits count from the left edge just found: cells from x 3 to 5 make three columns, and x 4
    // sets bit 1.
    columnCount = endX - startX + 1;
    rowCount = endY - startY + 1;
    for (const CellData* cell : cells) rows[cell->y - startY] |= 1u << (cell->x - startX);
}

} // namespace game

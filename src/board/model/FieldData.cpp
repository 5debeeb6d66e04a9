/*
 * Builds the grid, owns the walls and plaids on it, and finds groups of connected items of one
 * colour. FindAdjacent is the core: it spreads from a cell through its four neighbours and fills
 * the caller's marks and list. FindAdjacentCells runs it over the whole board with one set of
 * marks. Lists all over the board logic hold plain pointers to cells, so cellsData must keep the
 * size it gets in the constructor.
 */
#include "board/model/FieldData.h"

namespace game {

FieldData::FieldData(int fieldWidth, int fieldHeight, AvailableColors availableColors, uint64_t seed)
    : fieldWidth(fieldWidth),
      fieldHeight(fieldHeight),
      availableColors(std::move(availableColors)),
      cellsData(static_cast<size_t>(fieldWidth) * fieldHeight),
      random(seed) {
    for (int y = 0; y < fieldHeight; ++y) {
        for (int x = 0; x < fieldWidth; ++x) {
            int index = y * fieldWidth + x;
            CellData& cell = cellsData[index];
            cell.x = x;
            cell.y = y;
            cell.index = index;
            // Puts the middle cell at the origin. On a 9 by 9 board cell (0, 0) gets (-4, 4) and
            // cell (4, 4) gets (0, 0); with an even width of 8, x runs from -4 to 3.
            cell.position = {static_cast<float>(x - fieldWidth / 2), static_cast<float>(fieldHeight / 2 - y)};
        }
    }
}

WallData* FieldData::GetWall(const CellData* cell1, const CellData* cell2) const {
    // A missing cell means no wall, so the result of Neighbour can be passed in unchecked.
    if (!cell1 || !cell2) return nullptr;
    for (WallData* wall : wallsData)
        if (wall->IsBetween(*cell1, *cell2)) return wall;
    return nullptr;
}

ItemColor FieldData::GetRandomColor() {
    return availableColors.colors.empty() ? ItemColor::None : random.Pick(availableColors.colors).color;
}

CellList FieldData::GetItemCells(const CellData& itemCell) {
    // A shutter hides the item, so its size counts first.
    const ItemData* item = itemCell.shutter ? itemCell.shutter : itemCell.itemData;
    return GetCells(itemCell, item ? SizeOf(*item) : CellSize{});
}

CellList FieldData::GetCells(const CellData& corner, CellSize size) {
    CellList cells;
    for (int dx = 0; dx < size.width; ++dx)
        for (int dy = 0; dy < size.height; ++dy)
            if (CellData* cell = Neighbour(corner, dx, dy)) cells.push_back(cell);
    return cells;
}

WallData& FieldData::AddWall(const WallData& wall) {
    // The deque keeps its elements in place when it grows at the end, so the pointers in wallsData
    // stay good. A vector would move them. Plaids are kept the same way.
    WallData& added = walls.emplace_back(wall);
    wallsData.push_back(&added);
    return added;
}

PlaidData& FieldData::AddPlaid(const PlaidData& plaid) {
    PlaidData& added = plaids.emplace_back(plaid);
    plaidsData.push_back(&added);
    return added;
}

// Chips under chains and ice join a group; what is covered, or locked and a bonus, does not.
static bool CanMatch(const CellData* cell, bool ignoreJelly) {
    if (!cell || !cell->exist || !cell->itemData) return false;
    const ItemData& item = *cell->itemData;
    // A piece that is dying or going off can still stand in its cell but must not be matched
    // again.
    if (item.killed || item.activated) return false;
    if (item.IsBonus() && (item.activateOnMatchFind || cell->Blocked())) return false;
    return !cell->shutter && !cell->cloud && !cell->plaid && (!cell->jelly || ignoreJelly) &&
           !cell->IsCellBlockedBySnail();
}

ItemData* FieldData::FindAdjacent(CellData* cell, ItemColor color, CellMarks& checkedCells, CellList& matchedCells,
                                  bool waitForMatch, bool ignoreJelly) {
    if (pauseMatch || color == ItemColor::None || !CanMatch(cell, ignoreJelly)) return nullptr;
    ItemData& item = *cell->itemData;
    if (item.itemColor != color || checkedCells.Has(*cell)) return nullptr;
    if (!item.LongIdle()) {
        // The moving item is returned without being marked or listed. When nobody waits, one that
        // is calm though not long idle still joins.
        if (waitForMatch) return &item;
        if (!item.gravity.IsCalm()) return nullptr;
    }
    // The mark must be set before the neighbours are visited, or two cells would call each other
    // without end.
    checkedCells.Add(*cell);
    matchedCells.push_back(cell);

    ItemData* awaited = nullptr;
    for (auto [dx, dy] : {std::pair{0, -1}, {0, 1}, {-1, 0}, {1, 0}}) {
        ItemData* moving =
            FindAdjacent(Neighbour(*cell, dx, dy), color, checkedCells, matchedCells, waitForMatch, ignoreJelly);
        // The search goes on after a moving item is found, so the marks cover all that can be
        // reached; FindMatch relies on this to sort out its waiters. Of several moving items the
        // last one found is returned.
        if (moving) awaited = moving;
    }
    return awaited;
}

std::vector<CellList> FieldData::FindAdjacentCells(bool ignoreJelly) {
    std::vector<CellList> groups;
    CellMarks checkedCells;
    for (CellData& cell : cellsData) {
        if (cell.exist && cell.itemData && !cell.itemData->LongIdle()) continue;
        // Cells at rest, empty ones included, start their diagonal turns anew. Cells whose item
        // still moves were skipped above and keep theirs.
        cell.diagonalInFallWasStarted = false;
        cell.diagonalOutFallWasStarted = false;
        if (!cell.exist || !cell.itemData || checkedCells.Has(cell)) continue;
        CellList group;
        // The marks are shared by all searches of this call, so a group is reported once, from its
        // first cell in board order.
        FindAdjacent(&cell, cell.itemData->itemColor, checkedCells, group, false, ignoreJelly);
        if (group.size() >= 2) groups.push_back(std::move(group));
    }
    return groups;
}

std::string FieldData::ToString() const {
    std::string text = "Field:\n";
    for (const CellData& cell : cellsData) {
        text += cell.Holds(GameItem::ColorChip) ? std::to_string(static_cast<int>(cell.itemData->itemColor)) : "X";
        if (cell.x == fieldWidth - 1) text += '\n';
    }
    return text;
}

} // namespace game

/*
 * Walks outward from a cell along its row or column, first towards the lower coordinates and then
 * towards the higher ones, and gathers the cells and the walls between them until the field ends
 * or a blocker halts that side.
 */
#include "board/bonuses/Lines.h"

namespace game {

bool StopsLine(const CellData& cell) {
    return cell.exist && cell.Holds(GameItem::BlockerDynamic) && !cell.shutter && !cell.cloud && !cell.plaid;
}

BlockedLine GetLine(FieldData& fieldData, CellData& cell, bool horizontal) {
    BlockedLine line;
    line.cells.push_back(&cell);
    int length = horizontal ? fieldData.fieldWidth : fieldData.fieldHeight;
    int start = horizontal ? cell.x : cell.y;
    for (int direction : {-1, 1}) {
        auto step = [&](const CellData& from) {
            return fieldData.Neighbour(from, horizontal ? direction : 0, horizontal ? 0 : direction);
        };
        auto addWall = [&](const CellData& from) {
            if (WallData* wall = fieldData.GetWall(&from, step(from))) line.walls.push_back(wall);
        };
        addWall(cell);
        CellData* next = step(cell);
        for (int place = start + direction; next && place >= 0 && place < length; place += direction) {
            line.cells.push_back(next);
            // The blocker is in the list already, so the line reaches it too; the wall behind it
            // is left out, because the walk ends before asking for it.
            if (StopsLine(*next)) {
                (direction < 0 ? line.firstBlock : line.secondBlock) = next;
                break;
            }
            addWall(*next);
            next = step(*next);
        }
    }
    return line;
}

} // namespace game

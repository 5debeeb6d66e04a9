/*
 * Decides where an item falls next and carries out the move. NextCellAvailable tries the cell
 * below, then a portal, then the two lower diagonals, and leaves a diagonal cell alone when
 * something may still reach it from above. Cells remember their last slides in and out, so that
 * sides take turns; CountDiagonalFall writes this memory, and RightSideFirst and MustGiveWay read
 * it. DropChips repeats these moves, feeding from the generators, until the board stands still.
 */
#include "board/gravity/DropRules.h"

#include <utility>

namespace game {

namespace {

bool Exists(const CellData* cell) { return cell && cell->exist; }

bool IsOpen(const CellData* cell) {
    return Exists(cell) && !cell->itemData && !cell->shutter && !cell->jelly && !cell->IsCellBlockedBySnail();
}

// Ice travels with its item, and a cell holds one ice only.
bool HasRoom(const CellData& from, const CellData* to) { return IsOpen(to) && !(from.ice && to->ice); }

// An item is about to come out of a portal into this cell.
bool ChipFromTeleportWillDropped(FieldData& fieldData, CellData& cell) {
    if (!cell.portalOut || cell.IsClosed() || cell.UnderChain()) return false;
    CellData* entrance = fieldData.GetCellByCoords(*cell.portalOut);
    if (!entrance || fieldData.GetBottomWall(*entrance)) return false;
    // Climbs the column over the entrance to the nearest item, which would come through next; a
    // chain, a closed cell or a wall on the way means that nothing will.
    for (CellData* above = entrance; above && !above->IsClosed(); above = fieldData.Neighbour(*above, 0, -1)) {
        if (above->UnderChain() || fieldData.GetTopWall(*above)) return false;
        if (above->itemData) return true;
    }
    return false;
}

// Walls leave a way from the cell to the one below its neighbour: down and across, or across and down.
bool CanFallThrowWall(FieldData& fieldData, CellData& cell, int side) {
    CellData* below = fieldData.Neighbour(cell, 0, 1);
    CellData* beside = fieldData.Neighbour(cell, side, 0);
    CellData* target = fieldData.Neighbour(cell, side, 1);
    // Both cells of this way are passed edge by edge, so a wall on either edge closes it. The
    // other way, across first, needs the edges beside the cell and above the target free.
    bool downAndAcross = !fieldData.GetWall(&cell, below) && !fieldData.GetWall(below, target);
    if (fieldData.GetWall(&cell, beside)) return downAndAcross;
    return downAndAcross || !fieldData.GetWall(beside, target);
}

// The item on the far side of `target`, when it waits to slide into it too.
CellData* FindCompetitor(FieldData& fieldData, CellData& from, int side) {
    // Two columns over and in the same row: from column 3 to the right the target is in column 4,
    // and the rival stands in column 5.
    CellData* competitor = fieldData.Neighbour(from, side * 2, 0);
    if (!Exists(competitor) || !competitor->itemData || competitor->UnderChain() || competitor->IsClosed())
        return nullptr;
    CellData* below = fieldData.Neighbour(*competitor, 0, 1);
    // An item that can still fall straight down is no rival, because it has no need of the
    // diagonal cell.
    return !Exists(below) || below->itemData ? competitor : nullptr;
}

bool MustGiveWay(FieldData& fieldData, CellData& from, CellData& target, int side) {
    // The flag says that the last item slid in from the right. One that moves right comes from the
    // left, so it goes ahead if the flag is true; if it is false, its own side had the last turn
    // and it lets a waiting rival pass.
    if (!target.diagonalInFallWasStarted || target.lastDiagonalInFallRight == (side > 0)) return false;
    CellData* competitor = FindCompetitor(fieldData, from, side);
    return competitor && CanFallThrowWall(fieldData, *competitor, -side);
}

bool GeneratesFreely(FieldData& fieldData, const CellData& cell) {
    return cell.generator && !fieldData.GetTopWall(cell);
}

bool SideCellAvailable(FieldData& fieldData, CellData& from, int side) {
    CellData* target = fieldData.Neighbour(from, side, 1);
    if (!HasRoom(from, target) || target->generator || target->plaid) return false;
    if (ChipFromTeleportWillDropped(fieldData, *target) || !CanFallThrowWall(fieldData, from, side)) return false;

    // What stands above may be on its way down: then the cell is not ours.
    bool available = false;
    // Climbs from the cell beside the item. Two empty cells and then a closed one leave the target
    // to us; a free item or a generator in the closed one's place would drop into it, so we wait.
    for (CellData* above = fieldData.Neighbour(*target, 0, -1); above; above = fieldData.Neighbour(*above, 0, -1)) {
        bool bottomWall = fieldData.GetBottomWall(*above);
        if (!bottomWall && ChipFromTeleportWillDropped(fieldData, *above)) return false;
        // A killed blocker is about to go, so it neither shields the target nor counts as an item
        // that falls; the search looks past it.
        if (above->Holds(kinds::StaticBlockers) && above->itemData->killed) continue;

        bool shields = above->IsClosed() || bottomWall || above->UnderChain();
        // The shield's own item is going away, and what it held back may then come down, so the
        // slide waits.
        if (shields && above->itemData && above->itemData->willRemoved) return false;
        bool generates = GeneratesFreely(fieldData, *above);
        // An empty cell alone only makes the target possible, as something may yet turn up higher;
        // the verdict stands if the climb reaches the top without finding it.
        if ((shields || !above->itemData) && !generates) {
            if (MustGiveWay(fieldData, from, *target, side)) return false;
            available = true;
        }
        if (shields) return true;
        if (above->itemData || generates) return false;
    }
    return available;
}

bool RightSideFirst(FieldData& fieldData, CellData& cell) {
    if (cell.diagonalOutFallWasStarted) return !cell.lastDiagonalOutFallRight;
    // Rather towards the side where the row has a hole, into the space under it.
    bool leftClosed = !Exists(fieldData.Neighbour(cell, -1, 0));
    bool rightClosed = !Exists(fieldData.Neighbour(cell, 1, 0));
    bool right = fieldData.random.Value() >= 0.5f;
    // With a hole on the left only this gives false, with one on the right only true; with holes
    // on both sides or none the random draw decides.
    return leftClosed ? rightClosed && right : rightClosed || right;
}

} // namespace

ItemData& TakeFromGenerator(FieldData& fieldData, CellData& cell) {
    Generator::Item made = cell.generator->CreateItem(fieldData.random);
    ItemData& item = fieldData.Make(made.gameItem, &cell);
    item.itemColor = made.color;
    // The item remembers where it came from; the cell must be empty beforehand, since its item is
    // simply overwritten.
    item.generatorCell = &cell;
    cell.itemData = &item;
    fieldData.Add(item);
    return item;
}

CellData* NextCellAvailable(FieldData& fieldData, CellData& cell) {
    if (cell.UnderChain()) return nullptr;
    CellData* below = fieldData.Neighbour(cell, 0, 1);
    // A placeholder will make way or become an item, so the one above waits instead of sliding off
    // to a side.
    if (below && below->itemData && below->itemData->placeholder) return nullptr;

    if (HasRoom(cell, below) && !below->plaid && !fieldData.GetWall(&cell, below)) return below;
    // The portal is tried only when the cell below can't take the item, and a wall under the
    // entrance closes it as well.
    if (cell.portalIn && !fieldData.GetWall(&cell, below)) {
        CellData* exit = fieldData.GetCellByCoords(*cell.portalIn);
        if (HasRoom(cell, exit)) return exit;
    }

    // Most items rest among others: the dice are thrown only when there is a side to choose.
    if (!IsOpen(fieldData.Neighbour(cell, -1, 1)) && !IsOpen(fieldData.Neighbour(cell, 1, 1))) return nullptr;
    int first = RightSideFirst(fieldData, cell) ? 1 : -1;
    // If the preferred side is refused, the other one still gets its chance.
    for (int side : {first, -first})
        if (SideCellAvailable(fieldData, cell, side)) return fieldData.Neighbour(cell, side, 1);
    return nullptr;
}

CellData* NextCellWillFall(FieldData& fieldData, CellData& cell) {
    CellData* below = fieldData.Neighbour(cell, 0, 1);
    if (!below || cell.UnderChain() || (cell.itemData && cell.itemData->willRemoved)) return nullptr;
    if (below->IsClosed() || below->shutter || below->jelly || below->plaid || below->IsCellBlockedBySnail())
        return nullptr;
    if (fieldData.GetWall(&cell, below)) return nullptr;
    const ItemData* item = below->itemData;
    if (!item) return HasRoom(cell, below) ? below : nullptr;
    // The cell below may be taken if its own item is falling on. In a stack of three falling items
    // the question is passed down, and the answer is yes for all if the lowest has room. Unlike
    // NextCellAvailable, this can therefore return an occupied cell, and it looks straight down
    // only.
    bool fallsOn = !item->placeholder && !item->willRemoved && item->gravity.IsFall();
    return fallsOn && NextCellWillFall(fieldData, *below) ? below : nullptr;
}

bool IsDiagonal(const CellData& from, const CellData& to) { return to.y == from.y + 1 && std::abs(to.x - from.x) == 1; }

void CountDiagonalFall(FieldData& fieldData, CellData& from, CellData& to) {
    bool right = to.x > from.x;
    // The first slide stores its direction; from then on the flag flips with each slide, whichever
    // side was taken, so the preferred side alternates.
    from.lastDiagonalOutFallRight = from.diagonalOutFallWasStarted ? !from.lastDiagonalOutFallRight : right;
    from.diagonalOutFallWasStarted = true;
    // Turns at the target matter only while a rival waits on its far side; without one the memory
    // stays as it was.
    if (FindCompetitor(fieldData, from, right ? 1 : -1)) {
        to.diagonalInFallWasStarted = true;
        to.lastDiagonalInFallRight = !right;
    }
}

void MoveItem(CellData& from, CellData& to) {
    ItemData* item = std::exchange(from.itemData, nullptr);
    to.itemData = item;
    item->cellData = &to;
    if (!from.ice) return;
    // HasRoom lets iced items only into cells without ice, so nothing is overwritten. The back
    // pointers of item and ice have to follow, since others find their cell through them.
    to.ice = std::exchange(from.ice, nullptr);
    to.ice->cellData = &to;
}

void DropChips(FieldData& fieldData) {
    // A portal that leads back up over its own entrance would go on for ever.
    size_t passesLeft = fieldData.cellsData.size() * 4;
    bool moved = true;
    while (moved && passesLeft-- > 0) {
        moved = false;
        for (CellData& cell : fieldData.cellsData) {
            if (!cell.itemData) {
                // An empty cell is filled only by its own open generator. The new item can move on
                // in the same pass, and the next pass then makes another.
                if (!cell.generator || fieldData.GetTopWall(cell) || cell.plaid || cell.shutter || cell.jelly) continue;
                TakeFromGenerator(fieldData, cell);
                moved = true;
            }
            if (cell.Holds(kinds::Immovable)) continue;
            CellData* next = NextCellAvailable(fieldData, cell);
            if (!next) continue;
            if (IsDiagonal(cell, *next)) CountDiagonalFall(fieldData, cell, *next);
            MoveItem(cell, *next);
            // An item that enters a cell with a portal exit counts as coming from there, no longer
            // from its generator.
            if (next->portalOut) next->itemData->generatorCell = next;
            moved = true;
        }
    }
}

} // namespace game

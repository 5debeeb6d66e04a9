/*
 * Finds what is worth hitting by filtering the field's records into lists and letting
 * fieldData.random pick from them. The searches share flowerGroups: a plate under a flower, or a
 * flower met on an artefact's way, adds its group, and from then on flowers of other groups are
 * refused. So the order of calls matters, and the groups stay until ResetFlowerGroups. The snail
 * search, the artefact walk and the survey leave out the cells in ignoredCells, while
 * GetRandomItemData goes by the marks passed to it.
 */
#include "board/targets/TargetSearch.h"

#include <algorithm>

#include "board/model/GoalPieces.h"
#include "board/obstacles/ObstacleQueries.h"

namespace game {

using enum GameItem;

namespace {

template <class T> bool Contains(const std::vector<T>& list, const T& value) {
    return std::ranges::find(list, value) != list.end();
}

bool IsLive(const ItemData* item) { return item && item->IsLive(); }

bool HasLives(const ItemData* layer) { return layer && layer->lives > 0; }

} // namespace

bool TakesStrike(const ItemData& piece, const CellData& cell) {
    switch (piece.gameItem) {
        case Flower:
            return piece.lives >= 2;
        case Stone:
            return piece.lives >= 2 || !piece.damageReceived;
        case Column:
            // The cells that a column covers share one record, so just the cell that the record
            // names as its own passes, whatever the lives.
            return piece.cellData == &cell;
        default:
            return piece.lives > 0;
    }
}

// The left side lets other items and an empty cell pass, so itemData is read only where a flower
// or column stands.
bool OpensGround(const CellData& cell) { return !cell.Holds({Flower, Column}) || TakesStrike(*cell.itemData, cell); }

bool CanStrikeSnail(const CellData& cell) {
    const SnailData* snail = cell.IsCellBlockedBySnail() ? cell.snail : nullptr;
    return snail && !snail->damageReceived && !snail->moving && !snail->nextCellBlocked && !snail->willRemoved;
}

bool IsClosedForArtefact(const CellData& cell) {
    return cell.Blocked() || cell.Holds(kinds::StaticBlockers | KindSet{Ground});
}

CellData& GetRandomExistedCell(FieldData& fieldData, CellData& ignoredCell) {
    CellList cells;
    for (CellData& cell : fieldData.cellsData)
        if (cell.exist && !cell.plaid && &cell != &ignoredCell) cells.push_back(&cell);
    return cells.empty() ? ignoredCell : *fieldData.random.Pick(cells);
}

// --- mushrooms in the way

void TargetSearch::AddFlowerGroup(const ItemData& flower) {
    if (flower.Is(Flower) && !Contains(flowerGroups, flower.groupId)) flowerGroups.push_back(flower.groupId);
}

bool TargetSearch::WantsFlower(const ItemData& flower) const {
    // While no group is noted, a flower with 2 lives qualifies whatever its group; with just group
    // 3 noted, one of group 5 doesn't.
    return flower.lives >= 2 && (flowerGroups.empty() || Contains(flowerGroups, flower.groupId));
}

// --- pieces of goals

ItemData* TargetSearch::GetRandomItemData(Goal goal, const CellMarks& ignored) {
    std::vector<ItemData*> candidates;
    for (ItemData* item : fieldData.itemsData) {
        if (ignored.Has(*item->cellData) || item->cellData->plaid || item->killed || item->activated) continue;
        if (IsCandidate(*item, goal)) candidates.push_back(item);
    }
    return candidates.empty() ? nullptr : fieldData.random.Pick(candidates);
}

bool TargetSearch::IsCandidate(const ItemData& item, Goal goal) {
    const CellData& cell = *item.cellData;
    // Under a jelly goal this answer is final for a barrel: it counts only while itemsData holds
    // no jelly record.
    if (goal.gameItem == Jelly && item.Is(BarrelOfHoney))
        return std::ranges::none_of(fieldData.itemsData, [](const ItemData* other) { return other->Is(Jelly); });
    if (!CountsFor(item, goal)) return false;
    if (item.Is(Flower)) return WantsFlower(item);
    if (item.Is(Plate)) {
        // The group is noted even if the plate is then refused: a flower with 1 life fails
        // OpensGround, yet its group steers later searches.
        if (cell.Holds(Flower)) AddFlowerGroup(*cell.itemData);
        return OpensGround(cell);
    }
    return true;
}

std::vector<ItemData*> TargetSearch::GetArtefacts() const {
    std::vector<ItemData*> artefacts;
    for (ItemData* item : fieldData.itemsData)
        if (item->Is(Artefact) && item->IsLive()) artefacts.push_back(item);
    return artefacts;
}

std::vector<Goal> TargetSearch::GetPlaidsTargets(const std::vector<Goal>& goals) const {
    std::vector<Goal> targets;
    for (const PlaidData* plaid : fieldData.plaidsData) {
        Goal goal{ColorChip, plaid->goalColor};
        if (!Contains(goals, goal)) targets.push_back(goal);
    }
    return targets;
}

ItemData* TargetSearch::GetRandomDataForSnail() {
    auto blocksSnail = [](const CellData& cell) {
        constexpr KindSet inTheWay = kinds::Obstacles.Without({Ground, Stone, Flower});
        for (const ItemData* layer : {cell.chain, cell.ice, cell.shutter, cell.jelly, cell.cloud})
            if (IsLive(layer)) return true;
        return cell.Holds(inTheWay) && cell.itemData->IsLive();
    };
    CellList candidates;
    for (CellData& cell : fieldData.cellsData) {
        const SnailData* snail = cell.snail;
        if (!snail || !cell.IsCellBlockedBySnail() || ignoredCells.Has(cell)) continue;
        // The cast comes before the subtraction, so an empty path gives -1 instead of wrapping
        // round; a path of 5 cells gives 4.
        int last = static_cast<int>(snail->cells.size()) - 1;
        if (snail->pointer == last - 1 && snail->damageReceived) continue;
        // A snail whose next cell is free offers the cell of its own body.
        if (!snail->nextCellBlocked) {
            candidates.push_back(&cell);
            continue;
        }
        // Only the first obstacle ahead counts, and the last cell isn't looked at: with pointer 1
        // and 5 cells, steps 2 and 3 are tried.
        for (int step = snail->pointer + 1; step < last; ++step) {
            CellData* way = snail->cells[step];
            if (ignoredCells.Has(*way) || !blocksSnail(*way)) continue;
            candidates.push_back(way);
            break;
        }
    }
    return candidates.empty() ? nullptr : GetBlockerDataForFlyBonus(fieldData.random.Pick(candidates));
}

// --- the way of an artefact

CellList TargetSearch::GetCellsUnderArtefact(CellData& cell) {
    CellList path;
    if (cell.artefactOut) return path;
    CellMarks visited;
    if (cell.portalIn)
        WalkColumn(cell.portalIn->x, cell.portalIn->y, path, visited);
    else
        WalkColumn(cell.x, cell.y + 1, path, visited);
    return path;
}

void TargetSearch::WalkColumn(int x, int y, CellList& path, CellMarks& visited) {
    // Each call has its own flowerMet, so past a portal or a hole pieces are collected again.
    // `visited` is shared, which ends the walk when portals lead back to a cell already seen.
    bool flowerMet = false;
    auto add = [&](CellData& cell) {
        if (!ignoredCells.Has(cell)) path.push_back(&cell);
    };
    for (; y < fieldData.fieldHeight; ++y) {
        CellData* cell = fieldData.GetCellByCoords(x, y);
        if (!cell || visited.Has(*cell)) return;
        visited.Add(*cell);
        if (!cell->exist) return WalkAround(*cell, path, visited);

        // Under a shutter the item is passed over and just the shutter can put the cell in the
        // path, so one step never adds it twice.
        if (cell->itemData && !cell->shutter) {
            const ItemData& item = *cell->itemData;
            if (item.Is(Artefact)) return;
            if (!item.IsLive()) {
                if (cell->artefactOut) return;
            } else if (item.Is(Flower)) {
                AddFlowerGroup(item);
                flowerMet = true;
                continue;
            } else if (flowerMet) {
                // Below a flower, live pieces aren't collected, and a snail no longer stops the
                // walk; an artefact still does.
                continue;
            } else if (item.Is(Snail)) {
                return;
            } else {
                add(*cell);
                if (!cell->portalIn && cell->artefactOut) return;
            }
        }
        if (IsLive(cell->shutter)) add(*cell);
        if (cell->portalIn) return WalkColumn(cell->portalIn->x, cell->portalIn->y, path, visited);
    }
}

void TargetSearch::WalkAround(const CellData& hole, CellList& path, CellMarks& visited) {
    for (int side : {-1, 1}) {
        CellData* cell = fieldData.Neighbour(hole, side, 0);
        if (!cell || !cell->exist || cell->Holds({Artefact, Snail})) continue;
        // Unlike in WalkColumn, an empty side cell joins the path too. The walk goes on below it
        // only if it is open and no exit.
        if (!ignoredCells.Has(*cell)) path.push_back(cell);
        if (!IsClosedForArtefact(*cell) && !cell->artefactOut) WalkColumn(cell->x, cell->y + 1, path, visited);
    }
}

// --- anything at all

static bool IsObstacle(const CellData& cell) {
    const ItemData& item = *cell.itemData;
    switch (item.gameItem) {
        case Dish:
            return item.cellData == &cell;
        case Bulbs:
            return IsBulbWhole(cell);
        case Snail:
            // CanStrikeSnail decides about snails, through IsBreakableCover.
            return false;
        default:
            return item.Is(kinds::Obstacles) && TakesStrike(item, cell);
    }
}

// A shutter reaches as many cells down as it has lives: at y 2 with 3 lives, a cell at y 4 passes
// and one at y 5 doesn't.
static bool IsBreakableCover(const CellData& cell) {
    if (HasLives(cell.chain) || HasLives(cell.ice)) return true;
    // A cell that the shutter has just left still knows it for a moment.
    if (cell.shutter && cell.y < cell.shutter->cellData->y + cell.shutter->lives) return true;
    if ((cell.jelly && !cell.jelly->willRemoved) || (cell.cloud && !cell.cloud->killed)) return true;
    return CanStrikeSnail(cell);
}

TargetSearch::Survey TargetSearch::CheckFieldForBlockedCellsAndChips() {
    Survey survey;
    for (CellData& cell : fieldData.cellsData) {
        if (!cell.exist || ignoredCells.Has(cell)) continue;
        bool live = IsLive(cell.itemData);
        // `live` has to be tested first, since IsObstacle reads itemData unchecked. A chip under
        // breakable ice lands in blockers alone.
        if ((live && IsObstacle(cell)) || IsBreakableCover(cell)) {
            survey.blockers.push_back(&cell);
        } else if (live && !cell.Blocked() && !cell.itemData->activated &&
                   cell.Holds(kinds::Bonuses | KindSet{ColorChip, Flask})) {
            survey.chipsAndBonuses.push_back(&cell);
        }
    }
    return survey;
}

CellData* TargetSearch::GetRandomCellForFlyBonus() {
    Survey survey = CheckFieldForBlockedCellsAndChips();
    CellList& cells = survey.blockers.empty() ? survey.chipsAndBonuses : survey.blockers;
    return cells.empty() ? nullptr : fieldData.random.Pick(cells);
}

} // namespace game

/*
 * Finds one item or cell for a plane that strikes by itself and remembers it until Release. The
 * search goes in rounds: CheckFieldForGoals cuts the goals down to those that can be served, one
 * is drawn, and the method for its kind looks for a target; if it finds none, that goal is dropped
 * and another round may follow. When the rounds bring nothing, the search proposes a cell. The
 * Request lasts through all rounds and carries the covered cells and the artefacts to leave out.
 */
#include "board/targets/FlyBonusSingleFieldChecker.h"

#include <algorithm>

#include "board/obstacles/ObstacleQueries.h"
#include "board/targets/FlyBonusActivator.h"

namespace game {

using enum GameItem;

static bool Has(const std::vector<Goal>& goals, GameItem kind) {
    return std::ranges::find(goals, kind, &Goal::gameItem) != goals.end();
}

bool FlyBonusSingleFieldChecker::IsAimedAt(const ItemData& item) const {
    return std::ranges::find(flyBonusTargets, &item) != flyBonusTargets.end();
}

void FlyBonusSingleFieldChecker::AddCoveredCells(CellMarks& covered) {
    // The items themselves are read here, so one that is aimed at must stay alive until its target
    // is released.
    for (const ItemData* item : flyBonusTargets)
        for (const CellData* cell : fieldData.GetCells(*item)) covered.Add(*cell);
    for (const CellData* cell : flyBonusCellsAims) covered.Add(*cell);
    for (const CellData& cell : fieldData.cellsData)
        if (cell.plaid) covered.Add(cell);
}

void FlyBonusSingleFieldChecker::Release(const FlyTarget& target) {
    // Several planes may fly to one place.
    auto removeOne = [](auto& list, auto* entry) {
        // One entry goes per call: with two planes on one item, it stays covered until both are
        // released.
        auto found = std::ranges::find(list, entry);
        if (found != list.end()) list.erase(found);
    };
    if (target.item)
        removeOne(flyBonusTargets, target.item);
    else
        removeOne(flyBonusCellsAims, target.cell);
}

FlyTarget FlyBonusSingleFieldChecker::FindTargetForFlyBonus(const ItemData& plane, std::vector<Goal> goals) {
    CellMarks covered = activator.FlyBonusIgnoredCells();
    Request request{plane, covered, TargetSearch(fieldData, covered), {}};

    FlyTarget target;
    // Each round drops a goal for which nothing can be done.
    for (size_t rounds = goals.size() + 2; !target && rounds > 0; --rounds) {
        // Groups learned in the round before are forgotten first. The bound on rounds matters
        // because mushrooms can be added as a goal again after each one: three goals allow five
        // rounds at most.
        request.search.ResetFlowerGroups();
        goals = CheckFieldForGoals(request, goals);
        std::vector<Goal> plaidGoals = request.search.GetPlaidsTargets(goals);
        if (!goals.empty() || !plaidGoals.empty()) {
            Goal goal = fieldData.random.Pick(goals.empty() ? plaidGoals : goals);
            target = goal.gameItem == Artefact ? FindTargetForArtefact(request) : FindTargetForGoal(request, goal);
            std::erase(goals, goal);
        }
        // Mushrooms hide what a goal wants: then they are worth a strike themselves.
        if (request.search.HasFlowerGroups() && !Has(goals, Flower)) goals.push_back({Flower, ItemColor::None});
        if (goals.empty()) break;
    }
    if (!target) {
        // The cell may be null, and then a random existing cell steps in. So exactly one of item
        // and cell is set, which Release relies on to find the right list.
        CellData* cell = request.search.GetRandomCellForFlyBonus();
        target.item = GetBlockerDataForFlyBonus(cell);
        if (!target.item) target.cell = cell ? cell : &GetRandomExistedCell(fieldData, *plane.cellData);
    }
    if (target.item)
        flyBonusTargets.push_back(target.item);
    else
        flyBonusCellsAims.push_back(target.cell);
    return target;
}

std::vector<Goal> FlyBonusSingleFieldChecker::CheckFieldForGoals(Request& request, const std::vector<Goal>& goals) {
    std::vector<Goal> servable;
    for (const Goal& goal : goals) {
        if (goal.gameItem == Artefact) {
            // FindTargetForArtefact reads this list in the same round, so the check has to run
            // first. It is cleared because the request outlives the round.
            request.ignoredArtefacts.clear();
            auto artefacts = request.search.GetArtefacts();
            for (ItemData* artefact : artefacts)
                if (!ArtefactNeedsHelp(request, *artefact)) request.ignoredArtefacts.push_back(artefact);
            if (request.search.HasFlowerGroups()) servable.push_back({Flower, ItemColor::None});
            if (request.ignoredArtefacts.size() < artefacts.size()) servable.push_back(goal);
        } else if (goal.gameItem == Carpet) {
            if (!GetCarpetCells(request.plane).empty()) servable.push_back(goal);
        } else if (request.search.GetRandomItemData(goal, request.covered)) {
            servable.push_back(goal);
        }
    }
    return servable;
}

bool FlyBonusSingleFieldChecker::ArtefactNeedsHelp(Request& request, ItemData& artefact) {
    // The way is searched in any case: it tells which mushrooms stand there.
    CellList path = request.search.GetCellsUnderArtefact(*artefact.cellData);
    if (artefact.cellData->Blocked()) return !IsAimedAt(artefact);
    // The plane's own cell doesn't count as part of the way; if nothing else was on it, no help is
    // needed.
    std::erase(path, request.plane.cellData);
    return !path.empty();
}

FlyTarget FlyBonusSingleFieldChecker::FindTargetForGoal(Request& request, Goal goal) {
    if (goal.gameItem == Carpet) return FindTargetForCarpet(request);
    ItemData* item = goal.gameItem == Snail ? request.search.GetRandomDataForSnail()
                                            : request.search.GetRandomItemData(goal, request.covered);
    if (!item) return {};
    const CellData& cell = *item->cellData;
    // What stands in front goes first: a shutter with lives left, then a live column, then the
    // piece itself.
    if (cell.shutter && cell.shutter->lives > 0) return {cell.shutter, nullptr};
    if (cell.Holds(Column) && cell.itemData->IsLive()) return {cell.itemData, nullptr};
    return {item, nullptr};
}

CellList FlyBonusSingleFieldChecker::GetCarpetCells(const ItemData& plane) const {
    CellList cells;
    for (CellData& cell : fieldData.cellsData) {
        bool wanted = plane.activateOnCarpet ? !cell.carpet && IsCellAvailableForCarpet(cell)
                                             : cell.carpet && cell.Blocked() && !cell.plaid;
        if (cell.exist && wanted) cells.push_back(&cell);
    }
    return cells;
}

FlyTarget FlyBonusSingleFieldChecker::FindTargetForCarpet(Request& request) {
    CellList cells = GetCarpetCells(request.plane);
    // GetCarpetCells doesn't look at aims, so the list can end up empty here although the goal
    // passed the check; the caller then drops that goal.
    std::erase_if(cells, [&](CellData* cell) {
        bool aimedAt = std::ranges::find(flyBonusCellsAims, cell) != flyBonusCellsAims.end();
        return aimedAt || (request.plane.activateOnCarpet && request.covered.Has(*cell));
    });
    if (cells.empty()) return {};
    return {nullptr, fieldData.random.Pick(cells)};
}

FlyTarget FlyBonusSingleFieldChecker::FindTargetForArtefact(Request& request) {
    CellMarks covered = request.covered;
    // Ignored artefacts go into a copy, so that the draw passes them over and request.covered
    // stays as it was.
    for (const ItemData* artefact : request.ignoredArtefacts) covered.Add(*artefact->cellData);
    ItemData* artefact = request.search.GetRandomItemData({Artefact, ItemColor::None}, covered);
    if (!artefact) return {};
    ItemData* cover = GetBlockerDataForFlyBonus(artefact->cellData);
    if (cover != artefact) return {cover, nullptr};

    // Clear the way: a chip from the open stretch below, else the first thing that closes it.
    CellList open;
    CellData* obstacle = nullptr;
    // Open cells are gathered up to the first obstacle and win over it: for chip, chip, box, chip
    // one of the first two chips is struck, for box, chip the box.
    for (CellData* cell : request.search.GetCellsUnderArtefact(*artefact->cellData)) {
        if (cell == request.plane.cellData || covered.Has(*cell)) continue;
        if (cell->itemData && (cell->itemData->killed || cell->itemData->activated)) continue;
        if (!IsClosedForArtefact(*cell)) {
            open.push_back(cell);
            continue;
        }
        bool snailBody = cell->IsCellBlockedBySnail() && !cell->snail->nextCellBlocked && !cell->Holds(Snail);
        if (cell->snail && !snailBody) {
            obstacle = FindObstacleForSnail(request, *cell);
            break;
        }
        // A mushroom on its last life is no obstacle here, and the walk goes on behind it.
        if (cell->Holds(Flower) && cell->itemData->lives < 2) continue;
        obstacle = cell;
        break;
    }
    if (!open.empty()) return {fieldData.random.Pick(open)->itemData, nullptr};
    return {GetBlockerDataForFlyBonus(obstacle), nullptr};
}

// A snail in the way: hit it, or what keeps it in its shell.
CellData* FlyBonusSingleFieldChecker::FindObstacleForSnail(Request& request, const CellData& cell) {
    const SnailData& snail = *cell.snail;
    if (!cell.IsCellBlockedBySnail() && !cell.Holds(Snail)) return nullptr;
    if (!snail.nextCellBlocked) {
        CellData* body = snail.PathCell(snail.pointer);
        return body && !request.covered.Has(*body) ? body : nullptr;
    }
    // Looks ahead of the pointer but leaves out the last cell of the path: with 6 cells and
    // pointer 2 it tests 3 and 4. The first uncovered cell decides. The cast comes before the
    // subtraction, so an empty path gives -1 and no step.
    for (int step = snail.pointer + 1; step < static_cast<int>(snail.cells.size()) - 1; ++step) {
        CellData* way = snail.cells[step];
        if (!request.covered.Has(*way)) return IsCellAvailableForSnail(*way) ? nullptr : way;
    }
    return nullptr;
}

} // namespace game

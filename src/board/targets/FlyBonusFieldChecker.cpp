/*
 * Picks the cell where a plane drops a line or a bomb. The constructor lays out rows, columns and
 * bomb areas once. A request then goes through Prepare, which marks what is taken and what is
 * worth hitting, through a score for each possible strike, and through Choose, which narrows them
 * down to one cell. That cell is kept in lineTargets or bombTargets until its release, and later
 * requests see it through the activator as covered.
 */
#include "board/targets/FlyBonusFieldChecker.h"

#include <algorithm>

#include "board/bonuses/Lines.h"
#include "board/model/GoalPieces.h"
#include "board/obstacles/ObstacleQueries.h"
#include "board/targets/FlyBonusActivator.h"

namespace game {

using enum GameItem;

namespace {

// A strike on a blocked artefact scores 10 and so beats one on six cells of a first stretch, which
// scores 6.
constexpr int BlockedArtefactWorth = 10;

// The cells of a line that a rocket reaches from one of them: back to the start, then on to the end, each way up to and
// with the first cookie.
CellList GetReach(const CellList& line, size_t index) {
    // The start goes in untested, so a cookie on it holds back neither direction. In a line of six
    // with a cookie at 4, index 1 gives 1, 0, 2, 3, 4: the cookie is hit and 5 is not.
    CellList reach{line[index]};
    for (size_t i = index; i-- > 0;) {
        reach.push_back(line[i]);
        if (StopsLine(*line[i])) break;
    }
    for (size_t i = index + 1; i < line.size(); ++i) {
        reach.push_back(line[i]);
        if (StopsLine(*line[i])) break;
    }
    return reach;
}

// Its carpet can't be got by laying more: something on top has to go.
bool HidesCarpet(const CellData& cell) { return cell.carpet && !IsCellAvailableForCarpet(cell) && OpensGround(cell); }

bool WantsCarpet(const CellData& cell) { return !cell.carpet && IsCellAvailableForCarpet(cell); }

} // namespace

// The lists hold pointers into cellsData, so its cells must not move in memory while the checker
// lives. The index of a cell must be below the size of cellsData, as it addresses bombCells.
FlyBonusFieldChecker::FlyBonusFieldChecker(FieldData& fieldData, FlyBonusActivator& activator)
    : fieldData(fieldData),
      activator(activator),
      horizontalLines(fieldData.fieldHeight),
      verticalLines(fieldData.fieldWidth),
      bombCells(fieldData.cellsData.size()) {
    // Lines keep the order of cellsData. Holes are left out, so the cells on both sides of a hole
    // become neighbours in the list.
    for (CellData& cell : fieldData.cellsData) {
        if (!cell.exist) continue;
        horizontalLines[cell.y].push_back(&cell);
        verticalLines[cell.x].push_back(&cell);
        for (CellData& other : fieldData.cellsData)
            if (other.exist && Distance(cell, other) <= BombRadius) bombCells[cell.index].push_back(&other);
    }
    std::erase_if(horizontalLines, [](const CellList& line) { return line.empty(); });
    std::erase_if(verticalLines, [](const CellList& line) { return line.empty(); });
}

// Takes out one entry, since two bombs may share a centre: while the second is in the air, its
// area stays covered.
void FlyBonusFieldChecker::ReleaseBomb(CellData* target) {
    auto found = std::ranges::find(bombTargets, target);
    if (found != bombTargets.end()) bombTargets.erase(found);
}

void FlyBonusFieldChecker::AddCoveredCells(CellMarks& covered) const {
    for (const CellData* center : bombTargets)
        for (const CellData* cell : bombCells[center->index]) covered.Add(*cell);
    for (const LineTarget& target : lineTargets) {
        for (const CellList& line : target.horizontal ? horizontalLines : verticalLines) {
            auto place = std::ranges::find(line, target.cell);
            if (place == line.end()) continue;
            for (const CellData* cell : GetReach(line, place - line.begin())) covered.Add(*cell);
        }
    }
}

bool FlyBonusFieldChecker::Request::Wants(GameItem kind) const {
    return std::ranges::find(goals, kind, &Goal::gameItem) != goals.end();
}

// The order matters: covered cells come first because the search is built on them, then artefacts
// and plates, whose searches find the groups of mushrooms, then the goals that follow from those
// groups.
FlyBonusFieldChecker::Request FlyBonusFieldChecker::Prepare(const ItemData& plane, std::vector<Goal> goals,
                                                            CellMarks& covered) {
    covered = activator.FlyBonusIgnoredCells();
    Request request{plane, covered, TargetSearch(fieldData, covered), std::move(goals), {}, {}, {}, {}, {}};
    TargetSearch& search = request.search;
    if (request.Wants(Artefact)) {
        for (ItemData* artefact : search.GetArtefacts()) {
            CellData& cell = *artefact->cellData;
            if (cell.plaid) continue;
            if (cell.Blocked()) request.blockedArtefacts.Add(cell);
            // An open cell after a closed one begins the later stretch. For open, closed, closed,
            // open, closed the first three cells go to the first stretch and the last two to the
            // later one. Covered cells stay unmarked but still move this along.
            bool closedMet = false;
            bool later = false;
            for (const CellData* way : search.GetCellsUnderArtefact(cell)) {
                bool closed = IsClosedForArtefact(*way);
                later |= closedMet && !closed;
                closedMet |= closed;
                if (!covered.Has(*way)) (later ? request.laterStretch : request.firstStretch).Add(*way);
            }
        }
    }
    // Learns which mushrooms stand on plates.
    if (request.Wants(Plate)) search.GetRandomItemData({Plate, ItemColor::None}, covered);
    for (Goal goal : search.GetPlaidsTargets(request.goals)) request.goals.push_back(goal);
    // If mushrooms are a goal already, the groups just found are dropped; otherwise mushrooms
    // become a goal for this request alone.
    if (search.HasFlowerGroups()) {
        if (request.Wants(Flower))
            search.ResetFlowerGroups();
        else
            request.goals.push_back({Flower, ItemColor::None});
    }
    for (const CellData* cell : search.CheckFieldForBlockedCellsAndChips().blockers) request.blockers.Add(*cell);
    return request;
}

// --- what a cell is worth

bool FlyBonusFieldChecker::Qualifies(const Request& request, const CellData& cell, Goal goal, bool anyFlower) const {
    if (goal.gameItem == Snail) return CanStrikeSnail(cell);
    const ItemData* piece = PieceFor(cell, goal);
    if (!piece || !piece->IsLive() || !TakesStrike(*piece, cell)) return false;
    if (piece->Is(Plate)) return OpensGround(cell);
    return !piece->Is(Flower) || anyFlower || request.search.WantsFlower(*piece);
}

int FlyBonusFieldChecker::AddAmount(Request& request, const CellData& cell, Goal goal) const {
    // Asking also records: the first question about an item gives false, the next ones true until
    // ignoredItems is cleared.
    auto countedBefore = [&](const ItemData* item) {
        bool counted = std::ranges::find(request.ignoredItems, item) != request.ignoredItems.end();
        if (!counted) request.ignoredItems.push_back(item);
        return counted;
    };
    constexpr KindSet large = kinds::Large | KindSet{Shutter};
    bool counts = Qualifies(request, cell, goal, false);
    // The test of counts comes first, so that a piece which doesn't qualify is not recorded. A
    // large item on three cells of a line adds 1 at the first and 0 at the other two.
    if (counts && large.Has(goal.gameItem)) counts = !countedBefore(PieceFor(cell, goal));
    // A shutter rolls up by one cell only, whatever lies under it.
    if (cell.shutter && goal.gameItem != Shutter && countedBefore(cell.shutter)) return 0;
    return counts;
}

// --- lines

FlyBonusFieldChecker::Candidate FlyBonusFieldChecker::ScoreLine(Request& request, const CellList& line) const {
    Candidate candidate{line};
    request.ignoredItems.clear();
    for (const CellData* cell : line) candidate.blockers += request.blockers.Has(*cell) && !request.covered.Has(*cell);
    for (Goal goal : request.goals) {
        for (const CellData* cell : line) {
            if (request.covered.Has(*cell)) continue;
            if (goal.gameItem != Artefact)
                candidate.goals += AddAmount(request, *cell, goal);
            else if (request.firstStretch.Has(*cell))
                candidate.artefacts += 1;
            else if (request.blockedArtefacts.Has(*cell))
                candidate.artefacts += BlockedArtefactWorth;
        }
    }
    return candidate;
}

FlyBonusFieldChecker::Candidate FlyBonusFieldChecker::ScoreReach(Request& request, const CellList& line, size_t index,
                                                                 bool horizontal) const {
    Candidate candidate{{line[index]}};
    for (const CellData* cell : GetReach(line, index)) {
        bool covered = request.covered.Has(*cell);
        candidate.blockers += request.blockers.Has(*cell) && !covered;
        for (Goal goal : request.goals) {
            if (goal.gameItem == Artefact) {
                // A column over three cells of first stretch and two of later stretch scores 5,
                // while a row gets nothing for a later cell. The stretches need no test for
                // covered, as Prepare left such cells out.
                candidate.artefacts += request.firstStretch.Has(*cell) +
                                       (!horizontal && request.laterStretch.Has(*cell)) +
                                       BlockedArtefactWorth * request.blockedArtefacts.Has(*cell);
            } else if (goal.gameItem != Carpet && !covered) {
                candidate.goals += AddAmount(request, *cell, goal);
            }
        }
    }
    if (request.Wants(Carpet)) candidate.goals += CountCarpet(request, line, index);
    return candidate;
}

// The line lays carpet from the first carpet it crosses; before that it only helps by freeing what lies on some.
int FlyBonusFieldChecker::CountCarpet(const Request& request, const CellList& line, size_t index) const {
    // Take a buried carpet that a strike can free, an open carpet and a bare cell fit for one, and
    // a plane without carpet. Fired from the first cell the count is 2: the first is freed, the
    // second starts the spreading, the third is laid. Fired from the third it is 1, as the bare
    // cell is passed before the spreading starts.
    int count = 0;
    auto passedOver = [&](const CellData& cell) { return request.covered.Has(cell) || cell.Holds(Polaroid); };
    auto walk = [&](int from, int step, bool spreading) {
        for (int i = from; i >= 0 && i < static_cast<int>(line.size()); i += step) {
            const CellData& cell = *line[i];
            if (!passedOver(cell)) {
                bool available = IsCellAvailableForCarpet(cell);
                if (spreading)
                    count += bool(cell.carpet) != available;
                else if (cell.carpet && available)
                    spreading = true;
                else
                    count += HidesCarpet(cell);
            }
            if (i != static_cast<int>(index) && StopsLine(cell)) return;
        }
    };
    const CellData& start = *line[index];
    bool carries = request.plane.activateOnCarpet;
    bool onCarpet = !passedOver(start) && start.carpet && IsCellAvailableForCarpet(start);
    // The way back takes in the start and finds its carpet by itself. The way on begins one cell
    // later, so that the start isn't counted twice, and has to be told of that carpet.
    walk(static_cast<int>(index), -1, carries);
    walk(static_cast<int>(index) + 1, 1, carries || onCarpet);
    return count;
}

CellData* FlyBonusFieldChecker::GetLineItemData(bool horizontal, const ItemData& plane, std::vector<Goal> goals) {
    CellMarks covered;
    Request request = Prepare(plane, std::move(goals), covered);
    // Cookies stop a line and carpet spreads along it, so it matters from where it is fired.
    bool cellByCell =
        request.Wants(Carpet) || request.search.GetRandomItemData({BlockerDynamic, ItemColor::None}, CellMarks());

    std::vector<Candidate> candidates;
    for (const CellList& line : horizontal ? horizontalLines : verticalLines) {
        if (!cellByCell) {
            candidates.push_back(ScoreLine(request, line));
            continue;
        }
        for (size_t i = 0; i < line.size(); ++i) candidates.push_back(ScoreReach(request, line, i, horizontal));
    }
    CellData* target = Choose(request, std::move(candidates), !cellByCell);
    if (!target) return nullptr;
    // A cell has one line entry at most: a new target replaces an earlier one there, whichever way
    // that ran.
    ReleaseLine(target);
    lineTargets.push_back({target, horizontal});
    return target;
}

// --- bombs

FlyBonusFieldChecker::Candidate FlyBonusFieldChecker::ScoreBomb(Request& request, CellData& center) const {
    Candidate candidate{{&center}};
    request.ignoredItems.clear();
    // If the plane brings carpet or the centre has it open, the bomb is scored by the bare cells
    // it can cover; if not, by the buried carpets it can free.
    bool laysCarpet = request.plane.activateOnCarpet || (center.carpet && IsCellAvailableForCarpet(center));
    for (const CellData* cell : bombCells[center.index]) {
        bool covered = request.covered.Has(*cell);
        candidate.blockers += request.blockers.Has(*cell);
        candidate.artefactBonus += request.laterStretch.Has(*cell);
        for (Goal goal : request.goals) {
            if (goal.gameItem == Artefact) {
                candidate.artefacts +=
                    request.firstStretch.Has(*cell) + BlockedArtefactWorth * request.blockedArtefacts.Has(*cell);
            } else if (!covered) {
                if (goal.gameItem != Carpet)
                    candidate.goals += AddAmount(request, *cell, goal);
                else
                    candidate.goals += laysCarpet ? WantsCarpet(*cell) : HidesCarpet(*cell);
            }
        }
    }
    return candidate;
}

CellData* FlyBonusFieldChecker::GetBombItemData(const ItemData& plane, std::vector<Goal> goals) {
    CellMarks covered;
    Request request = Prepare(plane, std::move(goals), covered);
    std::vector<Candidate> candidates;
    for (CellData& center : fieldData.cellsData)
        if (center.exist) candidates.push_back(ScoreBomb(request, center));
    CellData* target = Choose(request, std::move(candidates), false);
    if (target) bombTargets.push_back(target);
    return target;
}

// --- the choice

CellData* FlyBonusFieldChecker::Choose(Request& request, std::vector<Candidate> candidates, bool wholeLines) const {
    auto best = [&](int Candidate::*score) {
        int most = 0;
        for (const Candidate& candidate : candidates) most = std::max(most, candidate.*score);
        return most;
    };
    auto keep = [&](int Candidate::*score, int value) {
        std::erase_if(candidates, [&](const Candidate& candidate) { return candidate.*score != value; });
    };

    // The candidates with the highest artefact score, and no others, get it added to their goals.
    // With goals 3 and artefacts 0 against goals 1, artefacts 2 and bonus 1, the second wins by 4
    // to 3.
    if (int most = best(&Candidate::artefacts))
        for (Candidate& candidate : candidates)
            if (candidate.artefacts == most) candidate.goals += most + candidate.artefactBonus;

    int mostGoals = best(&Candidate::goals);
    if (mostGoals > 0) keep(&Candidate::goals, mostGoals);
    // Measured after the goals have thinned the list, so obstacles decide between equals: goals 4,
    // 4, 2 with blockers 1, 3, 9 leave the second.
    int mostBlockers = best(&Candidate::blockers);
    if (mostBlockers > 0) keep(&Candidate::blockers, mostBlockers);
    if (mostGoals + mostBlockers == 0) return GetFallback(request.plane);

    CellList cells;
    if (wholeLines)
        cells = fieldData.random.Pick(candidates).cells;
    else
        for (const Candidate& candidate : candidates) cells.push_back(candidate.cells.front());
    CellData* wanted = GetCellWithGoal(request, cells);
    return wanted ? wanted : fieldData.random.Pick(cells);
}

// Prefers a cell that serves a goal itself. One that serves two goals is entered twice and so is
// twice as likely; on null, Choose draws from all the cells it was left with.
CellData* FlyBonusFieldChecker::GetCellWithGoal(const Request& request, const CellList& cells) const {
    CellList picked;
    for (Goal goal : request.goals) {
        for (CellData* cell : cells) {
            if (cell->plaid) continue;
            bool fits = goal.gameItem == Carpet ? request.plane.activateOnCarpet || cell->carpet
                                                : Qualifies(request, *cell, goal, true);
            if (fits) picked.push_back(cell);
        }
    }
    return picked.empty() ? nullptr : fieldData.random.Pick(picked);
}

// Somewhere the plane's own blast didn't reach, if there is such a place.
CellData* FlyBonusFieldChecker::GetFallback(const ItemData& plane) const {
    // Leaves out the plane's row and column. On a board of a single row nothing remains, and a
    // random existing cell is used instead.
    CellList cells;
    for (CellData& cell : fieldData.cellsData)
        if (cell.exist && !cell.plaid && cell.x != plane.cellData->x && cell.y != plane.cellData->y)
            cells.push_back(&cell);
    return cells.empty() ? &GetRandomExistedCell(fieldData, *plane.cellData) : fieldData.random.Pick(cells);
}

} // namespace game

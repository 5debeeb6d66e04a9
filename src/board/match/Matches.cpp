/*
 * Turns a settled item into a match. FindMatch collects the item's colour group and either leaves
 * the item waiting for a moving member or hands the group to MakeCombinations. That picks a
 * pattern, removes its cells through SimpleDie or DieWithMatch3Bonus, and calls itself with what
 * is left of the group. Waiting items are linked through moveDoneWaiters, which is emptied when
 * the awaited item gets its own search.
 */
#include "board/match/Matches.h"

#include <algorithm>

#include "board/GameField.h"

namespace game {

void Matches::FindMatch(CellData& cell, const CellList& swipeCells) {
    ItemData* item = cell.itemData;
    if (!item || item->placeholder) return;
    // The flag is cleared as it is read, so an armed item takes this path once and is not matched
    // in the same call.
    if (std::exchange(item->activateOnMatchFind, false)) {
        field.gravity.Disable(*item);
        if (item->IsBonus()) field.bonuses.Activate(*item, 0.1f);
        return;
    }
    if (field.obstacles.CheckArtefactOut(*item) || Level().progress.GameOver()) return;

    CellMarks checkedCells;
    CellList matchedCells;
    // A finished swap is judged at once with the items at rest; only a search without swipe cells
    // may wait for moving ones.
    bool waitForMatch = swipeCells.empty();
    ItemData* awaited = Data().FindAdjacent(&cell, item->itemColor, checkedCells, matchedCells, waitForMatch, false);

    // Whoever waited for this item is in its group now, or has to look again.
    for (ItemData* waiter : std::exchange(item->moveDoneWaiters, {}))
        if (!checkedCells.Has(*waiter->cellData) && waiter->LongIdle()) field.gravity.ResetMatchFinding(*waiter);

    if (awaited) {
        // The group found so far is dropped. The item is looked at again once the awaited one has
        // settled and gone through its waiters above.
        item->gravity.itemIsWaiting = true;
        item->gravity.matchFindResetTimer = 0;
        awaited->moveDoneWaiters.push_back(item);
    } else if (matchedCells.size() >= 2) {
        MakeCombinations(std::move(matchedCells), swipeCells);
    }
}

void Matches::MakeCombinations(CellList matchedCells, const CellList& swipeCells) {
    MatchedPattern match = field.patterns.FindMatchedPattern(matchedCells, Data());
    if (!match) return;
    const CellList& cells = match.matchedCells;
    field.carpets.HitCarpet(cells);

    // A bonus needs an unlocked cell to stand in. If all cells of a bonus pattern are locked,
    // SimpleDie just hits the locks, and the rest of the group is not searched.
    bool allLocked = std::ranges::all_of(cells, &CellData::Blocked);
    bool makesBonus = match.pattern->bonus != GameItem::EmptyCell;
    if (!makesBonus || allLocked) {
        PlayMatchSound();
        SimpleDie(cells);
        if (makesBonus) return;
    } else {
        PlaySound("r_m3_booster_charge_snd");
        CellData* bonusCell = GetBonusSpawnCell(match.bonusCell, cells, swipeCells);
        // No cell comes back when neither the pattern nor the swipe names one. The search here
        // must succeed, since allLocked is false in this branch.
        if (!bonusCell) bonusCell = *std::ranges::find_if_not(cells, &CellData::Blocked);
        DieWithMatch3Bonus(cells, *bonusCell, match.pattern->bonus);
    }
    // Taking the used cells out lets the recursion end: a group of seven that loses three goes on
    // with four, until no pattern fits. The swipe cells are not passed on, so they place the bonus
    // of the first match only.
    std::erase_if(matchedCells, [&](CellData* cell) { return std::ranges::find(cells, cell) != cells.end(); });
    MakeCombinations(std::move(matchedCells), {});
    field.hints.BreakMoveHelp();
}

CellData* Matches::GetBonusSpawnCell(CellData* patternCell, const CellList& cellsForRemove,
                                     const CellList& swipeCells) const {
    CellData* candidate = patternCell;
    // A swiped cell within the match beats the pattern's own cell; if both are in it, the later
    // one in the list wins.
    for (CellData* cell : swipeCells)
        if (std::ranges::find(cellsForRemove, cell) != cellsForRemove.end()) candidate = cell;
    if (!candidate || !candidate->Blocked()) return candidate;

    CellData* nearest = nullptr;
    for (CellData* cell : cellsForRemove) {
        if (cell->Blocked()) continue;
        // The strict comparison keeps the earlier cell when two are equally near.
        if (!nearest || Distance(*cell, *candidate) < Distance(*nearest, *candidate)) nearest = cell;
    }
    return nearest;
}

void Matches::SimpleDie(const CellList& dieCells) {
    float dieDelay = Tuning().chipDieDelay;
    // All items share one removal time, after the last has started to die. Three cells start at 0,
    // 1 and 2 times dieDelay and are removed at 3 times dieDelay plus the chip's own delay. Locked
    // cells count in this, so they leave a gap in the rhythm.
    float removeDelay = dieDelay * static_cast<float>(dieCells.size()) + GetRemoveItemDataDelay(GameItem::ColorChip);
    const ItemData* last = nullptr;
    int count = 0;
    for (size_t i = 0; i < dieCells.size(); ++i) {
        CellData& cell = *dieCells[i];
        if (cell.Blocked()) {
            field.hits.HitBlock(cell, 0, false);
            continue;
        }
        ItemData& item = *cell.itemData;
        field.hits.HitAround(cell, ItemColor::None);
        field.hits.HitPlate(cell, 0);
        field.hits.KillItem(item, dieDelay * static_cast<float>(i), removeDelay, true);
        Level().CountPieceDestroy(item.gameItem, item.itemColor, field.ToWorld(cell.position), 0);
        // Each piece is counted by itself, the group once after the loop. The record outlives the
        // kill, so it can still be read there.
        last = &item;
        ++count;
    }
    if (last) Level().CountGameItemKill(last->gameItem, last->itemColor, field.ToWorld(last->position), count, 0);
}

void Matches::DieWithMatch3Bonus(CellList dieCells, CellData& bonusCell, GameItem bonus) {
    for (CellData* cell : dieCells) {
        if (cell->Blocked()) {
            field.hits.HitBlock(*cell, 0, false);
        } else {
            field.hits.HitAround(*cell, ItemColor::None);
            field.hits.HitPlate(*cell, 0);
        }
        const ItemData& item = *cell->itemData;
        Level().CountPieceDestroy(item.gameItem, item.itemColor, field.ToWorld(cell->position), 0);
    }
    // The list is a private copy and can be cut down to the cells that feed the bonus. The caller
    // comes here only with at least one unlocked cell, which front() below relies on.
    std::erase_if(dieCells, [](const CellData* cell) { return cell->Blocked(); });
    const ItemData& first = *dieCells.front()->itemData;
    Level().CountGameItemKill(first.gameItem, first.itemColor, field.ToWorld(bonusCell.position),
                              static_cast<int>(dieCells.size()), 0);
    field.bonusMaker.MakeBonus(dieCells, bonusCell, bonus);
}

void Matches::PauseMatch() {
    // With this flag set FindAdjacent returns at once with an empty group, so nothing matches and
    // nothing starts to wait.
    Data().pauseMatch = true;
    field.bonuses.CancelActivations();
}

void Matches::PlayMatchSound() {
    constexpr double Succession = 1;
    constexpr int HighestNote = 7;
    double now = field.GetWorld().clock.now;
    // Matches at 10.0, 10.6 and 11.5 seconds play notes 1, 2 and 3, as no gap exceeds one second.
    // From the seventh on the note stays at 7, and a longer pause goes back to 1.
    matchCount = now - lastMatch > Succession ? 1 : std::min(matchCount + 1, HighestNote);
    lastMatch = now;
    PlaySound("r_m3_element_match_0" + std::to_string(matchCount) + "_snd");
    PlaySound("r_m3_dead_empty_snd");
}

} // namespace game

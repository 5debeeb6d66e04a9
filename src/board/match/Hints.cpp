/*
 * Two timers, fed by Update, decide when to point something out to a player who does nothing. One
 * has a move picked through MoveSearch, remembers it and replays its animation; the other lights
 * up the cells around the remembered hand cell again. The Break methods switch the views off and
 * forget what was shown, while Reset forgets it without touching a view.
 */
#include "board/match/Hints.h"

#include <algorithm>

#include "board/GameField.h"

namespace game {

static constexpr float MoveHelpTime = 5;
static constexpr float MoveHelpRepeat = 3;
static constexpr float HandHelpTime = 2;

void Hints::Reset() {
    Restart();
    highlightedMove.reset();
    highlightedHandCell = nullptr;
}

void Hints::Update(float deltaTime) {
    bool shown = Level().FieldAppearanceComplete();
    moveHelpTimer = shown && Level().SelectedBooster() == BoosterType::None ? moveHelpTimer + deltaTime : 0;
    if (moveHelpTimer >= MoveHelpTime) {
        bool calm = field.calm.FieldIsCalm(false);
        // After a hint the timer goes on from 5 - 3 = 2, so the next one comes 3 seconds later. A
        // board in motion costs the full 5 seconds, and the return below also skips the hand timer
        // for this call.
        moveHelpTimer = calm ? MoveHelpTime - MoveHelpRepeat : 0;
        if (!calm) return;
        ShowMoveHelp();
    }
    handHelpTimer = shown && highlightedHandCell ? handHelpTimer + deltaTime : 0;
    if (handHelpTimer < HandHelpTime) return;
    handHelpTimer = 0;
    if (field.calm.FieldIsCalm(false)) ShowBoosterHandHelp(*highlightedHandCell);
}

// --- moves

void Hints::ShowMoveHelp() {
    // The remembered move is shown again on each repeat; a new search runs only after
    // BreakMoveHelp or Reset.
    if (!highlightedMove) highlightedMove = FindMoveToShow();
    if (highlightedMove) HighlightMove(*highlightedMove);
}

// During a tutorial only the move of its step.
static bool FitsStep(const Move& move, const std::vector<const CellData*>& named) {
    auto isPart = [&](const CellData* cell) { return cell == move.originCell || cell == move.replacingCell; };
    // No named cell lets any tap through, one cell only the tap on it, and two cells only the swap
    // between them, in either direction.
    if (!named.empty() && !isPart(named[0])) return false;
    return named.size() < 2 ? !move.replacingCell : isPart(named[1]);
}

std::optional<Move> Hints::FindMoveToShow() {
    MoveSearch search(Data(), field.patterns);
    std::vector<Move> moves = search.GetExistMoves();
    if (Level().TutorialIsActive()) {
        std::vector<const CellData*> named;
        if (!Level().GetTutorialSwipeCells(named)) return std::nullopt;
        std::erase_if(moves, [&](const Move& move) { return !FitsStep(move, named); });
    } else {
        search.SortMoves(moves);
    }
    if (moves.empty()) return std::nullopt;
    return std::move(moves.front());
}

void Hints::HighlightMove(const Move& move) {
    CellData& origin = *move.originCell;
    if (!origin.itemData) return;
    ItemView& item = ViewOf(*origin.itemData);
    if (!move.replacingCell) {
        ViewOf(origin).HelpHighlight();
        item.ShowHelpAnimation();
        return;
    }
    // The difference is the swipe direction with y pointing up: (1, 0) for the right neighbour,
    // (0, -1) for the one below.
    item.ShowHelpSwipeAnimation(move.replacingCell->position - origin.position);
    for (CellData* cell : move.combinationCells) {
        ViewOf(*cell).HelpHighlight();
        if (cell != &origin && cell != move.replacingCell && cell->itemData)
            ViewOf(*cell->itemData).ShowHelpRotationAnimation();
    }
}

void Hints::BreakMoveHelp() {
    moveHelpTimer = 0;
    if (!highlightedMove) return;
    Move move = std::move(*highlightedMove);
    highlightedMove.reset();
    // The origin was animated too but need not be among the combination cells. If it is, it is
    // merely stopped twice.
    move.combinationCells.push_back(move.originCell);
    for (CellData* cell : move.combinationCells) {
        ViewOf(*cell).StopHelpHighlight();
        if (cell->itemData) ViewOf(*cell->itemData).StopHelpAnimation();
    }
}

// --- the hand

CellList Hints::GetCrossCells(const CellData& cell) const {
    CellList cells;
    for (auto [dx, dy] : Steps)
        if (CellData* side = Data().Neighbour(cell, dx, dy)) cells.push_back(side);
    return cells;
}

bool Hints::MoveValidCell(const CellData& selectedCell, const CellData& cell) const {
    return cell.exist && cell.itemData && !cell.Blocked() && !cell.Holds(kinds::Closed) &&
           !Data().GetWall(&selectedCell, &cell);
}

void Hints::ShowBoosterHandHelp(CellData& selectedCell) {
    // Clears the previous cross first. Update passes the remembered cell itself, which works
    // because the reference is to the cell and not to the pointer that is nulled here.
    BreakBoosterHandHelp();
    highlightedHandCell = &selectedCell;
    for (CellData* cell : GetCrossCells(selectedCell))
        if (MoveValidCell(selectedCell, *cell)) ViewOf(*cell).HelpHighlight();
}

void Hints::BreakBoosterHandHelp() {
    handHelpTimer = 0;
    if (!highlightedHandCell) return;
    // Every neighbour is switched off without asking MoveValidCell, whose answer may have changed
    // since the cells were lit.
    for (CellData* cell : GetCrossCells(*std::exchange(highlightedHandCell, nullptr)))
        ViewOf(*cell).StopHelpHighlight();
}

} // namespace game

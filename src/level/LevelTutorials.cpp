/*
 * Decides which swaps, taps and touches the current tutorial step permits. The step is fetched
 * afresh for each question, and board cells are translated to the tutorial's own naming before
 * they are compared. With no step the permissions are all false, so they mean something only while
 * a tutorial runs.
 */
#include "level/GameController.h"
#include "level/tutorial/TutorialManager.h"

// What the board may do while a tutorial runs.
namespace game {

static const TutorialStep* Step() { return TutorialManager::Instance().Machine().Step(); }

static BoardCell Place(const CellData& cell) { return TutorialManager::Instance().NamedAs(cell); }

// Also while a popup lies over it: the board still belongs to the tutorial.
bool GameController::TutorialIsActive() const { return TutorialManager::Instance().Machine().ActiveTutorial(); }

// A step with a single cell is a tap and permits no swap.
bool GameController::TutorialAllowsSwap(const CellData& cell, const CellData& other) const {
    const TutorialStep* step = Step();
    return step && TutorialManager::Instance().Machine().TutorialIsShow() && step->swipeCells.size() > 1 &&
           step->CellIsTutorCell(Place(cell)) && step->CellIsTutorCell(Place(other));
}

bool GameController::TutorialAllowsTap(const CellData& cell) const {
    const TutorialStep* step = Step();
    return step && step->swipeCells.size() == 1 && step->CellIsTutorCell(Place(cell));
}

bool GameController::TutorialAllowsTouch(const CellData& cell) const {
    const TutorialStep* step = Step();
    return step && step->CellIsTutorCell(Place(cell));
}

bool GameController::GetTutorialSwipeCells(std::vector<const CellData*>& cells) const {
    const TutorialStep* step = Step();
    if (!step || !step->IsPlayedOnBoard()) return false;
    // Appends without clearing the list, and skips cells that aren't found: of three cells with
    // one missing, two are added and the answer is still true.
    for (BoardCell cell : step->swipeCells)
        if (const CellData* named = TutorialManager::Instance().FindCell(cell)) cells.push_back(named);
    return true;
}

void GameController::NextTutorialStep() { TutorialManager::Instance().NextTutorialStep(); }

} // namespace game

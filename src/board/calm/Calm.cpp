/*
 * Waits on a timer for the board to come to rest and then picks the next step of the level. Update
 * runs a check that is due, and Check goes on only while the level is still being played, asking
 * for another look as long as something moves. Only a calm board gets as far as the end of the
 * moves, queued start bonuses and the search for a move.
 */
#include "board/calm/Calm.h"

#include <algorithm>

#include "board/GameField.h"
#include "board/model/GoalPieces.h"

namespace game {

void Calm::Reset() {
    checkTime = 0;
    lastFieldStateIsCalm = false;
    shuffleCounter = 0;
}

bool Calm::NothingMoves(bool colorBombCheck) const {
    if (field.airplanes.AirplaneTargetsExist() || (!colorBombCheck && field.colorBombs.ColorBombActivated()))
        return false;
    return std::ranges::all_of(Data().cellsData, [](const CellData& cell) {
        const ItemData* item = cell.itemData;
        if (item && (item->placeholder || !item->Interactable())) return false;
        return !cell.snail || (!cell.snail->moving && !cell.snail->isWaitingForItem);
    });
}

bool Calm::SomethingCanBePlayed() const {
    return std::ranges::any_of(Data().cellsData, [](const CellData& cell) {
        return CellIsValidForShuffle(&cell) || (cell.IsBonus() && !cell.Blocked());
    });
}

bool Calm::FieldIsCalm(bool colorBombCheck) {
    bool calm = NothingMoves(colorBombCheck) && SomethingCanBePlayed();
    bool wasCalm = std::exchange(lastFieldStateIsCalm, calm);
    // Snails are told only when the board turns calm, not on each further look at a board that
    // stays calm.
    if (calm && !wasCalm && Level().IsActive(field)) field.snails.CheckAllSnailsForOpenCloseState(0);
    return calm;
}

void Calm::CheckWithDelay(float delay) {
    if (!FieldIsCalm(false)) field.hints.Restart();
    // One time is kept, so a later call pushes the check back: calls at 10.0 and 10.3 with 0.5
    // give a single check at 10.8.
    checkTime = field.GetWorld().clock.now + delay;
}

void Calm::Check() {
    LevelContext& level = Level();
    if (level.FieldCalmWaitingForPartChange()) {
        if (FieldIsCalm(false))
            level.ChangeFieldPart();
        else
            CheckWithDelay();
        return;
    }
    if (level.progress.GameOver() || level.FieldPartChangeInProcess() || !level.FieldAppearanceComplete()) return;
    level.CheckActiveFieldPartForGoals();
    if (level.FieldPartChangeInProcess()) return;
    // Something still breaks or flies without ever landing: look again.
    if (!FieldIsCalm(false)) return CheckWithDelay();
    if (level.progress.CurrentGoalsComplete() || level.progress.VisualGoalsComplete()) return;
    if (level.progress.MovesOut()) {
        if (!level.progress.BonusLevel()) return level.LevelLose(false);
        if (level.progress.AllGoalsAnimated()) return level.LevelComplete();
    }
    if (field.shuffle.shuffleInProcess) return;
    // Asking also starts the bonuses that are queued, so it has to come after the calm test.
    if (field.startBonuses.IsBusyOnCheck()) return;
    CheckForMoves();
}

void Calm::CheckForMoves() {
    constexpr int MostShuffles = 3;
    MoveSearch search(Data(), field.patterns);
    if (search.MovesExist() || search.MatchExist()) {
        shuffleCounter = 0;
        return;
    }
    bool canShuffle =
        std::ranges::any_of(Data().cellsData, [](const CellData& cell) { return CellIsValidForShuffle(&cell); });
    if (!canShuffle) {
        // The board was found calm, so with no chip to shuffle there is still an unblocked bonus
        // to play.
        shuffleCounter = 0;
    } else if (shuffleCounter >= MostShuffles) {
        // Three reshuffles bring the counter from 0 to 3; the fourth check in a row without a move
        // ends the level here.
        Level().LevelLose(true);
    } else {
        field.shuffle.Reshuffle();
        ++shuffleCounter;
    }
}

void Calm::Update(float deltaTime) {
    LevelContext& level = Level();
    if (checkTime > 0 && field.GetWorld().clock.now >= checkTime) {
        // Cleared before the check, which may set a new time through CheckWithDelay that must not
        // be lost.
        checkTime = 0;
        Check();
    }
    bool waits = level.progress.GameOver() || !level.LevelAppearanceComplete() || field.shuffle.shuffleInProcess ||
                 level.FieldPartChangeInProcess();
    if (waits) return field.hints.Restart();
    if (level.progress.VisualGoalsComplete()) return level.LevelComplete();
    field.playerMove.Update();
    field.hints.Update(deltaTime);
}

// --- goals

bool Calm::GoalsExist() const {
    return std::ranges::any_of(Level().progress.GetCurrentGoals(), [this](GameItem goal) {
        return std::ranges::any_of(Data().cellsData, [goal](const CellData& cell) { return Serves(cell, {goal}); });
    });
}

} // namespace game

/*
 * Runs a shuffle in time. Hints are stopped, ShuffleRules mixes the items, their views are sent to
 * the new cells, and after a fixed time the field is told to drop. shuffleInProcess is set for all
 * of that time, so a second request meanwhile is ignored.
 */
#include "board/shuffle/ShuffleController.h"

#include "board/GameField.h"
#include "board/input/InputManager.h"
#include "board/shuffle/ShuffleRules.h"

namespace game {

void ShuffleController::Reshuffle() {
    constexpr float NoMovesTime = 1.6666666f;
    constexpr float WholeTime = 3;
    field.hints.BreakMoveHelp();
    field.hints.BreakBoosterHandHelp();
    if (std::exchange(shuffleInProcess, true)) return;
    Level().ShowNoMovesHint();
    PlaySound("r_m3_no_moves_snd");
    // Both times count from now: the items trade places after about 1.67 seconds and the shuffle
    // ends at 3, about 1.33 later.
    After(NoMovesTime, [this] { Shuffle(false); });
    After(WholeTime, [this] { ShuffleEnd(); });
}

void ShuffleController::BonusShuffle() {
    constexpr float WholeTime = 1.6f;
    field.hints.BreakMoveHelp();
    field.hints.BreakBoosterHandHelp();
    if (std::exchange(shuffleInProcess, true)) return;
    Shuffle(true);
    After(WholeTime, [this] { ShuffleEnd(); });
}

void ShuffleController::Shuffle(bool bonusShuffle) {
    if (auto* input = field.GetWorld().Find<InputManager>()) input->UnselectCell();
    PlaySound("r_m3_reshuffle_snd");
    for (CellData* cell : ShuffleRules{Data(), field.patterns, bonusShuffle}.Shuffle()) {
        ItemData& item = *cell->itemData;
        // The rules only change which item belongs to which cell; what else depends on the cell is
        // brought in line here.
        item.generatorCell = cell->generator ? cell : nullptr;
        item.position = cell->position;
        ViewOf(item).MoveToCell();
    }
}

void ShuffleController::ShuffleEnd() {
    shuffleInProcess = false;
    field.gravity.DropField(0.1f);
}

} // namespace game

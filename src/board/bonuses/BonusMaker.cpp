/*
 * Turns a match into a bonus. The matched pieces are counted, taken from gravity, sent gliding
 * into the bonus cell and killed, and after that the new bonus is made, entered in the cell and
 * shown. Animation and removal run on after MakeBonus has returned, timed by GameParameters.
 */
#include "board/bonuses/BonusMaker.h"

#include <utility>

#include "board/GameField.h"

namespace game {

using engine::Vec2;

static constexpr float FlightInterval = 0.08f;

// Every cell in the list must hold an item, as it is dereferenced unchecked.
void BonusMaker::MakeBonus(const CellList& cells, CellData& bonusCell, GameItem bonus) {
    const GameParameters& tuning = Tuning();
    Level().CountBonusMade(bonus);
    float flight = tuning.makeBonusTime;
    for (CellData* cell : cells) {
        ItemData& item = *cell->itemData;
        ViewOf(*cell).Highlight(0);
        item.damageReceived = true;
        item.dieWithParticles = false;
        // What is wanted flies on from the new bonus, one after the other.
        field.hits.CountGoals(item, flight);
        // Clearing the flag keeps the piece from being sent to its goal a second time.
        if (std::exchange(item.flyToGoal, false)) {
            ViewOf(item).CreateFlyToGoalEffect(bonusCell.position, flight);
            // Grows for flying pieces alone: three of them leave at makeBonusTime, then 0.08 and
            // 0.16 later.
            flight += FlightInterval;
        }
        field.gravity.Disable(item);
        Merge(item, bonusCell, cell != &bonusCell);
        field.hits.KillItem(item, tuning.combinationRemoveDataDelay, tuning.combinationRemoveDataDelay, false);
    }

    ItemData& made = Data().Make(bonus, &bonusCell);
    // While this is set, HitCell passes over the new bonus.
    made.damageReceived = true;
    // A rainbow goes off as soon as it has settled.
    made.activateOnMatchFind = bonus == GameItem::Rainbow;
    bonusCell.itemData = &made;
    Data().Add(made);
    field.Show(made);
    field.gravity.FallAfterDelay(made, tuning.makeBonusTime);
    Views().CreateMergeLightEffect(bonusCell, tuning.createLightEffectDelay);
    Level().CountGameItemInit(bonus, field.ToWorld(bonusCell.position), 1);
}

// The chip flies into the bonus cell, squeezed along its way.
void BonusMaker::Merge(ItemData& item, const CellData& bonusCell, bool squeeze) {
    if (!item.view) return;
    const GameParameters& tuning = Tuning();
    Vec2 squeezed{tuning.chipBonusDeformationScaleWidth, tuning.chipBonusDeformationScaleHeight};
    // The squeeze is given for a move along a row; in the bonus cell's own column width and height
    // change places.
    if (item.cellData->x == bonusCell.x) std::swap(squeezed.x, squeezed.y);
    if (!squeeze) squeezed = {1, 1};
    field
        .Animate(tuning.makeBonusTime,
                 [&item, start = item.position, end = bonusCell.position, squeezed](float t) {
                     item.position = Lerp(start, end, t);
                     item.scale = Lerp(Vec2{1, 1}, squeezed, t);
                 })
        .Then([&item] { ViewOf(item).Vanish(); });
}

} // namespace game

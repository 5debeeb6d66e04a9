#include "board/bonuses/BonusMaker.h"

#include "board/GameField.h"

namespace game {

using engine::Vec2;

void BonusMaker::MakeBonus(const CellList& cells, CellData& bonusCell, GameItem bonus) {
    const GameParameters& tuning = Tuning();
    Level().CountBonusMade(bonus);
    float delay = 0;
    for (CellData* cell : cells) {
        ItemData& item = *cell->itemData;
        ViewOf(*cell).Highlight(0);
        item.damageReceived = true;
        item.dieWithParticles = false;
        if (CountForGoal(item, delay)) {
            item.flyToGoal = true;
            ViewOf(item).CreateFlyToGoalEffect(bonusCell.position, delay);
        }
        field.gravity.Disable(item);
        Merge(item, bonusCell, cell != &bonusCell);
        field.hits.KillItem(item, tuning.combinationRemoveDataDelay, tuning.combinationRemoveDataDelay, false);
        delay += tuning.chipDieDelay;
    }

    ItemData& made = Data().Make(bonus, &bonusCell);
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

bool BonusMaker::CountForGoal(const ItemData& item, float delay) {
    const GameParameters& tuning = Tuning();
    bool counts = field.plaids.UpdatePlaidsData(item.itemColor, 1, delay + tuning.chipFlyToPlaidGoalTime);
    delay += counts ? tuning.chipFlyToPlaidGoalTime : tuning.chipFlyToGoalTime;
    if (Level().progress.ContainsGoal(item.gameItem, item.itemColor)) {
        Level().progress.UpdateGoal(item.gameItem, item.itemColor, 1, delay);
        counts = true;
    }
    return counts;
}

// The chip flies into the bonus cell, squeezed along its way.
void BonusMaker::Merge(ItemData& item, const CellData& bonusCell, bool squeeze) {
    if (!item.view) return;
    const GameParameters& tuning = Tuning();
    Vec2 squeezed{tuning.chipBonusDeformationScaleWidth, tuning.chipBonusDeformationScaleHeight};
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

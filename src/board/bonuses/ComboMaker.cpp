/*
 * Turns a swap of two bonuses into one joint effect. MakeCombo picks the combo from the two kinds,
 * takes both items out of gravity, lets Merge slide them together and starts the routine for that
 * combo. The routine sleeps until the merge is over, then hands the effect to the line, bomb,
 * colour bomb or airplane code and has the used items killed. Each routine gets its Pair by value,
 * because it runs on after MakeCombo has returned.
 */
#include "board/bonuses/ComboMaker.h"

#include <utility>

#include "board/GameField.h"
#include "engine/platform/Log.h"

namespace game {

using engine::Seconds;
using engine::Vec2;
using enum GameItem;

ComboMaker::Combo ComboMaker::FindCombo(GameItem kind1, GameItem kind2) {
    constexpr KindSet lines{LineHorizontal, LineVertical};
    struct Rule {
        KindSet one, other;
        Combo combo;
    };
    // The first rule that fits wins, so the order counts: two equal colour bombs or airplanes need
    // their own rule before or apart from the one that takes any bonus as partner.
    const Rule rules[] = {
        {lines, lines, Combo::BothLines},
        {{Bomb}, {Bomb}, Combo::BigBomb},
        {lines, {Bomb}, Combo::BigLines},
        {{GameItem::ColorBomb}, {GameItem::ColorBomb}, Combo::SuperBomb},
        {{GameItem::ColorBomb}, kinds::Bonuses, Combo::ColorBomb},
        {{GameItem::Airplane}, {GameItem::Airplane}, Combo::TwoAirplanes},
        {{GameItem::Airplane}, kinds::Bonuses, Combo::Airplane},
    };
    // Both orders are tried, so it doesn't matter which item was swiped: a line with a bomb and a
    // bomb with a line both give BigLines.
    for (const Rule& rule : rules)
        if ((rule.one.Has(kind1) && rule.other.Has(kind2)) || (rule.one.Has(kind2) && rule.other.Has(kind1)))
            return rule.combo;
    return Combo::None;
}

// Only starts the combo and returns at once with the time to allow for it. If
// combinationRemoveDataDelay were 0.3, `delay` would be 0.4; two colour bombs would then return
// 2.0, just after their blast at 0.4 + 1.52 = 1.92. The effect is centred on targetCell, wherever
// the swipe began.
float ComboMaker::MakeCombo(CellData& swipedCell, CellData& targetCell) {
    const GameParameters& tuning = Tuning();
    Pair pair{swipedCell.itemData, targetCell.itemData, &targetCell, swipedCell.carpet || targetCell.carpet,
              GetCellSide(swipedCell, targetCell)};
    float delay = tuning.combinationRemoveDataDelay + 0.1f;

    Combo combo = FindCombo(pair.swiped->gameItem, pair.target->gameItem);
    if (combo == Combo::None) {
        engine::LogError("No combo for ", engine::EnumName(pair.swiped->gameItem), " and ",
                         engine::EnumName(pair.target->gameItem));
        // Without a combo the two go off separately; they aren't merged and stay under gravity.
        field.bonuses.Activate(*pair.swiped, delay);
        field.bonuses.Activate(*pair.target, delay);
        return delay;
    }

    for (ItemData* item : {pair.swiped, pair.target}) {
        item->willRemoved = true;
        item->activateOnCarpet |= pair.onCarpet;
        // From here Merge moves the items by writing their positions, so gravity must not move
        // them as well.
        field.gravity.Disable(*item);
    }
    if (combo != Combo::BigBomb) Views().CreateMergeLightEffect(targetCell, 0);
    if (pair.onCarpet) {
        field.carpets.SetCarpetDataForBonus(*pair.target);
        field.carpets.CheckCarpetWithDelay(*pair.target, targetCell, 0, pair.side);
    }
    Merge(pair, combo);

    switch (combo) {
        case Combo::BothLines:
            field.Run(ActivateBothLines(pair, delay));
            return delay;
        case Combo::BigBomb:
            field.Run(ActivateBigBomb(pair, delay));
            return delay + tuning.bombsComboActivationDelay;
        case Combo::BigLines:
            field.Run(ActivateBigLines(pair, delay));
            return delay;
        case Combo::SuperBomb:
            field.Run(ActivateSuperBomb(pair, delay));
            return delay + 1.6f;
        case Combo::ColorBomb:
            field.Run(ActivateColorBomb(pair, delay));
            return delay + 1;
        case Combo::TwoAirplanes:
            field.Run(ActivateTwoAirplanes(pair, delay));
            return delay;
        // Only an airplane with a line or a bomb is left here, as `None` has returned above.
        default:
            field.Run(ActivateAirplane(pair, delay));
            return delay;
    }
}

// Both slide together; those that are used up shrink into each other.
void ComboMaker::Merge(const Pair& pair, Combo combo) {
    // The swiped item is stretched along the swap: coming from the same column it ends 0.8 wide
    // and 1.2 high, from another column 1.2 wide and 0.8 high.
    constexpr Vec2 wide{1.2f, 0.8f};
    constexpr Vec2 high{0.8f, 1.2f};
    for (ItemData* item : {pair.swiped, pair.target}) {
        // Items that stay keep their size and opacity because their routine still shows them, such
        // as the two bombs before the big blast or the airplane that takes off.
        bool stays = combo == Combo::BigBomb || item->Is({GameItem::ColorBomb, GameItem::Airplane});
        Vec2 squeezed = stays ? Vec2{1, 1} : item->cellData->x == pair.cell->x ? high : wide;
        field
            .Animate(Tuning().makeComboTime,
                     [item, start = item->position, end = pair.cell->position, squeezed, stays](float t) {
                         item->position = Lerp(start, end, t);
                         item->scale = Lerp(Vec2{1, 1}, squeezed, t);
                         // Fades slowly at first: halfway through the merge the item still has an
                         // alpha of 0.75.
                         if (!stays) item->alpha = 1 - t * t;
                     })
            .Then([item, stays] {
                if (!stays) ViewOf(*item).Vanish();
            });
    }
}

void ComboMaker::Kill(ItemData& item, float dataRemoveDelay) {
    field.hits.KillItem(item, Tuning().combinationRemoveDataDelay, dataRemoveDelay, false);
}

// Makes `item` the occupant of the target cell and moves the other one to the cell it left. Both
// directions of the link are swapped, so cells and items keep agreeing. Positions aren't touched,
// since Merge has already brought both items to the target.
void ComboMaker::PutIntoCell(ItemData& item, const Pair& pair) {
    ItemData& other = pair.Other(item);
    if (item.cellData == pair.cell) return;
    std::swap(item.cellData->itemData, other.cellData->itemData);
    std::swap(item.cellData, other.cellData);
}

engine::Routine ComboMaker::ActivateBothLines(Pair pair, float delay) {
    const GameParameters& tuning = Tuning();
    // Killed before the wait, so the time until the data goes has to include `delay` as well as
    // the lines' own times.
    for (ItemData* item : {pair.swiped, pair.target})
        Kill(*item, tuning.lineRemoveDelay + delay + tuning.lineActivationDelay + tuning.dataLineRemoveDelay);
    co_await Seconds(delay);
    Level().CountBonusComboDestroy(field.ToWorld(pair.cell->position));
    field.bonuses.ActivateLine(*pair.cell, true, true, false);
    field.bonuses.ActivateLine(*pair.cell, false, true, false);
}

engine::Routine ComboMaker::ActivateBigBomb(Pair pair, float delay) {
    constexpr float Radius = 3.2f;
    co_await Seconds(delay);
    Level().CountBonusComboDestroy(field.ToWorld(pair.cell->position));
    ViewOf(*pair.swiped).Vanish();
    PlaySound("r_m3_booster_doubleDetonators_start_snd");
    ViewOf<BonusView>(*pair.target).SetBigBombAnimation();
    // The second wait is why MakeCombo adds bombsComboActivationDelay to its result for this
    // combo. Both items are killed only after the blast, so they hold their cells until then.
    co_await Seconds(Tuning().bombsComboActivationDelay);
    PlaySound("m3_booster_detonator_snd");
    PlaySound("m3_booster_doubleDetonators_snd");
    field.bonuses.ActivateBomb(*pair.cell, Radius);
    Kill(*pair.swiped, 0);
    Kill(*pair.target, 0);
}

// Three rows and three columns.
engine::Routine ComboMaker::ActivateBigLines(Pair pair, float delay) {
    co_await Seconds(delay);
    Level().CountBonusComboDestroy(field.ToWorld(pair.cell->position));
    Kill(*pair.swiped, delay);
    Kill(*pair.target, delay);
    PlaySound("r_m3_booster_megaFireworks_snd");
    if (pair.onCarpet) field.carpets.CheckCarpetsBigLines(*pair.cell);
    // Rows come first, then columns. A neighbour beyond the edge is skipped, so in a corner of the
    // board two rows and two columns go off instead of three each.
    for (int offset : {1, 0, -1})
        if (CellData* cell = Data().Neighbour(*pair.cell, 0, offset))
            field.bonuses.ActivateLine(*cell, true, true, pair.onCarpet);
    for (int offset : {1, 0, -1})
        if (CellData* cell = Data().Neighbour(*pair.cell, offset, 0))
            field.bonuses.ActivateLine(*cell, false, true, pair.onCarpet);
}

engine::Routine ComboMaker::ActivateSuperBomb(Pair pair, float delay) {
    constexpr float SpinTime = 1.52f;
    // The swiped bomb is timed to go when the merge ends; the target alone plays the spin and is
    // killed after the blast.
    field.hits.KillItem(*pair.swiped, delay, delay, false);
    co_await Seconds(delay);
    Level().CountBonusComboDestroy(field.ToWorld(pair.cell->position));
    Views().ShowGameOverlay();
    PlaySound("r_m3_booster_rainbowBallsMatching_snd");
    ViewOf<BonusView>(*pair.target).SetMergeAnimation();
    co_await Seconds(SpinTime);
    field.bonuses.ActivateBombOverBoard(*pair.cell);
    field.hits.KillItem(*pair.target, 0, delay, false);
    ViewOf(*pair.target).Vanish();
    PlaySound("m3_booster_doublebomb_snd");
    Views().HideGameOverlay();
}

engine::Routine ComboMaker::ActivateColorBomb(Pair pair, float delay) {
    ItemData& bomb = pair.Get(GameItem::ColorBomb);
    ItemData& other = pair.Other(bomb);
    GameItem kind = other.gameItem;
    if (pair.onCarpet) field.carpets.CheckCarpetWithDelay(bomb, *pair.cell, 0, pair.side);
    co_await Seconds(delay);
    // Has to come before the activation, which records the bomb's cell as the place its bolts fly
    // from. The combo isn't counted here because ActivateColorBombCombo does that.
    PutIntoCell(bomb, pair);
    field.colorBombs.ActivateColorBombCombo(bomb, kind);
    field.hits.KillItem(other, 0, 0, true);
}

engine::Routine ComboMaker::ActivateTwoAirplanes(Pair pair, float delay) {
    constexpr float Distance = 3;
    co_await Seconds(delay);
    Level().CountBonusComboDestroy(field.ToWorld(pair.cell->position));
    Kill(*pair.swiped, 0);
    ViewOf(*pair.swiped).Vanish();
    // Three airplanes leave 120 degrees apart: with a random angle of 30 they head for 30, 150 and
    // 270. The target item takes the first heading and the big explosion, the two new ones the
    // others.
    Vec2 direction = Vec2{Distance, 0}.Rotated(Data().random.Range(0.f, 360.f));
    for (float angle : {120.f, 240.f})
        if (ItemData* plane = field.hits.CreateItem(GameItem::Airplane, *pair.cell, false))
            field.airplanes.TakeOff(*plane, AirplaneMode::NoHitAround, direction.Rotated(angle));
    field.airplanes.TakeOff(*pair.target, AirplaneMode::BigExplosion, direction);
}

engine::Routine ComboMaker::ActivateAirplane(Pair pair, float delay) {
    ItemData& plane = pair.Get(GameItem::Airplane);
    // The load is a line or a bomb, since pairs with a colour bomb or a second airplane have
    // combos of their own; so whatever isn't a line means WithBomb.
    ItemData& load = pair.Other(plane);
    AirplaneMode mode = load.Is(LineHorizontal) ? AirplaneMode::WithHorizontalLine
                        : load.Is(LineVertical) ? AirplaneMode::WithVerticalLine
                                                : AirplaneMode::WithBomb;
    co_await Seconds(delay);
    Level().CountBonusComboDestroy(field.ToWorld(pair.cell->position));
    PlaySound("r_m3_booster_helicopterCarrying_snd", 0.2f);
    // The airplane must start from the target cell, so the load changes places with it if needed
    // and is killed in the other cell. That cell is freed as late as one at distance 1 from a
    // blast.
    PutIntoCell(plane, pair);
    Kill(load, field.bonuses.DelaysAt(1).dataRemove);
    field.airplanes.TakeOff(plane, mode);
}

} // namespace game

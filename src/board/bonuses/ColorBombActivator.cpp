/*
 * Runs colour bombs from the first flash to the common clear-up. Every activation ends in Start,
 * which records the bomb and launches a Work routine; its volleys only collect targets in
 * hitItems, or have Convert turn them first. Update ends the run once the last bolt has landed and
 * `working` is back at zero, then hits everything collected. Bombs of one run share hitItems,
 * convertedCells and both timers, so none may clear them by itself.
 */
#include "board/bonuses/ColorBombActivator.h"

#include <algorithm>

#include "board/GameField.h"
#include "board/gravity/DropRules.h"

namespace game {

using enum GameItem;

void ColorBombActivator::ActivateColorBomb(ItemData& item1, ItemData& item2) {
    bool first = item1.Is(GameItem::ColorBomb);
    ItemData& bomb = first ? item1 : item2;
    ItemData& partner = first ? item2 : item1;
    bool onCarpet = item1.cellData->carpet || item2.cellData->carpet;
    bomb.activateOnCarpet = partner.activateOnCarpet = onCarpet;
    Level().CountBonusDestroy(field.ToWorld(bomb.position));
    Start(bomb, partner.itemColor, None, &partner);
}

void ColorBombActivator::ActivateColorBomb(ItemData& bomb) {
    bomb.activateOnCarpet |= bool(bomb.cellData->carpet);
    Level().CountBonusDestroy(field.ToWorld(bomb.position));
    // The colour is chosen before Start records this bomb, so only bombs already in the run rule
    // colours out.
    Start(bomb, GetItemColorForColorBomb(), None, nullptr);
}

void ColorBombActivator::ActivateColorBombCombo(ItemData& bomb, GameItem otherBonus) {
    Level().CountBonusComboDestroy(field.ToWorld(bomb.position));
    Start(bomb, GetItemColorForColorBomb(), otherBonus, nullptr);
}

void ColorBombActivator::Start(ItemData& bomb, ItemColor color, GameItem combo, ItemData* partner) {
    Data().pauseMatch = true;
    activated = true;
    bomb.activated = true;
    ViewOf<BonusView>(bomb).SetActivateAnimation();
    ColorBomb started{&bomb, bomb.cellData, color, combo};
    colorBombs.push_back(started);
    // Raised before the routine runs, so that Update can't end the run before this bomb has fired.
    // Work holds its own copy of the record, so changes to colorBombs don't reach it.
    ++working;
    field.Run(Work(started, partner));
}

engine::Routine ColorBombActivator::Work(ColorBomb bomb, ItemData* partner) {
    constexpr float FirstWait = 0.4f;
    constexpr float Interval = 0.1f;
    co_await engine::Seconds(Tuning().colorBombEffectDelay);
    if (Level().FieldAppearanceComplete()) {
        field.hits.RemoveItemData(*bomb.item, 0);
        if (partner) field.gravity.Enable(*partner);
        co_await engine::Seconds(hitCellsMaxDelay + FirstWait);
    }
    // With 0.25 s of hits pending it sleeps 0.35 s and looks again; with none pending it fires,
    // and leaves if the board is calm. The calm test follows the volley, so items that have just
    // come to rest are still marked.
    while (Level().FieldAppearanceComplete()) {
        float pending = std::max(hitCellsMaxDelay, 0.f);
        if (pending <= 0) {
            FireVolley(bomb);
            if (field.calm.NothingMoves(true)) break;
        }
        co_await engine::Seconds(pending + Interval);
    }
    --working;
}

void ColorBombActivator::Update(float deltaTime) {
    // Runs down even without a colour bomb: others set this delay too, and a new bomb starts by
    // waiting for it.
    hitCellsMaxDelay = std::max(hitCellsMaxDelay - deltaTime, 0.f);
    if (!activated) return;
    if (!Level().FieldAppearanceComplete()) return DestroyColorBombs();
    colorBombDestroyTimer -= deltaTime;
    if (colorBombDestroyTimer <= 0 && working == 0) DestroyItemsAndColorBombs();
}

// --- what it aims at

ItemColor ColorBombActivator::GetItemColorForColorBomb() {
    ItemColor best = ItemColor::None;
    size_t most = 0;
    for (const AvailableColor& available : Data().availableColors.colors) {
        if (std::ranges::find(colorBombs, available.color, &ColorBomb::color) != colorBombs.end()) continue;
        size_t count = GetCellsByColorForColorBomb(available.color, false).size();
        // Only a larger count wins: with 4, 7 and 7 items the second colour is taken. The first
        // free colour is accepted even with no items, so `None` means that no colour was free.
        if (best != ItemColor::None && count <= most) continue;
        best = available.color;
        most = count;
    }
    return best;
}

CellList ColorBombActivator::GetCellsByColorForColorBomb(ItemColor color, bool restingOnly) const {
    CellList cells;
    // Items without a colour carry `None` as well and would otherwise match.
    if (color == ItemColor::None) return cells;
    for (CellData& cell : Data().cellsData) {
        ItemData* item = cell.itemData;
        // Together with the hitItems test below, this keeps later volleys from marking a target
        // twice.
        if (!item || item->killed || item->itemColor != color || convertedCells.Has(cell)) continue;
        if (cell.jelly || cell.shutter || cell.cloud || cell.plaid || cell.IsCellBlockedBySnail()) continue;
        if (item->gravity.IsFall() || std::ranges::find(hitItems, item) != hitItems.end()) continue;
        if (restingOnly && NextCellAvailable(Data(), cell)) continue;
        cells.push_back(&cell);
    }
    return cells;
}

void ColorBombActivator::FireVolley(const ColorBomb& bomb) {
    CellList targets = GetCellsByColorForColorBomb(bomb.color, true);
    if (targets.empty()) return;
    if (bomb.combo == None) {
        engine::Vec2 from = bomb.cell->position;
        std::ranges::stable_sort(targets, {}, [&](const CellData* cell) { return Distance(from, cell->position); });
    }
    const GameParameters& tuning = Tuning();
    float delay = 0;
    for (CellData* cell : targets) {
        Mark(bomb, *cell, delay);
        delay += tuning.colorBombEffectEachCellDelay;
    }
    // The loop leaves `delay` one step past the last bolt. Three targets with a step of 0.1 and a
    // flight of 0.5 give 0.5 + 0.3 - 0.1 = 0.7, so the timer becomes at least 0.8.
    float lastArrives = tuning.colorBombEffectFlyTime + delay - tuning.colorBombEffectEachCellDelay;
    colorBombDestroyTimer = std::max(colorBombDestroyTimer, lastArrives + 0.1f);
    field.playerMove.UpdateControllersTime(lastArrives + PlayerMove::Rest);
}

void ColorBombActivator::Mark(const ColorBomb& bomb, CellData& cell, float delay) {
    ItemData& item = *cell.itemData;
    float arrives = delay + Tuning().colorBombEffectFlyTime;
    item.colorBombTarget = true;
    Views().CreateColorBombBoltEffect(bomb.cell->position, item, bomb.color, delay);
    Level().CountGameItemAffectedByRainbow(field.ToWorld(bomb.cell->position), 1);
    // Only chips and bonuses turn: a flask would never be collected.
    bool turns = bomb.combo != None && !cell.Blocked() && item.Is(kinds::Bonuses | KindSet{ColorChip});
    if (turns) {
        // Noted at once although the item turns only when the bolt arrives, or the next volley
        // would aim here again. The kind is copied below because `bomb` belongs to a routine that
        // may be over by then.
        convertedCells.Add(cell);
        After(arrives, [this, &cell, kind = bomb.combo] { Convert(cell, kind); });
    } else {
        hitItems.push_back(&item);
    }
    field.carpets.CheckCarpetWithDelay(*bomb.item, cell, arrives);
}

void ColorBombActivator::Convert(CellData& cell, GameItem kind) {
    // The run may have been cut short while the bolt was in flight.
    if (!activated) return;
    if (kind == LineHorizontal || kind == LineVertical)
        kind = Data().random.Value() > 0.5f ? LineHorizontal : LineVertical;
    hitItems.push_back(field.hits.CreateItem(kind, cell, true));
}

// --- the end

float ColorBombActivator::HitMarkedItems() {
    float delay = 0;
    // The list is taken over first, so hits made here can't change it while it is walked.
    for (ItemData* item : std::exchange(hitItems, {})) {
        item->colorBombTarget = false;
        if (item->killed) continue;
        if (item->IsBonus() && !item->cellData->Blocked()) {
            // Bonuses go off in turn: three with a step of 0.1 start at 0.1, 0.2 and 0.3, and 0.3
            // is returned. Other items are hit at once and add nothing.
            delay += Tuning().colorBonusActivationDelay;
            if (item->Is(Airplane))
                field.airplanes.TakeOffWithDelay(*item, AirplaneMode::FromColorBomb, delay);
            else
                field.bonuses.Activate(*item, delay);
        } else {
            field.bonuses.HitCell(GameItem::ColorBomb, *item->cellData, 0, Tuning().chipDataRemoveDelay);
        }
    }
    return delay;
}

void ColorBombActivator::DestroyItemsAndColorBombs() {
    for (const ColorBomb& bomb : std::vector(colorBombs)) {
        field.hits.HitAround(*bomb.cell, bomb.color);
        field.hits.HitPlate(*bomb.cell, 0);
    }
    if (!hitItems.empty()) PlaySound("r_m3_booster_rainbowBall_tips_impact_snd");
    float lastDelay = HitMarkedItems();
    DestroyColorBombs();
    field.snails.UpdateSnails(lastDelay);
    field.playerMove.UpdateControllersTime(lastDelay + PlayerMove::Rest);
    field.gravity.DropField(0);
}

void ColorBombActivator::DestroyColorBombs() {
    for (const ColorBomb& bomb : colorBombs) field.hits.Leave(*bomb.item, {});
    // Matters when the run is cut short; after HitMarkedItems the marks are already cleared.
    for (ItemData* item : hitItems) item->colorBombTarget = false;
    EndRun();
    Data().pauseMatch = false;
    field.calm.CheckWithDelay();
}

// Leaves `working` alone: routines that are still waiting lower it themselves, and zeroing it here
// would take it below zero.
void ColorBombActivator::EndRun() {
    colorBombs.clear();
    hitItems.clear();
    convertedCells = {};
    hitCellsMaxDelay = colorBombDestroyTimer = 0;
    activated = false;
}

void ColorBombActivator::Reset() {
    EndRun();
    working = 0;
}

} // namespace game

/*
 * Applies the special rules of single obstacles: it decides what a hit does, then spreads the
 * visible result, the goal and the removal over time with After and field.hits. Bulbs and columns
 * take one hit at a time behind their damageReceived flag, while idols and dishes use willRemoved
 * to start their end just once. Polaroids, mushrooms and compasses act as groups, so their methods
 * go through all items on the board.
 */
#include "board/obstacles/Obstacles.h"

#include <algorithm>

#include "board/GameField.h"
#include "board/obstacles/ObstacleQueries.h"

namespace game {

using enum GameItem;

// --- bulbs

static std::vector<int> LitLamps(const BulbData& bulbs, ItemColor itemColor) {
    // The result holds positions, not colours: with the first and third lamps lit and None asked
    // for, it is {0, 2}.
    std::vector<int> lamps;
    for (int i = 0; i < 4; ++i) {
        ItemColor color = bulbs.colors[i];
        if (color != ItemColor::None && (itemColor == ItemColor::None || color == itemColor)) lamps.push_back(i);
    }
    return lamps;
}

void Obstacles::HitBulbs(CellData& cell, float delay, ItemColor itemColor) {
    BulbData* bulbs = cell.Bulbs();
    if (!bulbs || bulbs->damageReceived) return;
    std::vector<int> lamps = LitLamps(*bulbs, itemColor);
    // The shown life waits for the chip's flight as well, while the lamp's own hit animation
    // starts after the plain delay.
    if (!lamps.empty()) PutOut(*bulbs, Data().random.Pick(lamps), delay, Tuning().chipFlyToGoalTime + delay);
}

void Obstacles::HitBulbsByAirplane(CellData& cell, float delay) {
    BulbData* bulbs = cell.Bulbs();
    if (!bulbs || bulbs->damageReceived) return;
    std::vector<int> lamps = LitLamps(*bulbs, ItemColor::None);
    // The cell's own lamp replaces the whole list, so the random pick below has one choice. If it
    // is out, any lit lamp may be picked.
    if (IsBulbWhole(cell)) lamps = {GetBulbIndex(cell)};
    if (!lamps.empty()) PutOut(*bulbs, Data().random.Pick(lamps), delay, delay);
}

void Obstacles::PutOut(BulbData& bulbs, int lamp, float delay, float showDelay) {
    bulbs.damageReceived = true;
    --bulbs.lives;
    field.hits.DecreaseLive(bulbs, showDelay);
    // The lamp goes dark in the data at once, and the view gets the colour it had. The lamp must
    // be lit, which both callers see to.
    ItemColor color = std::exchange(bulbs.colors[lamp], ItemColor::None);
    ViewOf<BulbsView>(bulbs).ShowHitAnimationWithDelay(lamp, color, delay);
    Level().progress.UpdateGoal(Bulbs, ItemColor::None, 1, Tuning().chipFlyToGoalTime + delay);
    // The goal above counts each lamp; only the last one removes the box, and not if it is already
    // killed.
    if (bulbs.lives > 0 || bulbs.killed) return;

    float removeDelay = Tuning().bulbsDataRemoveDelay + delay;
    field.hits.Leave(bulbs, {.shownAfter = delay, .cellFreeAfter = removeDelay});
    PlaySound("r_m3_obstacle_sodaShelf_dead_snd", removeDelay);
}

// --- column

void Obstacles::HitColumn(ItemData& column, float delay) {
    After(delay, [this, &column] {
        // Checked when the delay is over, not when the hit is ordered, so of several hits under
        // way the first to land takes the life.
        if (column.damageReceived || column.lives <= 0) return;
        column.damageReceived = true;
        --column.lives;
        bool flies = column.lives == 0 && Level().progress.ContainsGoal(Column, column.itemColor);
        column.flyToGoal = flies;
        constexpr float SinkTime = 0.7f; // of the vase, once nothing carries it any more
        if (flies) Level().progress.UpdateGoal(Column, column.itemColor, 1, Tuning().chipFlyToGoalTime + SinkTime);
        ViewOf<ColumnView>(column).UpdateView();
        // The column keeps its top cell until the removal delay has passed.
        After(GetRemoveItemDataDelay(Column), [this, &column, flies] { DropColumn(column, flies); });
    });
}

void Obstacles::DropColumn(ItemData& column, bool flies) {
    CellData& top = *column.cellData;
    top.itemData = nullptr;
    // The column moves down a cell even with its last life, so there must be a cell below its top.
    column.cellData = Data().Neighbour(top, 0, 1);
    column.position = column.cellData->position;
    if (column.lives > 0) return;

    float last = GetRemoveItemDataDelay(Column) + (flies ? 0.1f : 0.05f);
    field.hits.Leave(column, {.shownAfter = Leaving::ByItself, .cellFreeAfter = last});
}

// --- flask

void Obstacles::SetFlaskColor(ItemData& flask, float delay, ItemColor color) {
    // The colour counts at once; only its display waits for the delay.
    flask.itemColor = color == ItemColor::None ? Data().GetRandomColor() : color;
    ViewOf<FlaskView>(flask).SetColorWithDelay(delay);
    field.gravity.StartFall(flask);
}

// --- polaroid

void Obstacles::HitPolaroid(ItemData& polaroid, float delay) {
    if (!Level().progress.ContainsGoal(Polaroid, ItemColor::None)) return;
    constexpr float ShotTime = 0.3f;
    float goalDelay = Tuning().chipFlyToGoalTime + delay + ShotTime;
    Level().progress.UpdateGoal(Polaroid, ItemColor::None, 1, goalDelay);
    // Asked again after the update: if the goal is gone now, this photo was the last one, and all
    // polaroids end together.
    bool last = !Level().progress.ContainsGoal(Polaroid, ItemColor::None);
    ViewOf<PolaroidView>(polaroid).CreateFlyToGaolEffect(delay, last);
    if (!last) return;
    for (ItemData* item : Data().itemsData) {
        if (!item->Is(Polaroid)) continue;
        item->lives = 0;
        ViewOf<PolaroidView>(*item).SetView(goalDelay);
    }
}

// --- mushrooms

bool Obstacles::AllMushroomsWasHit(int groupId) const {
    // Two shown lives mark a flower not hit yet. A group without flowers counts as hit.
    return std::ranges::none_of(Data().itemsData, [&](const ItemData* item) {
        return item->Is(Flower) && item->groupId == groupId && item->shownLives == 2;
    });
}

void Obstacles::KillFlowers(int groupId) {
    float delay = Tuning().mushroomsDieDelay;
    // Goes over a copy, so itemsData may change while the flowers are killed.
    for (ItemData* item : std::vector(Data().itemsData)) {
        if (!item->Is(Flower) || item->groupId != groupId) continue;
        ViewOf(*item).CreateBrokenEffect(delay);
        field.hits.KillItem(*item, delay, delay + GetRemoveItemDataDelay(Flower), true);
    }
}

// --- compass

void Obstacles::TurnAllCompassesInLevel() {
    bool first = true;
    for (ItemData* item : Data().itemsData) {
        if (!item->Is(Compass)) continue;
        if (std::exchange(first, false)) {
            // Directions run from 1 to 4 and wrap: 1 becomes 2, and 4 becomes 1. The first compass
            // in the list sets the direction for all.
            int next = static_cast<int>(item->arrowDirection) % 4 + 1;
            compassArrowDirection = static_cast<CompassArrowDirection>(next);
        }
        TurnCompass(*item, Tuning().turnCompassesDelay);
    }
}

void Obstacles::TurnCompass(ItemData& compass, float delay) {
    After(delay, [this, &compass] {
        // While a colour bomb is at work the turn is put off again and again. The shared direction
        // is read when the turn happens, not when it was ordered.
        if (field.colorBombs.ColorBombActivated()) return TurnCompass(compass, Tuning().colorBombEffectDelay);
        if (compass.IsLive()) compass.arrowDirection = compassArrowDirection;
    });
}

// --- idols and dishes

void Obstacles::CheckLastBreak(ItemData& item) {
    constexpr float FallTime = 1;
    constexpr float FuseTime = 0.7f;
    if (item.willRemoved) return;
    // The life about to go is still shown, so the limits here are one above what the player will
    // see.
    if (item.Is(kinds::Idols) && item.shownLives <= 3) {
        item.willRemoved = true;
        After(FallTime, [this, &item] { field.hits.KillItem(item, 0, 0, true); });
    } else if (item.Is(Dish) && item.shownLives == 2) {
        item.willRemoved = true;
        PlaySound("r_m3_booster_plateBomb_snd");
        PlaySound("m3_plateBomb_wick_snd");
        After(FuseTime, [this, &item] { field.bonuses.ActivateDish(item); });
    }
}

// --- artefact

bool Obstacles::CheckArtefactOut(ItemData& item) {
    // A cover on the exit cell holds the artefact back. True means that the item is being removed.
    if (!item.Is(Artefact) || !item.cellData->artefactOut || item.cellData->Blocked()) return false;
    field.hits.KillItem(item, 0, 0, true);
    PlaySound("r_m3_artifact_collect_snd");
    return true;
}

} // namespace game

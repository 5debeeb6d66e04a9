/*
 * Adds jelly and relights the lives of bushes, depending on two flags that tell whether such an
 * obstacle was hit since the last update. Jelly comes in two ways: one random spread from
 * IncreaseJelly, or a timed spill that creates hidden jelly first and reveals it once the view has
 * played. Both count the Jelly goal back by one for each new piece.
 */
#include "board/obstacles/Growth.h"

#include <utility>

#include "board/GameField.h"
#include "board/obstacles/ObstacleQueries.h"

namespace game {

using enum GameItem;

void Growth::UpdateJelly() {
    // Reading the flag also clears it, so each call judges only what happened since the one
    // before.
    if (!std::exchange(jellyDamageReceived, false)) IncreaseJelly();
}

void Growth::IncreaseJelly() {
    struct Step {
        CellData* from;
        CellData* to;
    };
    std::vector<Step> steps;
    std::vector<Step> ontoGenerators; // only when there is no other way
    CellMarks ignored = field.airplanes.Targets().FlyBonusIgnoredCells();
    for (CellData& cell : Data().cellsData) {
        bool spreads = cell.jelly && cell.jelly->IsLive() && !cell.jelly->hidden;
        if (!spreads || ignored.Has(cell)) continue;
        // A cell beside two jellies is listed twice, once for each source, because Grow needs to
        // know where the jelly comes from.
        for (CellData* to : CellsAvailableForJellyGrowth(Data(), cell, false).cells)
            (to->generator ? ontoGenerators : steps).push_back({&cell, to});
    }
    if (steps.empty()) steps = ontoGenerators;
    if (steps.empty()) return;

    auto [from, to] = Data().random.Pick(steps);
    ItemData* jelly = field.hits.CreateItem(Jelly, *to, true);
    ViewOf<JellyView>(*jelly).Grow(*from);
    Level().progress.UpdateGoal(Jelly, ItemColor::None, -1, 0);
}

void Growth::SpillHoney(CellData& cell, float delay) {
    if (cell.exist) field.Run(Spill(cell, delay));
}

engine::Routine Growth::Spill(CellData& cell, float delay) {
    // Set before the first wait, so an UpdateJelly during the spill adds no further jelly.
    jellyDamageReceived = true;
    CreateHoney(cell);
    co_await engine::Seconds(delay);

    JellyGrowth growth = CellsAvailableForJellyGrowth(Data(), cell, true);
    for (CellData* open : growth.cells) CreateHoney(*open);
    // Added after the neighbours are laid, as the barrel's own cell has its honey already and has
    // no digit in the code.
    growth.cells.push_back(&cell);
    PlayAnySound("m3_obstacle_jelly_0{0}_snd", 2);
    co_await engine::Seconds(Views().SpillHoney(cell, growth.code));

    for (CellData* honey : growth.cells) {
        // The jelly may have gone during the wait.
        if (!honey->jelly) continue;
        honey->jelly->hidden = false;
        honey->jelly->damageReceived = true;
        ViewOf<JellyView>(*honey->jelly).SetHidden(false);
    }
}

// Not to be washed away by the blast that broke the barrel, nor by what follows at once.
void Growth::CreateHoney(CellData& cell) {
    // Existing jelly stays as it is, and the goal isn't changed for it.
    if (cell.jelly) return;
    ItemData& honey = *field.hits.CreateItem(Jelly, cell, true);
    honey.hidden = true;
    ViewOf<JellyView>(honey).SetHidden(true);
    Level().progress.UpdateGoal(Jelly, ItemColor::None, -1, 0);
}

void Growth::UpdateBushes() {
    if (std::exchange(bushDamageReceived, false)) return;
    bool grown = false;
    for (ItemData* bush : Data().itemsData) {
        if (!bush->Is(Bush) || bush->shownLives != 1 || !bush->IsLive()) continue;
        bush->lives = bush->shownLives = 2;
        ViewOf(*bush).Hit();
        grown = true;
    }
    if (grown) PlaySound("r_m3_obstacle_candle_fireOut_snd");
}

} // namespace game

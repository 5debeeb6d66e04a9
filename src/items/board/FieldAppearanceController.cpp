/*
 * Fades the cells of a board with a radius that grows around a randomly picked cell: a cell inside
 * it changes its alpha frame by frame, and the pictures read the result through AlphaOf.
 * StartAppearance must come first, as it sets up the alphas and the start cell that Update works
 * with. The level screen is told when the last cell is opaque and when the fading out begins.
 */
#include "items/board/FieldAppearanceController.h"

#include "foundation/sound/SoundSheduler.h"
#include "items/ItemViews.h"

namespace game {

static const engine::Register<FieldAppearanceController> known;

void FieldAppearanceController::StartAppearance() {
    auto& cells = Get<GameField>()->Data().cellsData;
    alphas.assign(cells.size(), 0);
    startCell = &GetWorld().random.Pick(cells);
    appearanceRadius = 0;
    appearance = running = true;
    complete = false;
}

void FieldAppearanceController::MomentalAppearance() {
    constexpr float Everywhere = 10000;
    // Wider than the distances on a board, so the cells fade in together, still at
    // cellAppearanceSpeed.
    appearanceRadius = Everywhere;
}

void FieldAppearanceController::StartDisappear() {
    SoundSheduler::Play("r_m3_field_off_snd");
    Get<ItemViews>()->Screen().SetFieldAppearanceComplete(false);
    // The radius stays as it is, so the cells that the wave has reached begin to fall at once.
    appearance = complete = false;
    running = true;
}

void FieldAppearanceController::Update() {
    constexpr float Far = 11.5f, Fading = 4;
    // Full up to 7.5 from the middle, gone at 11.5; at 9.5 it is (11.5 - 9.5) / 4 = 0.5. It comes
    // before the return below because a part can also move while no fade runs.
    nearness = engine::Clamp01((Far - std::abs(Owner().Position().y)) / Fading);
    auto& field = *Get<GameField>();
    if (!running || !field.IsGenerated()) return;
    const GameParameters& tuning = Tuning();
    float time = GetWorld().clock.delta;
    appearanceRadius += tuning.cellAppearanceWaveSpeed * time;

    bool done = true;
    for (const CellData& cell : field.Data().cellsData) {
        // Not clamped here, only in AlphaOf. A cell reached early may climb to 1.6 while the last
        // one gets to 1; on the way out it then stays opaque until it falls below 1, so the last
        // to appear are the first to fade.
        float& alpha = alphas[cell.index];
        if (Distance(cell, *startCell) < appearanceRadius)
            alpha += (appearance ? 1 : -1) * tuning.cellAppearanceSpeed * time;
        done &= appearance ? alpha >= 1 : alpha <= 0;
    }
    if (!done) return;
    running = false;
    if (appearance) Complete();
}

void FieldAppearanceController::Complete() {
    complete = true;
    Get<ItemViews>()->Screen().SetFieldAppearanceComplete(true);
}

} // namespace game

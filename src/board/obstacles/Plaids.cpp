/*
 * Counts chips into plaids and takes away those that are full. UpdatePlaidsData lowers the count
 * at once, while RollUp waits for the chips and the animation before it frees the cells and looks
 * for matches there.
 */
#include "board/obstacles/Plaids.h"

#include <algorithm>

#include "board/GameField.h"

namespace game {

bool Plaids::UpdatePlaidsData(ItemColor itemColor, int count, float delay) {
    bool taken = false;
    for (PlaidData* plaid : Data().plaidsData) {
        // The count isn't shared out: 3 chips bring plaids that want 2 and 5 down to 0 and 2. A
        // full plaid wants 0 and is skipped, so it isn't destroyed again here.
        int wanted = std::min(count, plaid->count);
        if (plaid->goalColor != itemColor || wanted <= 0) continue;
        taken = true;
        plaid->count -= wanted;
        auto& view = ViewOf<PlaidView>(*plaid);
        view.UpdateCount(delay, wanted);
        view.ApplyForce(std::max(delay - Tuning().chipAddForceToPlaidGoalDelay, 0.f));
        if (plaid->count == 0) Destroy(*plaid, delay);
    }
    return taken;
}

void Plaids::DestroySatisfied() {
    for (PlaidData* plaid : Data().plaidsData)
        if (plaid->count == 0) Destroy(*plaid, 0);
}

void Plaids::UpdatePlaidGoalConstraints() {
    for (PlaidData* plaid : Data().plaidsData) ViewOf<PlaidView>(*plaid).ConstraintGoal(false);
}

void Plaids::Destroy(PlaidData& plaid, float delay) { field.Run(RollUp(plaid, delay)); }

engine::Routine Plaids::RollUp(PlaidData& plaid, float delay) {
    co_await engine::Seconds(delay);
    co_await engine::Seconds(ViewOf<PlaidView>(plaid).PlaidDieAnimation());
    // The list holds plain pointers, so the plaid can still be read below.
    std::erase(Data().plaidsData, &plaid);
    for (int x = plaid.x1; x <= plaid.x2; ++x) {
        for (int y = plaid.y1; y <= plaid.y2; ++y) {
            CellData& cell = *Data().GetCellByCoords(x, y);
            // Both bounds are inclusive. A cell that points to another plaid keeps it.
            if (cell.plaid == &plaid) cell.plaid = nullptr;
            field.matches.FindMatch(cell);
        }
    }
    field.calm.CheckWithDelay();
}

} // namespace game

/*
 * Shows what happens between items. The methods pick a template from the configuration, let the
 * views create it at a world place, and hand the details to the component on it. Where the effect
 * or its component is missing, they do nothing more, so play doesn't depend on them.
 */
#include "items/effects/EffectsController.h"

#include "items/ItemViews.h"
#include "items/config/GameConfiguration.h"
#include "items/effects/BombEffect.h"
#include "items/effects/ColorBombBolt.h"
#include "items/effects/LineEffect.h"

namespace game {

using engine::Object;
using engine::Vec2;

void EffectsController::CreateSwipeEffect(Vec2 from, Vec2 to) const {
    // Rows are compared with a tolerance, as places are floats. A swipe from (2, 3) to (3, 3) is
    // horizontal and shown at (2.5, 3).
    bool horizontal = std::abs(from.y - to.y) < 0.1f;
    const GameConfiguration& look = Look();
    Vec2 middle = views.Field().ToWorld((from + to) / 2);
    Object* made = views.CreateEffect(horizontal ? look.horizontalSwipeEffect : look.verticalSwipeEffect, middle, 1);
    // The template sweeps to the right, or up.
    if (made && (from.x > to.x + 0.1f || from.y > to.y + 0.1f)) made->SetLocalRotation(made->LocalRotation() + 180);
}

void EffectsController::CreateLineEffect(const CellData& cell, bool horizontal, const CellData* firstBlock,
                                         const CellData* secondBlock, bool crossBonus) const {
    const GameConfiguration& look = Look();
    Object* made = views.CreateEffect(horizontal ? look.lineEffectHorizontal : look.lineEffectVertical,
                                      views.Field().ToWorld(cell.position), 2);
    auto* line = made ? made->Get<LineEffect>() : nullptr;
    if (!line) return;
    // 0 stands for no block, and LineEffect lets such a half fly on.
    auto reach = [&](const CellData* block) { return block ? Distance(cell, *block) : 0; };
    line->Init(reach(firstBlock), reach(secondBlock), crossBonus);
}

void EffectsController::CreateBombEffect(Vec2 position, float radius) const {
    Object* made = views.CreateEffect(Look().newBombEffect, views.Field().ToWorld(position), 2);
    if (auto* blast = made ? made->Get<BombEffect>() : nullptr) blast->Init(radius);
}

// The bolt keeps the address of the target and reads it again after the delay and on arrival, so a
// temporary copy won't do.
void EffectsController::CreateColorBombBoltEffect(Vec2 from, ItemData& target, ItemColor color, float delay) const {
    Object* made = views.CreateEffect(Look().colorBombParticlesEffect, views.Field().ToWorld(from));
    if (auto* bolt = made ? made->Get<ColorBombBolt>() : nullptr) bolt->Init(views, target, color, delay);
}

} // namespace game

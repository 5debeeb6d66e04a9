#pragma once

#include "board/GameField.h"

namespace game {

class ItemViews;

// What happens between the items of a board: beams, blasts, bolts, flashes. It only shows; the templates of the effects
// and what they look like are in `GameConfiguration`. Places are in the space of the board part.
class EffectsController {
public:
    explicit EffectsController(ItemViews& views) : views(views) {}

    void CreateSwipeEffect(engine::Vec2 from, engine::Vec2 to) const;
    void CreateLineEffect(const CellData& cell, bool horizontal, const CellData* firstBlock,
                          const CellData* secondBlock, bool crossBonus) const;
    void CreateBombEffect(engine::Vec2 position, float radius) const;
    void CreateColorBombBoltEffect(engine::Vec2 from, ItemData& target, ItemColor color, float delay) const;

private:
    ItemViews& views;
};

} // namespace game

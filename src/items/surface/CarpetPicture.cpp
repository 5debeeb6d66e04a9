/*
 * Makes moss push in from a neighbouring cell, by turning a side into a direction for its tile and
 * adding an effect.
 */
#include "items/surface/CarpetPicture.h"

#include "items/surface/SurfaceTile.h"

namespace game {

static const engine::Register<CarpetPicture> known;

static engine::Vec2 DirectionOf(Side side) {
    // Indexed by the value of Side; entry 0 is no direction, which makes the tile grow from its
    // middle.
    constexpr engine::Vec2 directions[] = {{}, {0, 1}, {1, 0}, {0, -1}, {-1, 0}};
    return directions[static_cast<int>(side)];
}

void CarpetPicture::Spread(Side to) {
    if (auto* tile = Owner().GetBelow<SurfaceTile>()) tile->Grow(DirectionOf(to));
    Views().CreateEffect("effects/MossGrows", Owner().Position(), 2);
}

} // namespace game

/*
 * Adds ripples to the usual picture when jelly grows, comes out of hiding, is selected or dies.
 * They go to one service of the world that the tiles read while drawing, so a wave started here
 * also moves the neighbours.
 */
#include "items/surface/JellyPicture.h"

#include "foundation/sound/AnySound.h"
#include "items/surface/Ripples.h"
#include "items/surface/SurfaceTile.h"

namespace game {

static const engine::Register<JellyPicture> known;

void JellyPicture::Tremble() const { GetWorld().Get<Ripples>().Add(Owner().Position()); }

void JellyPicture::Grow(const CellData& from) {
    PlayAnySound("r_m3_obstacle_jelly_0{0}_snd", 2);
    // Out of a cell at (2, 3) into one at (3, 3) the direction is (1, 0), a push to the right.
    if (auto* tile = Owner().GetBelow<SurfaceTile>()) tile->Grow(Data().cellData->position - from.position);
    Tremble();
}

void JellyPicture::SetHidden(bool hidden) {
    SetFade(hidden ? 0 : 1);
    if (hidden) return;
    if (auto* tile = Owner().GetBelow<SurfaceTile>()) tile->Grow({});
    Tremble();
}

void JellyPicture::Select() {
    ItemPicture::Select();
    Tremble();
}

float JellyPicture::PlayDeath() {
    Tremble();
    return ItemPicture::PlayDeath();
}

} // namespace game

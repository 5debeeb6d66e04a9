/*
 * Places a wall once from its record, lets it appear along with its first cell, and breaks it with
 * sound and pieces.
 */
#include "items/pictures/WallPicture.h"

#include "foundation/sound/AnySound.h"
#include "items/effects/ItemBrokenEffect.h"

namespace game {

static const engine::Register<WallPicture> known;

void WallPicture::Init(WallData& wall) {
    // Cells with the same y index lie side by side, so the wall between them is turned by 90
    // degrees.
    bool upright = wall.cell1yIndex == wall.cell2yIndex;
    Owner().SetLocalPosition(wall.position);
    Owner().SetLocalRotation(upright ? 90 : 0);
    views = Owner().GetInParents<ItemViews>();
    cell = views->Field().Data().GetCellByCoords(wall.cell1xIndex, wall.cell1yIndex);
    drawable = Owner().GetBelow<engine::Drawable>();
    // Sets the opacity now, so the wall isn't drawn at its template's alpha before the first
    // Update.
    Update();
}

void WallPicture::Update() {
    if (drawable) drawable->color.a = views->Appearance(*cell);
}

void WallPicture::Die() {
    constexpr int Crashes = 4;
    PlayAnySound(dieSound, Crashes);
    ItemBrokenEffect::Create(dieEffect, Owner(), 0);
    Owner().Destroy();
}

} // namespace game

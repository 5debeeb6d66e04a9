#include "items/pictures/WallPicture.h"

#include "items/ItemSounds.h"
#include "items/effects/ItemBrokenEffect.h"

namespace game {

static const engine::Register<WallPicture> known;

void WallPicture::Init(WallData& wall) {
    bool upright = wall.cell1yIndex == wall.cell2yIndex;
    Owner().SetLocalPosition(wall.position);
    Owner().SetLocalRotation(upright ? 90 : 0);
    cell = Owner().GetInParents<ItemViews>()->Field().Data().GetCellByCoords(wall.cell1xIndex, wall.cell1yIndex);
    drawable = Owner().GetBelow<engine::Drawable>();
    Update();
}

void WallPicture::Update() {
    if (drawable) drawable->color.a = Owner().GetInParents<ItemViews>()->Appearance(*cell);
}

void WallPicture::Die() {
    constexpr int Crashes = 4;
    PlayAnySound(dieSound, Crashes);
    ItemBrokenEffect::Create(dieEffect, Owner(), 0);
    Owner().Destroy();
}

} // namespace game

/*
 * Fits a tile to its neighbours in every frame and animates its growth. The code is worked out
 * anew each time, but TileRenderer looks up new pictures only when it differs.
 */
#include "items/surface/SurfaceTile.h"

#include "items/pictures/ItemPicture.h"
#include "items/surface/SurfaceCodes.h"

namespace game {

using engine::Vec2;

static const engine::Register<SurfaceTile> known;

void SurfaceTile::Start() {
    picture = Owner().GetInParents<ItemPicture>();
    tile = Get<TileRenderer>();
    Update();
}

void SurfaceTile::Update() {
    if (!picture || !picture->HasData()) return;
    const ItemData& surface = picture->Data();
    tile->visible = surface.shownLives >= lives;
    if (tile->visible) tile->SetCode(GenerateCode(picture->Field().Data(), surface, lives));
}

void SurfaceTile::Grow(Vec2 direction) {
    // Never back below its full size, or gaps would open beside it.
    static const engine::Curve pushesOut("0:0:1 0.5:1.12 0.75:1.02 0.88:1.05 1:1");
    constexpr float Time = 0.55f;
    bool aside = direction.x != 0, up = direction.y != 0;
    Animate(Time, [this, direction, aside, up](float t) {
        float size = pushesOut.At(t);
        bool fromMiddle = !aside && !up;
        Owner().SetLocalScale({aside || fromMiddle ? size : 1, up || fromMiddle ? size : 1});
        // Moving by half the missing size holds the edge of a tile one unit wide: for direction
        // (1, 0) at size 0.5 the middle is at -0.25 and the left edge stays at -0.5.
        Owner().SetLocalPosition(direction * ((size - 1) / 2));
    });
}

} // namespace game

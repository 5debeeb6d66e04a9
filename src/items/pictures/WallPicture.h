#pragma once

#include "engine/graphics/Drawable.h"
#include "items/ItemViews.h"
#include "items/pictures/PictureOf.h"

namespace game {

// A wall between two cells: it stands, until it breaks.
class WallPicture : public engine::Component, public PictureOf<WallData> {
public:
    engine::Template dieEffect;
    std::string dieSound;

    void Init(WallData& wall) override;
    void Die() override;
    void Vanish() override { Owner().Destroy(); }

    void Update();

    template <class V> static void Fields(V& v) {
        v("dieEffect", &WallPicture::dieEffect);
        v("dieSound", &WallPicture::dieSound);
    }

private:
    const ItemViews* views = nullptr;
    const CellData* cell = nullptr; // it appears with this one
    engine::Ref<engine::Drawable> drawable;
};

} // namespace game

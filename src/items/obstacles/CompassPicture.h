#pragma once

#include "items/pictures/ItemPicture.h"

namespace game {

// A compass: its needle swings to the side from which it can be hit.
class CompassPicture : public ItemPicture {
public:
    void Init(ItemData& item) override;
    void Update();

    template <class V> static void Fields(V& v) {
        ItemPicture::Fields(v);
        v("arrow", &CompassPicture::arrow);
    }

private:
    void Turn(float duration);

    engine::Ref<engine::Object> arrow;
    CompassArrowDirection direction = CompassArrowDirection::None;
};

} // namespace game

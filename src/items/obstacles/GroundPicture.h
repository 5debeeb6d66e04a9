#pragma once

#include "items/pictures/ItemPicture.h"

namespace game {

// Soil. A chestnut in it can be seen once the first layer is off, and flies when the last one breaks.
class GroundPicture : public ItemPicture {
public:
    void Init(ItemData& item) override;
    void Hit() override;
    void Select() override;

    template <class V> static void Fields(V& v) {
        ItemPicture::Fields(v);
        v("prill", &GroundPicture::prill);
        v("lastCrack", &GroundPicture::lastCrack);
    }

protected:
    float PlayDeath() override;

private:
    void ShowPrill();

    engine::Ref<engine::Object> prill;
    engine::Ref<engine::SpriteRenderer> lastCrack;
};

} // namespace game

#pragma once

#include "items/pictures/ItemPicture.h"

namespace game {

// A chip in one of the six colours. It bursts into crumbs of its own.
class ChipPicture : public ItemPicture {
public:
    void Init(ItemData& item) override;

    template <class V> static void Fields(V& v) {
        ItemPicture::Fields(v);
        v("burst", &ChipPicture::burst);
    }

protected:
    void Recolor() override;
    float PlayDeath() override;

private:
    void Burst();

    std::string burst; // the template of its crumbs; a {0} stands for the colour
};

} // namespace game

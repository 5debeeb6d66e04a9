#pragma once

#include "board/views/SpecialViews.h"
#include "engine/animation/SkeletonAnimation.h"
#include "items/pictures/ItemPicture.h"

namespace game {

// A box with four coloured lamps. They flicker in turns; each that is hit flies to its counter.
class BulbsPicture : public ItemPicture, public BulbsView {
public:
    void Init(ItemData& item) override;
    void ShowHitAnimationWithDelay(int index, ItemColor color, float delay) override;

    template <class V> static void Fields(V& v) {
        ItemPicture::Fields(v);
        v("bulbs", &BulbsPicture::bulbs);
    }

protected:
    float PlayDeath() override;

private:
    engine::SkeletonAnimation& Bulb(int index) const;
    engine::Routine Flicker();
    void FlyAway(int index, ItemColor color);

    engine::Ref<engine::Object> bulbs; // clockwise from the top left
    int lastIdleAnimationIndex = -1;
};

} // namespace game

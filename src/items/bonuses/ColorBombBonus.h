#pragma once

#include "items/bonuses/BonusPicture.h"

namespace game {

// The colour bomb. It charges, spinning and drawing light in, for as long as its bolts fly, and bursts at the end.
class ColorBombBonus : public BonusPicture {
public:
    void SetActivateAnimation() override;
    void SetMergeAnimation() override;

    void Update();

    template <class V> static void Fields(V& v) {
        BonusPicture::Fields(v);
        v("charge", &ColorBombBonus::charge);
    }

protected:
    float PlayDeath() override;

private:
    void Charge(float fromSize);

    engine::Ref<engine::Object> charge; // shown while it works
    bool works = false;
};

} // namespace game

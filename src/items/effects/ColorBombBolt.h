#pragma once

#include "engine/graphics/LineRenderer.h"
#include "items/ItemViews.h"

namespace game {

// A bolt from a colour bomb: a light that flies to its target on a crackling thread. What it has reached trembles and
// glows until the bomb bursts.
class ColorBombBolt : public engine::Component {
public:
    void Init(ItemViews& views, ItemData& target, ItemColor color, float delay);

    template <class V> static void Fields(V& v) {
        v("head", &ColorBombBolt::head);
        v("thread", &ColorBombBolt::thread);
    }

private:
    bool CanStrike() const;
    void SetOff();
    void Fly(float t);
    void Strike();

    engine::Ref<engine::Object> head;
    engine::Ref<engine::LineRenderer> thread;

    ItemViews* views = nullptr;
    ItemData* target = nullptr;
    engine::Ref<ItemView> targetView;
    bool flies = false;
    engine::Vec2 way; // from here to the target
};

} // namespace game

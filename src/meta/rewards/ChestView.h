#pragma once

#include "engine/animation/SkeletonAnimation.h"

namespace game {

// A chest that hops on its place until it is opened. Until then its lid stands still on the first frame of springing
// up. Chests differ in their skins only.
class ChestView : public engine::Component {
public:
    void Init(std::string chestId) { chest->SetSkin(std::move(chestId)); }
    void Open();
    void Hide();
    void Disable() { Owner().Destroy(); }

    void OnEnable();

    template <class V> static void Fields(V& v) {
        v("chest", &ChestView::chest);
        v("openAnimationName", &ChestView::openAnimationName);
        v("idleAnimationName", &ChestView::idleAnimationName);
        v("waitAnimationName", &ChestView::waitAnimationName);
    }
    template <class V> static void Operations(V& v) { v("Disable", &ChestView::Disable); }

private:
    engine::Ref<engine::SkeletonAnimation> chest;
    std::string openAnimationName;
    std::string idleAnimationName; // once it is open
    std::string waitAnimationName; // until then
    engine::Ref<engine::SkeletonEntry> opening;
};

} // namespace game

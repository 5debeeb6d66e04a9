#pragma once

#include "engine/scenes/Templates.h"
#include "engine/ui/Image.h"

namespace game {

// A strip of faces that rolls past a window and stops at the right one, which is the first.
class CompetitionBarScroller : public engine::Component {
public:
    void Scroll(float delay, std::function<void()> animationComplete);
    // To the end at once.
    void Hurry();
    bool IsRolling() const { return rolling; }

    void Update();

    template <class V> static void Fields(V& v) {
        v("rewardsItem", &CompetitionBarScroller::rewardsItem);
        v("itemsContainer", &CompetitionBarScroller::itemsContainer);
        v("startScrollCurve", &CompetitionBarScroller::startScrollCurve);
        v("scrollCurve", &CompetitionBarScroller::scrollCurve);
    }

private:
    void ScrollUpdate();
    void MoveTo(float y) { itemsContainer->SetAnchoredPosition({0, y}); }
    void Stop();

    engine::Template rewardsItem;
    engine::Ref<engine::Object> itemsContainer;
    engine::Curve startScrollCurve{"0:0 1:1"};
    engine::Curve scrollCurve{"0:0 1:1"};

    std::vector<engine::Ref<engine::Image>> faces;
    engine::Ref<engine::Tween> tween;
    std::function<void()> complete;
    bool rolling = false;
};

} // namespace game

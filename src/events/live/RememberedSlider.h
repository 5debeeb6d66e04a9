#pragma once

#include "engine/ui/widgets/Slider.h"

namespace game {

// A bar that grows from where the player last saw it, also in another session. A lower value begins anew.
class RememberedSlider : public engine::Component {
public:
    using Callback = std::function<void()>;

    // `begin` is called only if there is a way to go, `arrive` in any case.
    void GoTo(const std::string& id, float value, Callback begin, Callback arrive);

    template <class V> static void Fields(V& v) { v("ease", &RememberedSlider::ease); }

private:
    engine::Ease ease = engine::Ease::QuadInOut;
    engine::Ref<engine::Tween> sliderAnimationTween;
};

} // namespace game

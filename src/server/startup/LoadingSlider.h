#pragma once

#include "engine/text/Text.h"
#include "engine/ui/widgets/Slider.h"

namespace game {

// The bar of the start: it never goes back, and runs after what it is told.
class LoadingSlider : public engine::Component {
public:
    void SetValue(float to) { value = std::max(value, to); }
    // Shrinks away; what comes next takes its place.
    void Hide();

    void OnEnable();
    void Update();

    template <class V> static void Fields(V& v) {
        v("slider", &LoadingSlider::slider);
        v("text", &LoadingSlider::text);
    }

private:
    engine::Ref<engine::Slider> slider;
    engine::Ref<engine::Text> text;
    float value = 0;
    float animatedValue = 0;
};

} // namespace game

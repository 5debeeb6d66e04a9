#pragma once

#include "engine/text/Text.h"
#include "engine/ui/widgets/Slider.h"

namespace game {

// How far a download is. What lies on the device already is reported once at most, and the bar stays away.
class BundlesLoadingSlider : public engine::Component {
public:
    // `progress` goes from 0 to 1. With a length in bytes the label tells megabytes, otherwise percent.
    void ShowProgress(uint64_t contentLength, float progress, const std::string& textValue);
    void Hide();

    template <class V> static void Fields(V& v) {
        v("slider", &BundlesLoadingSlider::slider);
        v("text", &BundlesLoadingSlider::text);
    }

private:
    engine::Ref<engine::Slider> slider;
    engine::Ref<engine::Text> text;
    int showCallCounter = 0;
};

} // namespace game

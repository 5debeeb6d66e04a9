#pragma once

#include "engine/ui/Image.h"

namespace game {

// An arc that fills, with a marker at its end. What the numbers say is where the arc begins and ends on the circle.
class RoundProgressBar : public engine::Component {
public:
    // 0 to 1.
    void SetProgress(float progress);

    template <class V> static void Fields(V& v) {
        v("fillImage", &RoundProgressBar::fillImage);
        v("fillEndContainer", &RoundProgressBar::fillEndContainer);
        v("fillImageStart", &RoundProgressBar::fillImageStart);
        v("fillImageEnd", &RoundProgressBar::fillImageEnd);
        v("fillEndRotationStart", &RoundProgressBar::fillEndRotationStart);
        v("fillEndRotationEnd", &RoundProgressBar::fillEndRotationEnd);
    }
    template <class V> static void Operations(V& v) { v("SetProgress", &RoundProgressBar::SetProgress); }

private:
    engine::Ref<engine::Image> fillImage;         // by default its own
    engine::Ref<engine::Object> fillEndContainer; // by default the child "ProgressEndContainer"
    float fillImageStart = 0.135f;
    float fillImageEnd = 0.842f;
    float fillEndRotationStart = 134;
    float fillEndRotationEnd = -122;
};

} // namespace game

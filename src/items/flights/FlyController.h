#pragma once

#include <functional>

#include "engine/Object.h"
#include "engine/time/Curve.h"

namespace game {

// Something that flies from one place to another and is then free for the next flight: the lights and coins at the end
// of a won level. Its template says how; a pool lends it out.
class FlyController : public engine::Component {
public:
    float AnimationDuration() const { return animationDuration; }

    // Places are in the world. Started with no size it grows and shrinks on its way, else it keeps the size.
    void Fly(engine::Vec2 startPosition, engine::Vec2 endPosition, engine::Vec2 startScale,
             std::function<void()> flyComplete = {});

    template <class V> static void Fields(V& v) {
        v("animationCurve", &FlyController::animationCurve);
        v("scaleCurve", &FlyController::scaleCurve);
        v("yOffsetCurve", &FlyController::yOffsetCurve);
        v("animationDuration", &FlyController::animationDuration);
    }

private:
    engine::Curve animationCurve{"0:0 1:1"};
    engine::Curve scaleCurve{"0:0 0.3:1 1:1"};
    engine::Curve yOffsetCurve;
    float animationDuration = 1;
};

} // namespace game

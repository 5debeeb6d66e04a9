#pragma once

#include <functional>

#include "engine/time/Curve.h"
#include "engine/time/Ease.h"
#include "engine/time/Scheduler.h"

namespace engine {

// A value that runs from 0 to 1 over some time and tells of every step:
//
//     Animate(0.3f, [this](float t) { SetAlpha(t); }).Delay(0.1f).By(Ease::CubicOut).Then([this] { Close(); });
//
// It ends with its owner, so the callbacks may use it. The last step is exactly 1. Keep a `Ref<Tween>` to stop it early
// (nothing further is called then) or to ask whether it still runs.
class Tween : public Job {
public:
    using Step = std::function<void(float)>;

    Tween(float duration, Step step) : duration(duration), step(std::move(step)) {}

    Tween& Delay(float seconds) { return delay = seconds, *this; }
    Tween& By(Ease by) { return ease = by, *this; }
    // Through any curve, which may leave 0 to 1; the last step is the curve's value at 1.
    Tween& By(Curve by) { return curve = std::move(by), *this; }
    // How often it runs; 0 is for ever.
    Tween& Times(int count) { return times = count, *this; }
    Tween& First(std::function<void()> callback) { return first = std::move(callback), *this; }
    Tween& Then(std::function<void()> callback) { return then = std::move(callback), *this; }

    bool Run(const Clock& clock) override;

private:
    float Shape(float t) const { return curve.Keys().empty() ? Apply(ease, t) : curve.At(t); }

    float duration;
    Step step;
    float delay = 0;
    Ease ease = Ease::Linear;
    Curve curve;
    int times = 1;
    std::function<void()> first;
    std::function<void()> then;
    double start = -1;
    bool begun = false;
};

} // namespace engine

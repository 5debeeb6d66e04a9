/*
 * Moves a slider from the value last stored for an id to a new one. The new value is stored when
 * the animation ends, just before `arrive`.
 */
#include "events/live/RememberedSlider.h"

#include "engine/Platform.h"

namespace game {

static const engine::Register<RememberedSlider> known;

void RememberedSlider::GoTo(const std::string& id, float value, Callback begin, Callback arrive) {
    constexpr float Time = 1, Delay = 0.5f;
    auto& memory = *GetWorld().Get<engine::Platform>().preferences;
    const std::string key = "LAST_SLIDER_VALUE" + id;
    engine::Slider& slider = *Get<engine::Slider>();
    // An earlier tween would go on setting the same slider.
    if (sliderAnimationTween) sliderAnimationTween->Stop();
    float last = memory.GetFloat(key);
    // With 8 stored and 3 wanted, it starts from 0 and forgets the 8.
    if (last > value) memory.SetFloat(key, last = 0);
    slider.SetValue(last);
    if (last == value) return arrive();
    sliderAnimationTween =
        Animate(Time, [&slider, last, value](float t) { slider.SetValue(engine::Lerp(last, value, t)); })
            .Delay(Delay)
            .By(ease)
            .First(std::move(begin))
            .Then([&memory, key, value, arrive = std::move(arrive)] {
                memory.SetFloat(key, value);
                memory.Save();
                arrive();
            });
}

} // namespace game

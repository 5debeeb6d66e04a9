#pragma once

#include "engine/World.h"
#include "engine/ui/pointer/PointerHandlers.h"

namespace game {

// A button shrinks a little under the finger and comes back when it is let go. During a tutorial only what the tutorial
// points at gives way.
class ButtonPressScale : public engine::Component, public engine::PointerDownHandler, public engine::PointerUpHandler {
public:
    void Start();
    void OnDisable();
    void OnPointerDown(const engine::PointerEvent& event) override;
    void OnPointerUp(const engine::PointerEvent& event) override;

    template <class V> static void Fields(V& v) { v("rectToScale", &ButtonPressScale::rectToScale); }

private:
    void StopTween();

    engine::Ref<engine::Object> rectToScale; // by default its own object
    engine::Vec2 startScale{1, 1};
    engine::Ref<engine::Tween> tween;
};

} // namespace game

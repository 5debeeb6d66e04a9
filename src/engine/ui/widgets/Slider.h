#pragma once

#include "engine/ui/widgets/Control.h"

namespace engine {

// A value on a bar, moved by the player or, with `interactable` off, only shown. The fill covers the bar up to the
// value, the handle stands there.
class Slider : public Control, public DragHandler {
public:
    Slider();

    Signal<float> changed;

    float Value() const { return value; }
    // Tells the listeners if that is another value than before.
    void SetValue(float to);
    // 0 to 1.
    float Progress() const;
    void SetRange(float lowest, float highest);

    void Awake();
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override { MoveTo(event); }

    template <class V> static void Fields(V& v) {
        Control::Fields(v);
        v("min", &Slider::min);
        v("max", &Slider::max);
        v("value", &Slider::value);
        v("whole", &Slider::whole);
        v("fill", &Slider::fill);
        v("handle", &Slider::handle);
    }
    template <class V> static void Operations(V& v) { v("SetValue", &Slider::SetValue); }

private:
    void MoveTo(const PointerEvent& event);
    void Show();

    float min = 0;
    float max = 1;
    float value = 0;
    bool whole = false; // only whole numbers
    Ref<Object> fill;   // by default the object "Fill" below
    Ref<Object> handle; // by default the object "Handle" below
};

} // namespace engine

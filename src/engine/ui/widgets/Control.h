#pragma once

#include "engine/graphics/Enclosure.h"
#include "engine/ui/pointer/PointerHandlers.h"

namespace engine {

// What buttons, toggles, sliders and text fields have in common: they can be locked, which shows, and they give way
// under the finger.
class Control : public Enclosure, public PointerDownHandler, public PointerUpHandler {
public:
    bool interactable = true;
    Color disabledTint{0.72f, 0.72f, 0.76f, 1}; // of the control and everything in it while it is locked
    float squeeze = 0.93f;                      // its size under the finger

    void OnDisable();

    // Unlocked, and so is every group around it.
    bool IsUsable() const;
    bool IsPressed() const { return pressed; }

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    Color Tint() const override { return interactable ? Color{} : disabledTint; }

    template <class V> static void Fields(V& v) {
        v("interactable", &Control::interactable);
        v("disabledTint", &Control::disabledTint);
        v("squeeze", &Control::squeeze);
    }

private:
    void SqueezeTo(float factor, float seconds, Curve by);
    void SetFactor(float to);

    bool pressed = false;
    float factor = 1; // what the object's own scale is multiplied by at the moment
    Ref<Tween> squeezing;
};

} // namespace engine

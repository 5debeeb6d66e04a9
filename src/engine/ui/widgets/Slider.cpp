/*
 * Keeps a value within a range and shows it through the anchors of fill and handle. Pointer and
 * callers both go through SetValue, which redraws and tells listeners only on a real change.
 */
#include "engine/ui/widgets/Slider.h"

namespace engine {

static const Register<Slider> known;

Slider::Slider() {
    disabledTint = {}; // most sliders only show something
    squeeze = 1;
}

void Slider::Awake() {
    if (!fill) fill = Owner().FindBelow("Fill");
    if (!handle) handle = Owner().FindBelow("Handle");
    Show();
}

void Slider::SetValue(float to) {
    // Rounds before it limits, so the ends hold even if they aren't whole. Should max lie below
    // min, everything becomes min.
    to = std::clamp(whole ? std::round(to) : to, min, std::max(min, max));
    if (to == value) return;
    value = to;
    Show();
    changed(value);
}

void Slider::SetRange(float lowest, float highest) {
    min = lowest;
    max = highest;
    SetValue(value);
    // The value may have stayed while its share changed: 5 is half of 0 to 10 but a quarter of 0
    // to 20.
    Show();
}

float Slider::Progress() const { return max > min ? Clamp01((value - min) / (max - min)) : 0; }

// Both hang on the bar around them by their anchors, so they follow when it grows.
void Slider::Show() {
    if (fill) {
        Anchors anchors = fill->GetAnchors();
        // The left edge stays: from 0.2, half the progress reaches 0.6.
        anchors.max.x = Lerp(anchors.min.x, 1, Progress());
        fill->SetAnchors(anchors);
    }
    if (handle) {
        Anchors anchors = handle->GetAnchors();
        anchors.min.x = anchors.max.x = Progress();
        handle->SetAnchors(anchors);
    }
}

void Slider::OnPointerDown(const PointerEvent& event) {
    // Has to come first, as MoveTo acts only on a control that is pressed.
    Control::OnPointerDown(event);
    MoveTo(event);
}

void Slider::MoveTo(const PointerEvent& event) {
    if (!IsPressed()) return;
    const Object* bar = handle ? handle->Parent() : fill ? fill->Parent() : nullptr;
    if (!bar) bar = &Owner();
    Rect rect = bar->LocalRect();
    if (rect.Size().x > 0)
        SetValue(Lerp(min, max, Clamp01((bar->ToLocal(event.position).x - rect.min.x) / rect.Size().x)));
}

} // namespace engine

/*
 * Handles the press that all controls share. A press by button 0 on a usable control shrinks it
 * and is announced through PointerEvents, and the release springs it back. Both animate the one
 * factor.
 */
#include "engine/ui/widgets/Control.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/pointer/PointerEvents.h"

namespace engine {

void Control::OnDisable() {
    if (squeezing) squeezing->Stop();
    SetFactor(1);
    pressed = false;
}

bool Control::IsUsable() const { return interactable && IsLive() && CanvasGroup::AllowUse(Owner()); }

void Control::OnPointerDown(const PointerEvent& event) {
    if (event.button != 0 || !IsUsable()) return;
    pressed = true;
    SqueezeTo(squeeze, 0.06f, {});
    GetWorld().Get<PointerEvents>().controlPressed(*this);
}

void Control::OnPointerUp(const PointerEvent& event) {
    // Asks for the press, not for IsUsable, so a control that was locked while held still springs
    // back.
    if (event.button != 0 || !pressed) return;
    pressed = false;
    static const Curve spring("0:0 0.4:1.5 0.7:0.85 1:1");
    SqueezeTo(1, 0.25f, spring);
}

void Control::SqueezeTo(float to, float seconds, Curve by) {
    if (squeezing) squeezing->Stop();
    if (to == factor) return;
    squeezing =
        Animate(seconds, [this, from = factor, to](float t) { SetFactor(Lerp(from, to, t)); }).By(std::move(by));
}

// Leaves room for others who scale the object at the same time.
void Control::SetFactor(float to) {
    if (to == factor) return;
    // Takes out the old factor and puts in the new: from 0.93 to 1 the scale is multiplied by 1 /
    // 0.93.
    Owner().SetLocalScale(Owner().LocalScale() * (to / factor));
    factor = to;
}

} // namespace engine

/*
 * Keeps a switch and its mark in step, and lets a group, which toggles join in Awake, switch off
 * the others through the same Set.
 */
#include "engine/ui/widgets/Toggle.h"

namespace engine {

static const Register<Toggle, ToggleGroup> known;

void Toggle::Awake() {
    if (!mark) mark = Owner().FindBelow("Mark");
    if (!group) group = Owner().GetInParents<ToggleGroup>();
    if (group) group->toggles.emplace_back(*this);
    ShowMark();
}

void Toggle::ShowMark() {
    if (mark) mark->SetActive(on);
}

void Toggle::Set(bool to) {
    if (to == on) return;
    on = to;
    ShowMark();
    // The others go off first, so their listeners run before this toggle's own.
    Ref<Toggle> self = *this; // listeners may end it
    if (on && group) group->SwitchOffOthers(*this);
    if (self) onChange(Owner());
    if (self) changed(on);
}

void Toggle::Flip() {
    // Without allowNone, a click can't switch off the chosen toggle, but Set(false) can.
    if (on && group && !group->allowNone) return;
    Set(!on);
}

void Toggle::OnPointerClick(const PointerEvent& event) {
    if (event.button == 0 && IsUsable()) Flip();
}

Toggle* ToggleGroup::Chosen() const {
    for (const auto& toggle : toggles)
        if (toggle && toggle->on) return toggle.Get();
    return nullptr;
}

void ToggleGroup::SwitchOffOthers(const Toggle& chosen) {
    // A copy, since listeners may change the list meanwhile.
    auto all = toggles;
    for (const auto& toggle : all)
        if (toggle && toggle != &chosen) toggle->Set(false);
}

} // namespace engine

/*
 * Turns button 0 or the hot key into a Click, which runs the scene's action and then, if the
 * button still exists, the listeners.
 */
#include "engine/ui/widgets/Button.h"

#include "engine/input/Input.h"

namespace engine {

static const Register<Button> known;

void Button::Click() {
    Ref<Button> self = *this; // the action may end it
    onClick(Owner());
    if (self) clicked();
}

void Button::Update() {
    if (hotKey && GetWorld().Get<Input>().HotKeyPressed(hotKey) && IsUsable()) Click();
}

void Button::OnPointerClick(const PointerEvent& event) {
    if (event.button == 0 && IsUsable()) Click();
}

} // namespace engine

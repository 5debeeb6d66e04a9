/*
 * Links the button on its own object to the virtual `OnClick`, and lets a hot key click that
 * button.
 */
#include "foundation/buttons/ButtonComponent.h"

#include "engine/input/Input.h"
#include "foundation/ports/HotKeyPort.h"

namespace game {

void ButtonComponent::Start() {
    Button().clicked.Connect(*this, [this] { OnClick(); });
}

void ButtonComponent::Update() {
    engine::Key key = HotKey();
    // A key that tests false ends the check before input is asked.
    if (key && GetWorld().Get<engine::Input>().HotKeyPressed(key) && !HotKeyPort::Instance().isBlocked())
        Button().Click();
}

} // namespace game

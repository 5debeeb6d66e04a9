#include "foundation/widgets/MouseDownHandler.h"

#include "foundation/ports/TutorialPort.h"

namespace game {

static const engine::Register<MouseDownHandler, MouseOverUIChecker> known;

void MouseDownHandler::OnPointerDown(const engine::PointerEvent&) {
    if (!interactable || !TutorialPort::Instance().AllowsHighlighted(Owner())) return;
    if (action.IsSet()) action(Owner());
    onMouseDown();
}

} // namespace game

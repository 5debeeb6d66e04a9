/*
 * Passes a press on to the scene's action and the code's signal, unless it comes too early or
 * isn't allowed.
 */
#include "foundation/widgets/MouseDownHandler.h"

#include "foundation/ports/TutorialPort.h"

namespace game {

static const engine::Register<MouseDownHandler, MouseOverUIChecker> known;

void MouseDownHandler::OnEnable() { enabledAt = GetWorld().clock.now; }

void MouseDownHandler::OnPointerDown(const engine::PointerEvent&) {
    constexpr double DoubleTap = 0.4;
    // Timed from enabling: a press 0.3 seconds after it is ignored.
    if (GetWorld().clock.now - enabledAt < DoubleTap) return;
    if (!interactable || !TutorialPort::Instance().AllowsHighlighted(Owner())) return;
    if (action.IsSet()) action(Owner());
    onMouseDown();
}

} // namespace game

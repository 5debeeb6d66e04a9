#pragma once

#include "engine/Signal.h"
#include "engine/scenes/Action.h"
#include "engine/ui/pointer/PointerHandlers.h"

namespace game {

// Does something as soon as the pointer goes down on its object: the dark behind a dialogue that closes it. The second
// tap of a double one, which was meant for the button that opened the dialogue, does nothing.
class MouseDownHandler : public engine::Component, public engine::PointerDownHandler {
public:
    engine::Signal<> onMouseDown;
    bool interactable = true;

    void OnEnable();
    void OnPointerDown(const engine::PointerEvent& event) override;

    template <class V> static void Fields(V& v) {
        v("onMouseDown", &MouseDownHandler::action);
        v("interactable", &MouseDownHandler::interactable);
    }

private:
    engine::Action action;
    double enabledAt = 0;
};

// Knows whether the pointer is over its object.
class MouseOverUIChecker : public engine::Component, public engine::PointerOverHandler {
public:
    bool mouseOver = false;

    void OnPointerEnter(const engine::PointerEvent&) override { mouseOver = true; }
    void OnPointerExit(const engine::PointerEvent&) override { mouseOver = false; }
    void OnDisable() { mouseOver = false; }
};

} // namespace game

#pragma once

#include "engine/input/Key.h"
#include "engine/scenes/Action.h"
#include "engine/ui/widgets/Control.h"

namespace engine {

// Something to click. What happens is said by the scene (`onClick`) and by listeners, in this order:
//
//     button.clicked.Connect(*this, [this] { Close(); });
class Button : public Control, public PointerClickHandler {
public:
    Signal<> clicked;
    Action onClick;
    Key hotKey; // clicks it from the keyboard while it can be used

    // As if by the player, but also when it is locked.
    void Click();

    void Update();
    void OnPointerClick(const PointerEvent& event) override;

    template <class V> static void Fields(V& v) {
        Control::Fields(v);
        v("onClick", &Button::onClick);
        v("hotKey", &Button::hotKey);
    }
    template <class V> static void Operations(V& v) { v("Click", &Button::Click); }
};

} // namespace engine

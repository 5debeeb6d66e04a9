#pragma once

#include "engine/ui/widgets/Button.h"

namespace game {

// Asks whether the hand shall mix the whole board. A press beside it means no.
class ReshuffleConfirmationWindow : public engine::Component {
public:
    void Init(std::function<void()> onAccept, std::function<void()> onDecline);
    void DeInit();

    template <class V> static void Fields(V& v) {
        v("acceptButton", &ReshuffleConfirmationWindow::acceptButton);
        v("backGround", &ReshuffleConfirmationWindow::backGround);
    }

private:
    engine::Ref<engine::Button> acceptButton;
    engine::Ref<engine::Button> backGround;
};

} // namespace game

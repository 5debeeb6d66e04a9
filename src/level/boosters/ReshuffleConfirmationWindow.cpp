/*
 * Ties the two buttons to the answers given in Init, until DeInit cuts them.
 */
#include "level/boosters/ReshuffleConfirmationWindow.h"

#include "foundation/ports/TutorialPort.h"

namespace game {

static const engine::Register<ReshuffleConfirmationWindow> known;

void ReshuffleConfirmationWindow::Init(std::function<void()> onAccept, std::function<void()> onDecline) {
    // Drops the answers from an earlier Init, so that none of them is still called.
    DeInit();
    acceptButton->clicked.Connect(*this, std::move(onAccept));
    backGround->clicked.Connect(*this, [onDecline = std::move(onDecline)] {
        if (!TutorialPort::Instance().isActive()) onDecline();
    });
}

void ReshuffleConfirmationWindow::DeInit() {
    acceptButton->clicked.Disconnect(*this);
    backGround->clicked.Disconnect(*this);
}

} // namespace game

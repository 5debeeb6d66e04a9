#pragma once

#include "foundation/dialogs/InfoWindow.h"
#include "playerdata/apicore/api/APIMessage.h"

namespace game {

// Tells the player how a payment went, in the message box.
void ShowPaymentWindow(const APIMessage& reply, InfoWindow::Action action = {});

} // namespace game

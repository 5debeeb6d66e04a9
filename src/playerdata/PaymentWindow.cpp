/*
 * Shows the localized payment texts after success, otherwise an error header with the reply's own
 * text; the action is handed on either way.
 */
#include "playerdata/PaymentWindow.h"

#include "foundation/localization/LocalizationService.h"

namespace game {

void ShowPaymentWindow(const APIMessage& reply, InfoWindow::Action action) {
    bool paid = reply.Succeeded();
    InfoWindow::Instance().Show(Localize(paid ? "Payment_Header" : "Error"),
                                paid ? Localize("Payment_Message") : reply.ToString(), "", std::move(action));
}

} // namespace game

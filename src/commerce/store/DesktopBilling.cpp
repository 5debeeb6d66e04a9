/*
 * Stands in for a phone's billing where no money moves. `Buy` asks the player, `Pay` makes up a
 * payment id, notes it and reports the purchase, and `Confirm` drops the note. Until that happens,
 * each `Initialise` reports the purchase again.
 */
#include "commerce/store/DesktopBilling.h"

#include "foundation/BuildConfiguration.h"
#include "foundation/dialogs/ConfirmDialogue.h"
#include "foundation/localization/LocalizationService.h"
#include "playerdata/apicore/BankUtil.h"

namespace game {

BillingServices::BillingServices(engine::World& world) {
    if (world.Get<BuildConfiguration>().platformMode == PlatformMode::PC) billing = std::make_unique<DesktopBilling>();
}

static std::string PriceText(const std::string& productId) {
    char text[32];
    // Two decimals, as the player reads them: 4.99 becomes "$4.99".
    std::snprintf(text, sizeof text, "$%.2f", BankUtil::GetItemPrice(productId));
    return text;
}

void DesktopBilling::Initialise(const std::vector<std::string>& productIds) {
    std::vector<BillingProduct> products;
    for (const std::string& id : productIds) products.push_back({id, PriceText(id), "USD"});
    initialised(products);
    // After `initialised`, so that whoever listens has the products before purchases of them
    // arrive.
    for (const auto& payment : unconfirmed.Read()) purchased({payment.productId, payment.paymentId, {}});
}

void DesktopBilling::Buy(const std::string& productId) {
    // The answer may come when this object is gone. Then the `Ref` is empty and nothing is done.
    auto pay = [self = engine::Ref(*this), productId] {
        if (self) self->Pay(productId);
    };
    auto decline = [self = engine::Ref(*this)] {
        if (self) self->purchaseFailed();
    };
    std::string question = Localize("BuyQuestion", PriceText(productId));
    // On false the failure is told here, or the buyer would wait for an answer from a question
    // that wasn't put.
    if (!ConfirmDialogueManager::Instance().ShowConfirmDialogue(question, "Buy", "Cancel", pay, decline, false))
        purchaseFailed();
}

void DesktopBilling::Pay(const std::string& productId) {
    std::string id = PaymentNotes::NewPaymentId();
    // Noted before it is reported: should the game end in between, the next `Initialise` finds the
    // note.
    unconfirmed.Add({productId, id});
    purchased({productId, id, {}});
}

void DesktopBilling::Confirm(const std::string& transactionId) { unconfirmed.Remove(transactionId); }

} // namespace game

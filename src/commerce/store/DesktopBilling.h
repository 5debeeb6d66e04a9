#pragma once

#include "commerce/store/Billing.h"
#include "commerce/store/PaymentNotes.h"

namespace game {

// The billing of the game on a computer. It behaves like that of a phone, with real prices, a question before each
// purchase and a memory of what isn't confirmed, but never takes money.
class DesktopBilling : public Billing, public engine::Living {
public:
    void Initialise(const std::vector<std::string>& productIds) override;
    void Buy(const std::string& productId) override;
    void Confirm(const std::string& transactionId) override;

private:
    void Pay(const std::string& productId);

    PaymentNotes unconfirmed;
};

} // namespace game

#pragma once

#include "commerce/store/IStore.h"
#include "commerce/store/PaymentNotes.h"

namespace game {

// The store of a page with fixed prices in money of its own. The page tells of a payment once and never again, so the
// game keeps a note of it until it was credited.
class FixedPriceStore : public IStore {
public:
    void Connect() override;

protected:
    using IStore::IStore;

    virtual std::string PriceText(const std::string& itemId) const = 0;
    virtual PaidPurchase Paid(const PaymentNotes::Note& payment) const = 0;
    // For the product that the player has just chosen.
    void TakePayment(const std::string& paymentId);

private:
    void Credit(const PaymentNotes::Note& payment, bool isNew);

    PaymentNotes uncredited;
};

} // namespace game

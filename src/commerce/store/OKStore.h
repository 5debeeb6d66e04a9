#pragma once

#include "commerce/store/FixedPriceStore.h"

namespace game {

// The store of the game on the page of the OK network, which shows the product's name and what it is good for.
class OKStore : public FixedPriceStore {
public:
    OKStore();

protected:
    bool Purchase(const std::string& itemId) override;
    std::string PriceText(const std::string& itemId) const override;
    PaidPurchase Paid(const PaymentNotes::Note& payment) const override;
};

} // namespace game

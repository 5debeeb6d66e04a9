#pragma once

#include "commerce/store/FixedPriceStore.h"

namespace game {

// The store of the game on the page of the VK network, which is paid in votes.
class VKStore : public FixedPriceStore {
public:
    VKStore();

protected:
    bool Purchase(const std::string& itemId) override;
    std::string PriceText(const std::string& itemId) const override;
    PaidPurchase Paid(const PaymentNotes::Note& payment) const override;
};

} // namespace game

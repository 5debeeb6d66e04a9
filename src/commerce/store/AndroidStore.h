#pragma once

#include "commerce/store/Billing.h"
#include "commerce/store/IStore.h"

namespace game {

// What the server needs of a receipt to check the payment.
struct GooglePurchaseData {
    explicit GooglePurchaseData(const std::string& receipt);

    std::string purchaseToken;
    std::string signature;
};

// The store of phones, and of the game on a computer: products that can be bought again and again through the device's
// billing.
class AndroidStore : public IStore {
public:
    AndroidStore();

    void Connect() override;

protected:
    bool Purchase(const std::string& itemId) override;

private:
    void TakeProducts(const std::vector<BillingProduct>& products);
    void InitialiseFailed(const std::string& reason, const std::string& message);
    void PurchaseValidation(const BillingPurchase& purchase);

    Billing* billing;
    bool canBuy = false;
};

} // namespace game

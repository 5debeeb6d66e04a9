#pragma once

#include "commerce/store/Billing.h"
#include "commerce/store/IStore.h"

namespace game {

// The store of Amazon's devices. It tells of purchases by receipts, and reports each until it hears that it was
// fulfilled.
class AmazonAndroidStore : public IStore {
public:
    AmazonAndroidStore();

    void Connect() override;

protected:
    bool Purchase(const std::string& itemId) override;

private:
    void TakeProducts(const std::map<std::string, std::string>& prices);
    void TakeResult(const std::string& status, const std::optional<AmazonReceipt>& receipt);
    void Pay(const AmazonReceipt& receipt, bool isAwaited);

    AmazonBilling* service;
};

} // namespace game

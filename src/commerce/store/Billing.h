#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/World.h"

namespace game {

struct BillingProduct {
    std::string id;
    std::string price; // as the player reads it
    std::string priceCurrencyCode;
};

struct BillingPurchase {
    std::string productId;
    std::string transactionId;
    std::string receipt; // proves the payment: it never reaches a log
};

// The billing of the device. It takes the money and keeps every purchase until it is confirmed, also from one start of
// the game to the next.
class Billing {
public:
    virtual ~Billing() = default;

    // --- what it tells, once it was initialised
    std::function<void(const std::vector<BillingProduct>& products)> initialised;
    std::function<void(const std::string& reason, const std::string& message)> initialiseFailed;
    // One that was just made, and at the start each that isn't confirmed.
    std::function<void(const BillingPurchase& purchase)> purchased;
    std::function<void()> purchaseFailed;

    virtual void Initialise(const std::vector<std::string>& productIds) = 0;
    virtual void Buy(const std::string& productId) = 0;
    // The player has what was paid for.
    virtual void Confirm(const std::string& transactionId) = 0;
};

struct AmazonReceipt {
    std::string sku;
    std::string receiptId;
    int64_t purchaseDate = 0;
};

// The billing of Amazon's devices.
class AmazonBilling {
public:
    virtual ~AmazonBilling() = default;

    // --- what it tells
    std::function<void(const std::map<std::string, std::string>& prices)> productData; // by sku
    std::function<void(const std::string& status, const std::optional<AmazonReceipt>& receipt)> purchaseResult;
    std::function<void(const std::vector<AmazonReceipt>& unfulfilled)> purchaseUpdates;

    virtual void GetProductData(const std::vector<std::string>& skus) = 0;
    virtual void Purchase(const std::string& sku) = 0;
    // Those that it hasn't told of since the start.
    virtual void GetPurchaseUpdates() = 0;
    virtual void NotifyFulfillment(const std::string& receiptId) = 0;
};

// The billing services that this build can reach. A phone's has to be put here by whoever builds for that phone.
struct BillingServices : engine::Service {
    explicit BillingServices(engine::World& world);
    static BillingServices& Instance() { return engine::World::Current().Get<BillingServices>(); }

    // Null where there is none.
    std::unique_ptr<Billing> billing;
    std::unique_ptr<AmazonBilling> amazon;
};

} // namespace game

/*
 * Connects the shop to Amazon's billing and turns its receipts into requests to the game's server.
 * Connect asks for prices, and their arrival triggers the question for unfulfilled receipts. Those
 * receipts and the results of new purchases meet in Pay, which hands them to the cashier; Amazon
 * hears of the fulfilment only when the cashier settles the purchase.
 */
#include "commerce/store/AmazonAndroidStore.h"

#include "engine/platform/Log.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/apicore/api/APIPaths.h"

namespace game {

// With this the cashier opens no payment window after a credit; the rewards of an awaited purchase
// are shown directly.
static constexpr StoreManners manners{.thanksPlayer = false};

AmazonAndroidStore::AmazonAndroidStore() : IStore(manners), service(BillingServices::Instance().amazon.get()) {
    if (!service) return;
    // The callbacks hold a Ref and test it, so an answer that comes after the store is gone does
    // nothing.
    auto self = engine::Ref(*this);
    service->productData = [self](const auto& prices) {
        if (self) self->TakeProducts(prices);
    };
    service->purchaseResult = [self](const std::string& status, const auto& receipt) {
        if (self) self->TakeResult(status, receipt);
    };
    service->purchaseUpdates = [self](const std::vector<AmazonReceipt>& receipts) {
        if (!self) return;
        for (const AmazonReceipt& receipt : receipts) self->Pay(receipt, false);
    };
}

// Buying is possible at once; the prices come a little later.
void AmazonAndroidStore::Connect() {
    storeConnected = service;
    connectionError = service ? "" : "Not supported platform";
    if (service) {
        std::vector<std::string> skus;
        for (const BankDataItem& item : BankDataLoader::BankData().items) skus.push_back(item.itemId);
        service->GetProductData(skus);
    }
    storeConnectionComplete();
}

void AmazonAndroidStore::TakeProducts(const std::map<std::string, std::string>& prices) {
    // Starts an empty list, so a second answer replaces the first instead of adding to it.
    items.emplace();
    for (const auto& [sku, price] : prices) items->push_back({sku, price, "USD"});
    service->GetPurchaseUpdates();
}

bool AmazonAndroidStore::Purchase(const std::string& itemId) {
    if (!service) return false;
    engine::Log("Amazon purchase ", itemId);
    service->Purchase(itemId);
    return true;
}

void AmazonAndroidStore::TakeResult(const std::string& status, const std::optional<AmazonReceipt>& receipt) {
    // ALREADY_PURCHASED counts as paid too, as long as a receipt comes with it. A good status
    // without a receipt is cancelled like any other failure.
    if (receipt && (status == "SUCCESSFUL" || status == "ALREADY_PURCHASED")) return Pay(*receipt, true);
    CancelPurchase();
}

void AmazonAndroidStore::Pay(const AmazonReceipt& receipt, bool isAwaited) {
    Request request(
        APIPaths::AMAZON_ANDROID_PAY,
        {{"itemId", receipt.sku}, {"receiptId", receipt.receiptId}, {"purchaseDate", receipt.purchaseDate}});
    request.door = "mobilepay/";
    // The cashier knows repeated reports by this key, so one receipt told of twice isn't queued
    // twice.
    request.key = receipt.receiptId;
    cashier.Credit({.request = request, .isAwaited = isAwaited, .settled = [this, id = receipt.receiptId] {
                        service->NotifyFulfillment(id);
                    }});
}

} // namespace game

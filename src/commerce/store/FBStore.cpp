/*
 * Translates what Facebook's page tells into the terms of `CatalogueStore`. The constructor
 * listens for the catalogue, for purchases left from before and for the outcome of a new one. Both
 * kinds of purchase go through `FBPay`, which builds the server's request and differs only in
 * whether the player is waiting for it.
 */
#include "commerce/store/FBStore.h"

#include "commerce/store/PaymentOrigin.h"
#include "foundation/BuildConfiguration.h"
#include "playerdata/apicore/BankUtil.h"
#include "playerdata/apicore/api/APIPaths.h"

namespace game {

// The cashier keeps a reference to this, so it has to outlive the store; as a static it does. The
// defaults leave the currency empty, so analytics hear the price as the page gives it.
static constexpr StoreManners manners;

namespace {
// In the unnamed namespace because YAStore.cpp has a struct of the same name with other fields;
// two such definitions in `game` would clash.
struct CatalogItemData {
    std::string productID;
    std::string price;
    std::string priceCurrencyCode;

    template <class V> static void Fields(V& v) {
        v("productID", &CatalogItemData::productID);
        v("price", &CatalogItemData::price);
        v("priceCurrencyCode", &CatalogItemData::priceCurrencyCode);
    }
};
} // namespace

FBStore::FBStore() : CatalogueStore(manners, "FBAPI") {
    auto& page = HostPage::Instance();
    page.On<std::vector<CatalogItemData>>("FBAPI.PaymentsCatalogReady", *this, [this](const auto& catalogue) {
        std::vector<IStoreItem> received;
        // By position: id, price and currency in the order of the fields of `IStoreItem`.
        for (const auto& item : catalogue) received.push_back({item.productID, item.price, item.priceCurrencyCode});
        TakeCatalogue(std::move(received));
    });
    page.On<std::vector<PurchaseData>>("FBAPI.UnconsumedUserPurchasesLoaded", *this, [this](const auto& purchases) {
        for (const PurchaseData& purchase : purchases) FBPay(purchase, false);
    });
    page.On<PurchaseData>(
        "FBAPI.PurchaseSuccess", *this, [this](const auto& purchase) { FBPay(purchase, true); },
        [this] { CancelPurchase(); });
}

void FBStore::FBPay(const PurchaseData& purchase, bool isNew) {
    PaidPurchase paid{.request = APIPaths::PAY, .productId = {}, .transactionId = purchase.paymentID};
    bool isOffer = BankUtil::IsOfferPayment(purchase.productID);
    // An offer goes to another operation and carries its product in `productId`. Anything else
    // names its product to the server as "itemId" and leaves `productId` empty, to be filled from
    // the reply.
    if (isOffer) {
        paid.request.name = APIPaths::BUY_OFFER_SLOT; // its first fields name the slot
        paid.productId = purchase.productID;
    } else {
        paid.request.Put("itemId", purchase.productID);
    }
    paid.request.Put("orderId", purchase.paymentID);
    paid.request.Put("purchaseToken", purchase.purchaseToken);
    paid.request.Put("version", BuildConfiguration::Instance().gameVersion);
    paid.request.Put("origin", isOffer ? "Meta" : PaymentOrigin());
    // The same payment has the same id whether it comes as a success or in the list of unconsumed
    // ones, so the server can tell a repetition. The page, however, is told what to consume by the
    // token.
    paid.request.key = purchase.paymentID;
    Credit(std::move(paid), purchase.purchaseToken, isNew);
}

} // namespace game

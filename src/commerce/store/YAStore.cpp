/*
 * Translates what the page of Yandex Games tells into the terms of `CatalogueStore`. The
 * constructor listens for the catalogue, for purchases not consumed yet and for the outcome of a
 * new one. `YAPay` makes the server's request from either kind of purchase and passes it to
 * `Credit`, which brings it to the cashier.
 */
#include "commerce/store/YAStore.h"

#include "commerce/store/PaymentOrigin.h"
#include "foundation/BuildConfiguration.h"
#include "playerdata/apicore/api/APIPaths.h"

namespace game {

// Static, because the cashier keeps a reference to it. For analytics a price of 100 counts as 100
// * 0.4166 = 41.66 RUB.
static constexpr StoreManners manners{
    .currency = "yan", .realMoney = 0.4166f, .realCurrency = "RUB", .namesPaymentByToken = true};

namespace {
// The page calls the product "id" here, but "productID" in a purchase, so the two are read by
// different structs.
struct CatalogItemData {
    std::string id;
    std::string price;
    std::string priceCurrencyCode;

    template <class V> static void Fields(V& v) {
        v("id", &CatalogItemData::id);
        v("price", &CatalogItemData::price);
        v("priceCurrencyCode", &CatalogItemData::priceCurrencyCode);
    }
};
} // namespace

YAStore::YAStore() : CatalogueStore(manners, "YAAPI") {
    auto& page = HostPage::Instance();
    page.On<std::vector<CatalogItemData>>("YAAPI.PaymentsCatalogReady", *this, [this](const auto& catalogue) {
        std::vector<IStoreItem> received;
        for (const auto& item : catalogue) received.push_back({item.id, item.price, item.priceCurrencyCode});
        // This also connects the store if the bank is there already; otherwise the catalogue waits
        // for the next `Connect`.
        TakeCatalogue(std::move(received));
    });
    page.On<std::vector<PurchaseData>>("YAAPI.UnconsumedUserPurchasesLoaded", *this, [this](const auto& purchases) {
        // Nobody is waiting for these: false keeps them from counting as the purchase that the
        // player is making.
        for (const PurchaseData& purchase : purchases) YAPay(purchase, false);
    });
    page.On<PurchaseData>(
        "YAAPI.PurchaseSuccess", *this, [this](const auto& purchase) { YAPay(purchase, true); },
        [this] { CancelPurchase(); });
}

void YAStore::YAPay(const PurchaseData& purchase, bool isNew) {
    Request request(APIPaths::YA_PAY, {{"itemId", purchase.productID},
                                       {"purchaseToken", purchase.purchaseToken},
                                       {"signature", purchase.signature},
                                       {"version", BuildConfiguration::Instance().gameVersion},
                                       {"origin", PaymentOrigin()},
                                       {"originNumber", PaymentOriginNumber()}});
    request.door = "yapay";
    // The token does two things: it is the key by which the server knows a repetition, and it
    // tells the page what to consume. Both need it unchanged from one report to the next.
    request.key = purchase.purchaseToken;
    // `productId` is left empty although the request names the item, so the product to credit
    // comes from the server's reply.
    Credit({.request = std::move(request)}, purchase.purchaseToken, isNew);
}

} // namespace game

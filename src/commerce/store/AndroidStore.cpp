/*
 * Runs the shop on the device's billing. Connect sends the product ids, and the answer either
 * opens the shop through TakeProducts or ends in InitialiseFailed. Paid purchases, new or left
 * over, arrive in PurchaseValidation, which builds the server request and passes it to the
 * cashier. Billing is told to confirm only when the cashier settles, so until then it keeps the
 * purchase.
 */
#include "commerce/store/AndroidStore.h"

#include "engine/platform/Log.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/apicore/BankUtil.h"
#include "playerdata/apicore/api/APIPaths.h"

namespace game {

static constexpr StoreManners manners;

AndroidStore::AndroidStore() : IStore(manners), billing(BillingServices::Instance().billing.get()) {
    if (!billing) return;
    // Billing services live as long as the world, longer than any store.
    auto whileHere = [self = engine::Ref(*this)](auto method) {
        // Wraps a method of this store as a callback with whatever arguments billing passes:
        // initialiseFailed gives two, purchaseFailed none. Once the store is gone the Ref tests
        // false and the call is dropped.
        return [self, method](const auto&... told) {
            if (self) (self.Get()->*method)(told...);
        };
    };
    billing->initialised = whileHere(&AndroidStore::TakeProducts);
    billing->initialiseFailed = whileHere(&AndroidStore::InitialiseFailed);
    billing->purchased = whileHere(&AndroidStore::PurchaseValidation);
    billing->purchaseFailed = whileHere(&AndroidStore::CancelPurchase);
}

void AndroidStore::Connect() {
    // No billing ends like a failed start: connected, with an error text, and with canBuy still
    // false.
    if (!billing) return InitialiseFailed("PurchasingUnavailable", "");
    std::vector<std::string> ids;
    for (const BankDataItem& item : BankDataLoader::BankData().items) ids.push_back(item.itemId);
    billing->Initialise(ids);
}

void AndroidStore::TakeProducts(const std::vector<BillingProduct>& products) {
    std::vector<IStoreItem> offered;
    for (const BillingProduct& product : products)
        offered.push_back({product.id, product.price, product.priceCurrencyCode});
    // Set nowhere else, so Purchase turns the player away until the products have arrived.
    canBuy = true;
    SetConnected(std::move(offered));
}

void AndroidStore::InitialiseFailed(const std::string& reason, const std::string& message) {
    // Reason "A" with message "B" gives "A, with message: B"; an empty message leaves just "A".
    connectionError = message.empty() ? reason : reason + ", with message: " + message;
    engine::LogError("The store can't be reached: ", connectionError);
    storeConnected = true; // though it has nothing to sell
}

bool AndroidStore::Purchase(const std::string& itemId) {
    if (canBuy)
        billing->Buy(itemId);
    else
        InfoWindow::Instance().Show(Localize("Error"), Localize("StoreClosed"));
    return canBuy;
}

// Called for what was just bought, and for what an earlier start of the game left unfinished.
void AndroidStore::PurchaseValidation(const BillingPurchase& purchase) {
    engine::Log("Purchase validation of ", purchase.productId, ", transaction id: ", purchase.transactionId);
    PaidPurchase paid{.request = APIPaths::PAY, .productId = {}, .transactionId = purchase.transactionId};
    // An offer's request gets no fields here: the cashier names its slot from productId just
    // before asking the server. For other products productId stays empty, and the cashier takes
    // the item's id from the reply.
    if (BankUtil::IsOfferPayment(purchase.productId)) {
        paid.request.name = APIPaths::BUY_OFFER_SLOT;
        paid.productId = purchase.productId;
    } else {
        GooglePurchaseData receipt(purchase.receipt);
        paid.request.fields = {{"itemId", purchase.productId},
                               {"orderID", purchase.transactionId},
                               {"developerPayload", receipt.signature},
                               {"purchaseToken", receipt.purchaseToken},
                               {"api", "mobilepay"}};
    }
    paid.request.key = purchase.transactionId;
    // Only the product the player is buying right now counts as awaited. If "a" is being bought
    // and an old purchase of "b" turns up, "b" is credited without ending the purchase of "a".
    paid.isAwaited = payInProcess && buying == purchase.productId;
    // The id is copied, because this runs after the server's reply, when the purchase passed in
    // may be gone.
    paid.settled = [this, id = purchase.transactionId] { billing->Confirm(id); };
    cashier.Credit(std::move(paid));
}

// --- receipts: JSON in a text of JSON in a text of JSON

namespace {

// The outermost layer. Its payload is a text that has to be parsed again, as the next struct.
struct Receipt {
    std::string payload;
    template <class V> static void Fields(V& v) { v("Payload", &Receipt::payload); }
};
struct Payload {
    std::string json;
    std::string signature;
    template <class V> static void Fields(V& v) {
        v("json", &Payload::json);
        v("signature", &Payload::signature);
    }
};
// The innermost layer, read from the json text of Payload; only the token is taken from it.
struct Purchased {
    std::string purchaseToken;
    template <class V> static void Fields(V& v) { v("purchaseToken", &Purchased::purchaseToken); }
};

} // namespace

// A receipt that can't be read doesn't stop the payment: the DataError ends here, and the request
// goes out with empty fields for the server to judge.
GooglePurchaseData::GooglePurchaseData(const std::string& receipt) {
    if (receipt.empty()) return; // on a computer there are none
    try {
        auto payload = engine::ReadJson<Payload>(engine::ReadJson<Receipt>(receipt, "receipt").payload, "receipt");
        // Read before the signature is stored, so if this layer fails to parse both fields stay
        // empty.
        purchaseToken = engine::ReadJson<Purchased>(payload.json, "receipt").purchaseToken;
        signature = payload.signature;
    } catch (const engine::DataError&) {
        engine::LogError("Could not parse receipt: ", receipt.size(), " bytes");
    }
}

} // namespace game

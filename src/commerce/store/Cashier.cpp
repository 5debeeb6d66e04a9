/*
 * Brings paid purchases to the server one at a time and tells the store how each ended. Credit
 * queues a purchase, ServeNext first has the player's state sent, and AskServer then asks for the
 * credit. The reply leads to Credited or Refused, and both finish in End, which removes the
 * purchase and serves the next. From ServeNext to End the purchase in work is the front of the
 * queue, and busy keeps a second one from starting.
 */
#include "commerce/store/Cashier.h"

#include "commerce/analytics/AnalyticsUtil.h"
#include "commerce/offers/OfferSlots.h"
#include "commerce/store/IStore.h"
#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "foundation/events/Events.h"
#include "foundation/format/StringExtend.h"
#include "playerdata/PaymentWindow.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/PurchasedRewards.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/BankUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/ShopReplies.h"
#include "server/client/UserStateKeeper.h"

namespace game {

Cashier::Cashier(IStore& store, const StoreManners& manners) : store(store), manners(manners) {
    // Stores are ready long before the player is.
    UniversalEventBus::EventBus().Subscribe<UserDataReadyEvent>(*this, [this](const auto&) { ServeNext(); });
}

// Some stores report again what they have just reported.
void Cashier::Credit(PaidPurchase purchase) {
    // Refers into the purchase itself, so it must not be used once the purchase has been moved
    // into the queue.
    const std::string& key = purchase.request.key;
    // Credited before: the server isn't asked again and no reward is given twice. Only the
    // settling is repeated, in case the save failed the first time.
    if (credited.contains(key)) {
        Settle(purchase);
        if (purchase.isAwaited) store.EndPurchase(true);
        return;
    }
    // An empty key matches nothing, so two purchases without keys are queued as two.
    auto isSame = [&](const PaidPurchase& other) { return !key.empty() && other.request.key == key; };
    auto same = std::ranges::find_if(waiting, isSame);
    if (same != waiting.end()) {
        // If a leftover is already queued and the same purchase is then reported as awaited, the
        // queued one becomes awaited, so that End tells the store.
        same->isAwaited |= purchase.isAwaited;
        return;
    }
    waiting.push_back(std::move(purchase));
    ServeNext();
}

// The store forgets only what this device is sure to remember.
void Cashier::Settle(const PaidPurchase& purchase) const {
    // When the save fails the store isn't told, and so it can report the purchase again.
    if (engine::Memory().SaveAndWait()) purchase.settled();
}

// The server decides on what it knows, so it is told first what the player did on this device.
void Cashier::ServeNext() {
    if (busy || waiting.empty() || !UserDataManager::Instance().HasUserData()) return;
    // Set before the state is sent, because purchases may be added while that runs, and each calls
    // ServeNext.
    busy = true;
    auto ask = [self = engine::Ref(*this)] {
        if (self) self->AskServer();
    };
    auto giveUp = [self = engine::Ref(*this)] {
        PlayerDataPorts::Instance().showNoInternetConnection();
        // Takes the purchase out of the queue unsettled, so the store still has it.
        if (self) self->End(false);
    };
    UserStateKeeper::Instance().SendStateIfNeed(ask, giveUp);
}

void Cashier::AskServer() {
    PaidPurchase& purchase = waiting.front();
    if (purchase.request.name != APIPaths::BUY_OFFER_SLOT) return AskFor<APIPurchaseMessage>();
    // The slot is named only here, once ServeNext has made sure that there is user data, and not
    // when the store reports the purchase.
    NameOfferSlot(purchase.request, purchase.productId);
    AskFor<APIOffersUpdateMessage>();
}

// --- what the replies say apart from the parts of the player's record

static void TakeContent(const APIPurchaseMessage&) {}
// If the offers can't be read, the player's old ones stay, and the purchase is still credited,
// since the error goes no further.
static void TakeContent(const APIOffersUpdateMessage& reply) {
    try {
        UserDataManager::UserData().userOffers = reply.ReadContent<std::vector<UserOffer>>();
    } catch (const engine::DataError& error) {
        engine::LogError("The server sent no offers: ", error.what());
    }
}

static std::string ProductOf(const APIPurchaseMessage& reply) { return reply.itemId; }
// Empty, so Credited relies on the product id that the store put into the purchase.
static std::string ProductOf(const APIOffersUpdateMessage&) { return {}; }

static std::string PaymentOf(const APIPurchaseMessage& reply, bool byToken) {
    return byToken ? reply.purchaseToken : reply.transactionId;
}
static std::string PaymentOf(const APIOffersUpdateMessage&, bool) { return {}; }

template <class Reply> void Cashier::AskFor() {
    // Read before the request goes out, because payAmount may have changed by the time the reply
    // is handled.
    bool isFirst = UserDataManager::UserData().userStat->payAmount == 0;
    auto credited = [self = engine::Ref(*this), isFirst](const Reply& reply) {
        if (!self) return;
        TakeContent(reply);
        self->Credited(reply, ProductOf(reply), PaymentOf(reply, self->manners.namesPaymentByToken), isFirst);
    };
    auto refused = [self = engine::Ref(*this)](const APIReply& reply) {
        if (self) self->Refused(reply);
    };
    Ask<Reply>(waiting.front().request, credited, refused);
}

// --- the outcome

void Cashier::Credited(const APIReply& reply, std::string productId, const std::string& transactionId, bool isFirst) {
    const PaidPurchase& purchase = waiting.front();
    // The store's own product id goes before the one in the reply. If both are empty, nothing is
    // given or reported, but the purchase is still settled.
    if (!purchase.productId.empty()) productId = purchase.productId;
    engine::Log("Validation item id: ", productId);
    if (!productId.empty()) {
        PurchasedRewards::GivePurchasedRewardFromServer(productId);
        Report(productId, transactionId.empty() ? purchase.transactionId : transactionId, isFirst);
    }
    // Noted before settling, so that even after a failed save a repeated report doesn't reach the
    // server again.
    if (!purchase.request.key.empty()) credited.insert(purchase.request.key);
    Settle(purchase);
    TellListeners();
    if (purchase.request.name == APIPaths::BUY_OFFER_SLOT) UniversalEventBus::EventBus().Post(OfferBoughtEvent());

    // Holds its own copy of the id, since End removes the purchase and a payment window may call
    // this later.
    auto show = [productId] { PurchasedRewards::ShowPurchasedRewards(productId); };
    if (manners.thanksPlayer)
        ShowPaymentWindow(APIMessage{reply}, show);
    else if (purchase.isAwaited)
        show(); // else they fly when the map next has time
    End(true);
}

void Cashier::Report(const std::string& productId, const std::string& transactionId, bool isFirst) const {
    const IStoreItem* item = store.Find(productId);
    // A product the store doesn't list is reported with price 0 and no currency, unless the
    // manners set one.
    float price = item ? StringExtend::PriceToFloat(item->price) : 0;
    std::string currency = item ? item->priceCurrencyCode : "";
    std::string realCurrency = currency;
    if (!manners.currency.empty()) {
        currency = manners.currency;
        realCurrency = manners.realCurrency;
    }
    const BankDataItem* sold = BankUtil::GetBankItem(productId);
    std::string name = sold && !manners.namesProductById ? sold->title : productId;

    auto& analytics = AnalyticsUtil::Instance();
    analytics.SetAfterPurchase();
    analytics.PaymentSucceed(productId, currency, price, isFirst);
    // With realMoney at 0.5, a price of 10 goes to PaymentSucceed as 10 and here as 5.
    analytics.RealPayment({transactionId, price * manners.realMoney, name, realCurrency, productId});
}

// The store keeps it, and reports it again.
void Cashier::Refused(const APIReply& reply) {
    engine::LogError("A purchase was not credited: ", reply.ToString());
    ShowPaymentWindow(APIMessage{reply});
    End(false);
}

void Cashier::End(bool bought) {
    // Has to be read before pop_front destroys the purchase.
    bool wasAwaited = waiting.front().isAwaited;
    waiting.pop_front();
    // Cleared before the store is told, so a purchase credited in answer to that can be served at
    // once.
    busy = false;
    if (wasAwaited) store.EndPurchase(bought);
    ServeNext();
}

} // namespace game

/*
 * Sells on the page of the OK network, where the game supplies the product's name, description and
 * price with each call. The answers of the page come through one callback, from which the
 * constructor picks those about payments. As they carry no id that the store uses, it makes one
 * up, and the noted product is what tells later what was bought.
 */
#include "commerce/store/OKStore.h"

#include "commerce/host/HostPage.h"
#include "commerce/host/OkResponseData.h"
#include "foundation/BuildConfiguration.h"
#include "playerdata/apicore/BankUtil.h"
#include "playerdata/apicore/api/APIPaths.h"

namespace game {

// Static, because the cashier keeps a reference to it. For analytics a price of 100 counts as 100
// * 0.4166 = 41.66 RUB.
static constexpr StoreManners manners{.currency = "ok", .realMoney = 0.4166f, .realCurrency = "RUB"};

namespace {

// What the payment window shows for one product; `id` is matched with the id of the bank's item.
struct ProductText {
    std::string_view id;
    std::string_view name;
    std::string_view description;
};

// The page speaks Russian to everybody.
constexpr ProductText productTexts[] = {
    {"noads", "Отключение рекламы", "Играйте без рекламы!"},
    {"specialoffer1", "Специальное предложение", ""},
    {"moneypack1", "Набор Новичка", ""},
    {"moneypack2", "Набор Туриста", ""},
    {"moneypack3", "Набор Путешественника", ""},
    {"moneypack4", "Набор Авантюриста", ""},
    {"moneypack5", "Набор исследователя", ""},
    {"moneypack6", "Набор первооткрывателя", ""},
    {"crystalspack1", "10 кристаллов", ""},
    {"crystalspack2", "55 кристаллов", ""},
    {"crystalspack3", "120 кристаллов", ""},
    {"crystalspack4", "250 кристаллов", ""},
    {"crystalspack5", "530 кристаллов", ""},
    {"crystalspack6", "1100 кристаллов", ""},
    {"starterpack", "Стартовый набор", ""},
};

} // namespace

OKStore::OKStore() : FixedPriceStore(manners) {
    auto take = [this](const OkResponseData& answer) {
        // Checked before the status: a failed answer to some other method must not cancel a
        // purchase under way.
        if (answer.method != "showPayment") return;
        if (!answer.IsOk()) return CancelPurchase();
        // The page gives a payment no name, so one that it tells twice is known only by this.
        if (!buying.empty()) TakePayment(PaymentNotes::NewPaymentId());
    };
    HostPage::Instance().On<OkResponseData>("OKAPI.APICallback", *this, take, [this] { CancelPurchase(); });
}

bool OKStore::Purchase(const std::string& itemId) {
    // An item that isn't in the table keeps empty texts, and the payment is opened all the same.
    ProductText text;
    for (const ProductText& known : productTexts)
        if (known.id == itemId) text = known;
    // The price comes from the same `GetOKPrice` as `PriceText`, so the player is asked for what
    // the shop showed. The result of `Call` goes back to `Buy`, which cancels on false.
    return HostPage::Instance().Call("OKAPI.Purchase", {itemId, std::string(text.name), std::string(text.description),
                                                        std::to_string(BankUtil::GetOKPrice(itemId))});
}

std::string OKStore::PriceText(const std::string& itemId) const {
    return std::to_string(BankUtil::GetOKPrice(itemId)) + " OK";
}

// The server asks the network what was paid; which product it was, only this device knows.
PaidPurchase OKStore::Paid(const PaymentNotes::Note& payment) const {
    // The key is not set here: `FixedPriceStore::Credit` adds the id from the note, which stays
    // the same when the payment is handed over again after a restart.
    Request request(APIPaths::OK_PAY, {{"version", BuildConfiguration::Instance().gameVersion}});
    request.door = "okpay";
    return {.request = std::move(request), .productId = payment.productId};
}

} // namespace game

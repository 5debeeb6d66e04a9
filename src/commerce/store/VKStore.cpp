/*
 * Sells for votes on the page of the VK network. The page reports a payment by an order number,
 * which serves as the id in the note, as the key of the request and as what the server looks the
 * purchase up by. Cancelling and failing end the purchase in the same way.
 */
#include "commerce/store/VKStore.h"

#include "commerce/host/HostPage.h"
#include "commerce/store/PaymentOrigin.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/localization/PluralizeService.h"
#include "playerdata/apicore/BankUtil.h"
#include "playerdata/apicore/api/APIPaths.h"

namespace game {

// Static, because the cashier keeps a reference to it. For analytics a price of 7 votes counts as
// 7 * 3 = 21 RUB.
static constexpr StoreManners manners{
    .currency = "votes", .realMoney = 3, .realCurrency = "RUB", .namesProductById = true};

VKStore::VKStore() : FixedPriceStore(manners) {
    auto& page = HostPage::Instance();
    // The number becomes text because notes and request keys hold strings.
    page.On<int64_t>(
        "VKAPI.PurchaseSuccess", *this, [this](int64_t orderId) { TakePayment(std::to_string(orderId)); },
        [this] { CancelPurchase(); });
    for (const char* end : {"VKAPI.PurchaseCancel", "VKAPI.PurchaseFail"})
        page.OnText(end, *this, [this](const auto&) { CancelPurchase(); });
}

bool VKStore::Purchase(const std::string& itemId) { return HostPage::Instance().Call("VKAPI.Purchase", {itemId}); }

// "7 votes", as the page says it in Russian to everybody.
std::string VKStore::PriceText(const std::string& itemId) const {
    int votes = BankUtil::GetVotesPrice(itemId);
    // Russian has three forms: 1 and 21 take the first, 2 to 4 the second, 7 and 11 the third.
    PluralizeType form = PluralizeService::GetPluralizeType("RU", votes);
    const char* word = form == PluralizeType::one ? "голос" : form == PluralizeType::few ? "голоса" : "голосов";
    return std::to_string(votes) + " " + word;
}

PaidPurchase VKStore::Paid(const PaymentNotes::Note& payment) const {
    Request request(APIPaths::GET_VK_PURCHASE_DATA, {{"orderId", payment.paymentId},
                                                     {"version", BuildConfiguration::Instance().gameVersion},
                                                     {"origin", PaymentOrigin()},
                                                     {"originNumber", PaymentOriginNumber()}});
    request.door = "vkpay";
    // `productId` stays empty, so the server's reply has to name the product. That is why a
    // payment reported again, when `buying` is already empty, can still be credited.
    return {.request = std::move(request)};
}

} // namespace game

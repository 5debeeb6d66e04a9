/*
 * Guards payments that the page tells of once. `TakePayment` notes the payment before the cashier
 * gets it, and the note goes when the cashier has settled it. `Connect` hands over again whatever
 * notes are left from an earlier start.
 */
#include "commerce/store/FixedPriceStore.h"

namespace game {

void FixedPriceStore::Connect() {
    OfferBank([this](IStoreItem& item) { item.price = PriceText(item.id); });
    for (const auto& payment : uncredited.Read()) Credit(payment, false);
}

void FixedPriceStore::TakePayment(const std::string& paymentId) {
    bool isNew = !buying.empty(); // else the page has told it before
    // `exchange` empties `buying`, so a second report of the same payment counts as not new and
    // has no product.
    PaymentNotes::Note payment{std::exchange(buying, {}), paymentId};
    uncredited.Add(payment);
    Credit(payment, isNew);
}

void FixedPriceStore::Credit(const PaymentNotes::Note& payment, bool isNew) {
    PaidPurchase purchase = Paid(payment);
    purchase.request.key = payment.paymentId;
    purchase.isAwaited = isNew;
    // Removes by id, so notes written twice for one payment go together.
    purchase.settled = [this, id = payment.paymentId] { uncredited.Remove(id); };
    cashier.Credit(std::move(purchase));
}

} // namespace game

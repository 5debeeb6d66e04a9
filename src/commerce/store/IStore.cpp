/*
 * Leads a purchase from the player's choice to its end. `Buy` remembers who wants to hear of it
 * and lets the derived store open the payment. `EndPurchase` closes it, either through
 * `CancelPurchase` or when called with the result.
 */
#include "commerce/store/IStore.h"

#include "commerce/host/HostPage.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/apicore/FindRecord.h"

namespace game {

void IStore::Buy(const std::string& itemId, Ended whenEnded) {
    payInProcess = true;
    buying = itemId;
    ended = std::move(whenEnded);
    HostPage::Instance().ComeToFront();
    // Everything above must be set by now, since a failure here ends the purchase at once and
    // tells `ended`.
    if (!Purchase(itemId)) CancelPurchase();
}

void IStore::CancelPurchase() {
    // Once the cashier holds a payment that the player waits for, a cancellation must not report
    // it as failed. `buying` stays as it is, so a payment told late still finds its product.
    if (!cashier.PlayerWaits()) EndPurchase(false);
}

void IStore::EndPurchase(bool bought) {
    payInProcess = false;
    HostPage::Instance().StepBack();
    // Taken out before it is called: the listener hears it once, and may start the next purchase
    // from inside the call without losing its new `ended`.
    if (Ended tell = std::exchange(ended, nullptr)) tell(bought);
}

const IStoreItem* IStore::Find(std::string_view itemId) const {
    return items ? FindRecord(*items, itemId, &IStoreItem::id) : nullptr;
}

void IStore::SetConnected(std::vector<IStoreItem> offered) {
    items = std::move(offered);
    storeConnected = true;
    // Last, because listeners look up prices at once and need both `items` and `storeConnected`.
    storeConnectionComplete();
}

void IStore::OfferBank(const std::function<void(IStoreItem&)>& describe) {
    std::vector<IStoreItem> offered;
    for (const BankDataItem& item : BankDataLoader::BankData().items) {
        offered.push_back({.id = item.itemId, .price = {}, .priceCurrencyCode = {}});
        describe(offered.back());
    }
    SetConnected(std::move(offered));
}

} // namespace game

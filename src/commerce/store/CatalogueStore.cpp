/*
 * Joins the catalogue of a page with the items of the bank and hands the page's purchases to the
 * cashier. `Connect` asks for the catalogue, `TakeCatalogue` keeps the answer and calls `Connect`
 * again, which now offers the bank and asks for what wasn't consumed yet. Bank and catalogue may
 * come in either order; the call that finds both does the work.
 */
#include "commerce/store/CatalogueStore.h"

#include "foundation/ports/StorePort.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/apicore/FindRecord.h"

namespace game {

CatalogueStore::CatalogueStore(const StoreManners& manners, std::string page) : IStore(manners), page(std::move(page)) {
    // The parameter `page` has been moved from by now, so the name is taken from the member.
    HostPage::Instance().OnText(this->page + ".PurchaseError", *this, [this](const auto&) { CancelPurchase(); });
}

void CatalogueStore::Connect() {
    if (storeConnected || !BankDataLoader::BankDataExist()) return;
    if (catalogue.empty()) {
        HostPage::Instance().Call(page + ".PaymentsInit");
        return;
    }
    OfferBank([this](IStoreItem& item) {
        // An item of the bank that the catalogue lacks stays on offer, but without a price.
        const IStoreItem* offered = FindRecord(catalogue, item.id, &IStoreItem::id);
        item.price = offered ? offered->price : StorePort::noPrice;
        item.priceCurrencyCode = offered ? offered->priceCurrencyCode : StorePort::noPrice;
    });
    // `OfferBank` has set `storeConnected`, so a later `Connect` returns at once and doesn't ask
    // for these again.
    HostPage::Instance().Call(page + ".GetUnconsumedUserPurchases");
}

void CatalogueStore::TakeCatalogue(std::vector<IStoreItem> received) {
    catalogue = std::move(received);
    // With an empty catalogue `Connect` would send `PaymentsInit` again, and go round for as long
    // as the answer is empty.
    if (!catalogue.empty()) Connect();
}

bool CatalogueStore::Purchase(const std::string& itemId) {
    return HostPage::Instance().Call(page + ".Purchase", {itemId});
}

void CatalogueStore::Credit(PaidPurchase purchase, const std::string& purchaseToken, bool isNew) {
    purchase.isAwaited = isNew;
    // Consuming waits for the cashier: a purchase consumed before it was credited would not be
    // reported again at the next start.
    purchase.settled = [this, purchaseToken] { HostPage::Instance().Call(page + ".ConsumePurchase", {purchaseToken}); };
    cashier.Credit(std::move(purchase));
}

} // namespace game

#pragma once

#include "commerce/host/HostPage.h"
#include "commerce/store/IStore.h"

namespace game {

// The store of a page that has a catalogue with its own prices. It keeps each purchase until the game says that it was
// consumed, and tells at the start of those that weren't.
class CatalogueStore : public IStore {
public:
    // Connected once, when both the bank and the catalogue have come.
    void Connect() override;

protected:
    // `page` is how the names of its operations begin.
    CatalogueStore(const StoreManners& manners, std::string page);

    bool Purchase(const std::string& itemId) override;
    void TakeCatalogue(std::vector<IStoreItem> received);
    void Credit(PaidPurchase purchase, const std::string& purchaseToken, bool isNew);

private:
    const std::string page;
    std::vector<IStoreItem> catalogue;
};

} // namespace game

#pragma once

#include "commerce/store/CatalogueStore.h"

namespace game {

// The store of the game on the page of Yandex Games.
class YAStore : public CatalogueStore {
public:
    struct PurchaseData {
        std::string productID;
        std::string purchaseToken;
        std::string signature;

        template <class V> static void Fields(V& v) {
            v("productID", &PurchaseData::productID);
            v("purchaseToken", &PurchaseData::purchaseToken);
            v("signature", &PurchaseData::signature);
        }
    };

    YAStore();

private:
    void YAPay(const PurchaseData& purchase, bool isNew);
};

} // namespace game

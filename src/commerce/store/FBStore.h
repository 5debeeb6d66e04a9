/*
 * Declares the store for Facebook's page, with the form in which the page describes a purchase.
 */
#pragma once

#include "commerce/store/CatalogueStore.h"

namespace game {

// The store of the game on Facebook's page.
class FBStore : public CatalogueStore {
public:
    // `paymentID` becomes the key of the server's request, `purchaseToken` is what the page needs
    // to consume the purchase.
    struct PurchaseData {
        std::string paymentID;
        std::string productID;
        std::string purchaseToken;

        template <class V> static void Fields(V& v) {
            v("paymentID", &PurchaseData::paymentID);
            v("productID", &PurchaseData::productID);
            v("purchaseToken", &PurchaseData::purchaseToken);
        }
    };

    FBStore();

private:
    // `isNew` is true for a purchase just made, false for one left from before.
    void FBPay(const PurchaseData& purchase, bool isNew);
};

} // namespace game

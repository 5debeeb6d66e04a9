/*
 * Describes one payment record and the names its fields are written and read under.
 */
#pragma once

#include <cstdint>

#include "engine/fields/Values.h"

namespace game {

// One payment with real money. The server fills in what only it knows.
struct UserPaymentData {
    int id = 0;
    int userDataId = 0;
    std::string itemId;
    std::string orderId;
    int64_t paymentTime = 0;
    float paymentAmount = 0;
    std::string purchaseToken;
    std::string version;
    std::string origin;
    int gameLevel = 0;

    // Keeps the time, the amount and the purchase token; the item, order, version, origin and game
    // level return to their defaults.
    UserPaymentData Copy() const;

    // The quoted names belong to the exchanged data: a member can be renamed freely, but a changed
    // string no longer matches records already stored.
    template <class V> static void Fields(V& v) {
        v("Id", &UserPaymentData::id);
        v("UserDataId", &UserPaymentData::userDataId);
        v("ItemId", &UserPaymentData::itemId);
        v("OrderId", &UserPaymentData::orderId);
        v("PaymentTime", &UserPaymentData::paymentTime);
        v("PaymentAmount", &UserPaymentData::paymentAmount);
        v("PurchaseToken", &UserPaymentData::purchaseToken);
        v("Version", &UserPaymentData::version);
        v("Origin", &UserPaymentData::origin);
        v("GameLevel", &UserPaymentData::gameLevel);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserPaymentData)

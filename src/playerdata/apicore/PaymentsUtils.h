#pragma once

#include "playerdata/apicore/player/UserData.h"

namespace game {

// What a player has paid with real money. The conditions of the offers rest on it.
class PaymentsUtils {
public:
    static float GetPaymentsAmount(const UserData& player);
    // The time of the player's first payment, which is what the offers count from; 0 for one who never paid.
    static int64_t GetLastPaymentTime(const UserData& player);
    // The sum paid within the last `period` milliseconds.
    static float HasPaymentsByPeriod(const UserData& player, int64_t period);
    static bool HasPayments(const UserData& player) { return !player.paymentsData.empty(); }
};

} // namespace game

/*
 * Adds up and searches the player's recorded payments. Both sums go through SumSince, which counts
 * payments made at or after a given time; the lowest int64_t takes in the whole history.
 */
#include "playerdata/apicore/PaymentsUtils.h"

#include <algorithm>

#include "playerdata/apicore/TimeUtil.h"

namespace game {

static float SumSince(const UserData& player, int64_t time) {
    float sum = 0;
    for (const UserPaymentData& payment : player.paymentsData)
        if (payment.paymentTime >= time) sum += payment.paymentAmount;
    return sum;
}

float PaymentsUtils::GetPaymentsAmount(const UserData& player) {
    return SumSince(player, std::numeric_limits<int64_t>::min());
}

int64_t PaymentsUtils::GetLastPaymentTime(const UserData& player) {
    // On an empty list min_element returns the end, which must not be dereferenced.
    if (!HasPayments(player)) return 0;
    return std::ranges::min_element(player.paymentsData, {}, &UserPaymentData::paymentTime)->paymentTime;
}

float PaymentsUtils::HasPaymentsByPeriod(const UserData& player, int64_t period) {
    return SumSince(player, TimeUtil::TimeNow(player) - period);
}

} // namespace game

/*
 * Decides whether a player meets the conditions of an offer. Each Holds takes the player's record,
 * reads a value from it directly or through the payment, offer and time helpers, and compares that
 * with the condition's own fields. OrCondition, AndCondition and NegativeCondition call Holds on
 * the conditions inside them, so one call on the outermost condition walks down the tree as far as
 * the answer needs. No condition changes the player or keeps a result between calls.
 */
#include "playerdata/apicore/files/OfferConditions.h"

#include <algorithm>

#include "playerdata/apicore/OffersUtil.h"
#include "playerdata/apicore/PaymentsUtils.h"
#include "playerdata/apicore/TimeUtil.h"

namespace game::offers {

// Widens before it multiplies: 30 days are 2592000 seconds, and their 2592000000 milliseconds no
// longer fit a 32-bit int.
static int64_t Milliseconds(int seconds) { return int64_t{seconds} * 1000; }

// An offer that never started, or started this very moment, lets the condition pass.
static bool IsLongAgo(int64_t elapsed, int timeAgo) { return elapsed == 0 || elapsed >= Milliseconds(timeAgo); }

bool LevelCondition::Holds(const UserData& player) const { return player.gameLevel >= minLevel; }

bool PaymentCondition::Holds(const UserData& player) const {
    float paid = PaymentsUtils::GetPaymentsAmount(player);
    // Must come before the last return, which would otherwise read the two zeros as a range. The
    // match is exact, so even the smallest payment fails it.
    if (minPaymentAmount == 0 && maxPaymentAmount == 0) return paid == 0;
    if (minPaymentAmount > 0 && maxPaymentAmount == 0) return paid >= minPaymentAmount;
    // Both bounds count as inside: with 5 and 20, payments of 5 and 20 pass. With 0 and 20, a
    // player who paid nothing passes too.
    return paid >= minPaymentAmount && paid <= maxPaymentAmount;
}

bool PaymentTimeCondition::Holds(const UserData& player) const {
    return TimeUtil::TimeNow(player) - PaymentsUtils::GetLastPaymentTime(player) <= Milliseconds(timeAgo);
}

bool GroupOrderCondition::Holds(const UserData& player) const {
    return OffersUtil::GetLastStartedGroupOffer(player, group) == previousStartedOffer;
}

bool LastPaymentCondition::Holds(const UserData& player) const {
    return PaymentsUtils::HasPaymentsByPeriod(player, Milliseconds(timeAgo)) == 0;
}

bool HasPaymentsCondition::Holds(const UserData& player) const { return PaymentsUtils::HasPayments(player); }

bool TimeSinceOfferStartCondition::Holds(const UserData& player) const {
    return IsLongAgo(OffersUtil::TimeSinceOfferStarted(player, group, offerID, type), timeAgo);
}

bool OfferNeverStartCondition::Holds(const UserData& player) const {
    return OffersUtil::IsOfferNeverStarted(player, group, offerID, type);
}

bool OfferNotActiveCondition::Holds(const UserData& player) const {
    return !OffersUtil::IsOfferActive(player, group, offerID, type);
}

bool LastOfferBuyCondition::Holds(const UserData& player) const {
    return IsLongAgo(OffersUtil::TimeSinceOfferBought(player, group, offerID), timeAgo);
}

bool OrCondition::Holds(const UserData& player) const {
    // Stops at the first condition that holds. An empty list gives false.
    return std::ranges::any_of(conditions, [&](const auto& condition) { return condition->Holds(player); });
}

bool AndCondition::Holds(const UserData& player) const {
    // Stops at the first condition that fails. An empty list gives true.
    return std::ranges::all_of(conditions, [&](const auto& condition) { return condition->Holds(player); });
}

// Without a condition to deny, it denies one that always holds.
bool NegativeCondition::Holds(const UserData& player) const { return condition && !condition->Holds(player); }

} // namespace game::offers

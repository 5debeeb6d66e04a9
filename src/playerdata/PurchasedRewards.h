#pragma once

#include <string_view>
#include <vector>

#include "playerdata/apicore/RewardData.h"

namespace game {

// Shows what a purchase brought, flying into the counters. The rewards themselves came with the server's reply.
// Season passes and treasure packs have screens of their own.
class PurchasedRewards {
public:
    // Right after the purchase: lines the rewards up.
    static void GivePurchasedRewardFromServer(std::string_view sku);
    // Once the payment is settled: lets them fly.
    static void ShowPurchasedRewards(std::string_view sku);
    static void GiveRewardFromServerChest(const std::vector<RewardData>& rewards);
};

} // namespace game

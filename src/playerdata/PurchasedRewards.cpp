/*
 * Turns a bought product into rewards waiting to be shown. A purchase takes two calls: the first
 * finds the product's rewards and lines them up in PendingRewards, the second shows them on the
 * map or, where there is no map, settles them without it. Products with their own screen are kept
 * out of that queue in both steps.
 */
#include "playerdata/PurchasedRewards.h"

#include "engine/platform/Log.h"
#include "foundation/ports/MapPort.h"
#include "foundation/screens/Screens.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/BankUtil.h"
#include "playerdata/apicore/OffersUtil.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

static bool HasOwnScreen(std::string_view sku) {
    // Matches the word anywhere in the sku, so a new product of these kinds needs no entry here.
    return sku.find("seasonpass") != sku.npos || sku.find("moneyeventpack") != sku.npos;
}

// Sold by the bank or in an offer; null when by neither.
static const std::vector<RewardData>* RewardsOf(std::string_view sku) {
    const BankDataItem* item = BankUtil::GetBankItem(sku);
    // A bank item with an empty list does not settle the search, as an offer may hold the rewards
    // for the same sku.
    if (item && !item->rewards.empty()) return &item->rewards;
    auto [offerId, slot] = OffersUtil::GetOfferSlotByProductID(sku);
    const Offer* offer = OffersUtil::GetOfferData(offerId);
    if (offer) return &offer->offerPacks.offerPacks[slot].rewards;
    // A bank item without rewards gives an empty list rather than null, so the caller adds nothing
    // and logs no error.
    return item ? &item->rewards : nullptr;
}

void PurchasedRewards::GivePurchasedRewardFromServer(std::string_view sku) {
    if (HasOwnScreen(sku)) return;
    const std::vector<RewardData>* rewards = RewardsOf(sku);
    if (!rewards) return engine::LogError("Not bank data for sku: ", sku);

    auto& ports = PlayerDataPorts::Instance();
    for (const RewardData& reward : *rewards) {
        PendingRewards::Instance().AddReward(reward);
        // Every reward is queued, but only gold goes on to the report, with its own amount and the
        // wallet's current total.
        if (reward.reward != RewardType::Gold) continue;
        ports.reportGold(reward.rewardAmount, UserDataManager::UserData().wallet->moneyAmount, "in_app");
    }
}

void PurchasedRewards::ShowPurchasedRewards(std::string_view sku) {
    if (HasOwnScreen(sku)) return UserDataManager::Instance().SendDataUpdatedEvent();
    // Without a map there is nowhere for the rewards to fly, so the queue is settled here and
    // showRewardsOnMap is not called.
    if (!MapPort::Instance().exists()) {
        PendingRewards::Instance().ResetRewardsAndUpdateUserData();
        // An offer stood over a screen of the level that still waits for an answer.
        if (Screens::Instance().CurrentScreen() == ScreenType::Bank) Screens::Instance().CloseCurrentScreen();
        return;
    }
    UserDataManager::Instance().SendDataUpdatedEvent();
    PlayerDataPorts::Instance().showRewardsOnMap();
}

void PurchasedRewards::GiveRewardFromServerChest(const std::vector<RewardData>& rewards) {
    // Only queues the rewards: gold is not reported, and showing them is left to the caller.
    for (const RewardData& reward : rewards) PendingRewards::Instance().AddReward(reward);
}

} // namespace game

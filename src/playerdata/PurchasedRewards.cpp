#include "playerdata/PurchasedRewards.h"

#include "engine/platform/Log.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"

namespace game {

static bool HasOwnScreen(std::string_view sku) {
    return sku.find("seasonpass") != sku.npos || sku.find("moneyeventpack") != sku.npos;
}

void PurchasedRewards::GivePurchasedRewardFromServer(std::string_view sku) {
    if (HasOwnScreen(sku)) return;
    const auto& items = BankDataLoader::BankData().items;
    auto item = std::ranges::find(items, sku, &BankDataItem::itemId);
    if (item == items.end()) return engine::LogError("Not bank data for sku: ", sku);

    auto& ports = PlayerDataPorts::Instance();
    for (const RewardData& reward : item->rewards) {
        ports.addReward(reward);
        if (reward.reward != RewardType::Gold) continue;
        ports.reportGold(reward.rewardAmount, UserDataManager::UserData().wallet->moneyAmount, "in_app");
    }
}

void PurchasedRewards::ShowPurchasedRewards(std::string_view sku) {
    auto& ports = PlayerDataPorts::Instance();
    bool onMap = ports.mapExists();
    if (HasOwnScreen(sku) || onMap) UserDataManager::Instance().SendDataUpdatedEvent();
    if (HasOwnScreen(sku)) return;
    if (onMap)
        ports.showRewardsOnMap();
    else
        ports.countRewardsInLevel();
}

void PurchasedRewards::GiveRewardFromServerChest(const std::vector<RewardData>& rewards) {
    for (const RewardData& reward : rewards) PlayerDataPorts::Instance().addReward(reward);
}

} // namespace game

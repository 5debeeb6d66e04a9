/*
 * Feeds the counters from the user data. Coins and spins only work out their number and leave it
 * to UserStatAnimated to show it, while the other three write theirs as soon as the data is
 * updated. A component without a Text beside it shows nothing.
 */
#include "meta/hud/PlayerCounters.h"

#include "playerdata/UserDataManager.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

static const engine::Register<CurrentPlayerCoinsText, CurrentPlayerSpinsText, CurrentLivesText, CurrentGameLevelText,
                              CurrentMetaLevelText>
    known;

static void Show(const engine::Component& label, const std::string& text) {
    if (auto* shown = label.Get<engine::Text>()) shown->text = text;
}

int CurrentPlayerCoinsText::GetCurrentUserStat() const {
    // With 500 coins, 50 of them in pending rewards, this gives 450.
    return UserDataManager::UserData().wallet->moneyAmount -
           PendingRewards::Instance().GetRewardAmount(RewardType::Gold);
}

int CurrentPlayerSpinsText::GetCurrentUserStat() const {
    return UserDataManager::UserData().fortuneWheel->spinsAmount -
           PendingRewards::Instance().GetRewardAmount(RewardType::SpinPoint);
}

void CurrentPlayerSpinsText::SetText(int statAmount) {
    // The badge is optional. Without it a 0 is handled as the base class does; with it, both badge
    // and number vanish at 0.
    if (!notificationBack) return UserStatAnimated::SetText(statAmount);
    notificationBack->SetActive(statAmount > 0);
    Show(*this, statAmount > 0 ? std::to_string(statAmount) : "");
}

void CurrentLivesText::UserDataUpdated(const UserData& userData) {
    Show(*this, std::to_string(userData.userMetaGameData->lives));
}

void CurrentGameLevelText::UserDataUpdated(const UserData& userData) {
    Show(*this, std::to_string(userData.gameLevel));
}

void CurrentMetaLevelText::UserDataUpdated(const UserData& userData) {
    Show(*this, std::to_string(userData.metaLevel));
}

} // namespace game

/*
 * Pays out what the player gets without a purchase: daily presents, wheel spins, cup steps and
 * thanks for watched films. Each request changes call.player, calls call.Save() and answers with
 * the changed parts. Requests that can be refused check first and return before anything has
 * changed, so a refusal needs no save.
 */
#include "playerdata/DataLoaders.h"
#include "playerdata/apicore/CupsUtils.h"
#include "playerdata/apicore/DailyBonusUtil.h"
#include "playerdata/apicore/FortuneWheelPool.h"
#include "playerdata/apicore/GiveRewards.h"
#include "server/local/methods/Methods.h"

namespace game::methods {

APITakeDailyBonusMessage TakeDailyBonus(RequestCall& call) {
    UserData& player = call.player;
    // The timer is brought up to date before the ready days are read, or the loop would work with
    // old marks.
    DailyBonusUtil::UpdateDailyRewardTimer(player, true);
    const auto& items = DailyBonusDataLoader::DailyBonusData().items;
    auto ready = DailyBonusUtil::GetReadyRewards(player);
    std::vector<RewardData> rewards;
    // The shorter of the two lists sets the end, so a mark without a configured day is ignored.
    for (int day = 0; day < std::ssize(ready) && day < std::ssize(items); ++day) {
        if (ready[day] != 1 || items[day].content.empty()) continue;
        for (const DailyBonusItemContent& present : items[day].content)
            rewards.push_back({present.type, present.amount});
        // Clearing the mark keeps this day from being paid again while it stays 0. A day without
        // content is skipped above and keeps its mark.
        DailyBonusUtil::SetReadyReward(player, day, 0);
    }
    APITakeDailyBonusMessage reply;
    // The presents of all ready days are handed over in one call, so the reply covers them
    // together.
    GiveRewards(player, std::move(rewards), reply);
    reply.dailyBonus = player.dailyBonus;
    call.Save();
    return reply;
}

// What the player is told to be ready must be there when it is taken, however many days that lasts.
APIMessage UpdateDailyRewardTimer(RequestCall& call) {
    DailyBonusUtil::UpdateDailyRewardTimer(call.player, false);
    call.Save();
    return AnswerWith(call.player.dailyBonus);
}

APIRollFortuneWheelMessage RollFortuneWheel(RequestCall& call) {
    UserData& player = call.player;
    if (player.fortuneWheel->spinsAmount <= 0)
        return Answer<APIRollFortuneWheelMessage>(APIMessageCodes::NOT_ENOUGH_SPIN_POINTS);
    // The spin is spent before the draw. If the drawn index has no items, the rewards stay empty
    // and the spin is still gone.
    --player.fortuneWheel->spinsAmount;
    APIRollFortuneWheelMessage reply;
    reply.rewardIndex = FortuneWheelPool::GetSpinRewardIndex(player);
    std::vector<RewardData> rewards;
    if (auto items = FortuneWheelRewardsService::GetRewardItems(reply.rewardIndex))
        for (const FortuneWheelsRewardPackItem& item : *items) rewards.push_back({item.reward, item.amount});
    GiveRewards(player, std::move(rewards), reply);
    reply.dailyBonus = player.dailyBonus;
    call.Save();
    return reply;
}

APITakeCupsRewardMessage CupsTakeReward(RequestCall& call) {
    const auto& steps = CupsDataLoader::CupData().cupsUsualData.cupsData;
    int index = call.request.Int("rewardIndex");
    // The bounds are tested before steps[index] is read. With 3 steps only 0 to 2 get as far as
    // the comparison of cups.
    bool isReached =
        index >= 0 && index < std::ssize(steps) && call.player.userCupsData->cupsCount >= steps[index].cupCount;
    if (!isReached) return Answer<APITakeCupsRewardMessage>(APIMessageCodes::USER_EVENT_REWARD_IS_EMPTY);
    auto reply = CupsUtils::TakeReward(steps, call.player, index);
    call.Save();
    return reply;
}

// --- After a film

APIMessage RewardedVideo(RequestCall& call) {
    constexpr int Coins = 100;
    GiveGold(call.player, Coins);
    call.Save();
    return AnswerWith(call.player.wallet);
}

// Adds a single booster, where the shop sells a whole pack.
APIBuyBoostersMessage RewardedVideoBooster(RequestCall& call) {
    UserDataUtil::AddBooster(call.player, static_cast<BoosterType>(call.request.Int("booster")), 1);
    call.Save();
    auto reply = Answer<APIBuyBoostersMessage>();
    reply.userBoosters = call.player.boosters;
    return reply;
}

// A fifth of what the level brought.
APIRewardMessage LevelCompleteRewardedVideo(RequestCall& call) {
    // The cast cuts off the fraction: 57 coins bring 11.4, paid as 11, and 4 coins bring 0.8, paid
    // as 0.
    int coins = static_cast<int>(static_cast<float>(call.request.Int("level_reward")) * 0.2f);
    GiveGold(call.player, coins);
    call.Save();
    auto reply = Answer<APIRewardMessage>();
    reply.SetContent(call.player.wallet);
    reply.rewards = {{RewardType::Gold, coins}};
    return reply;
}

} // namespace game::methods

/*
 * Carries a reward's id and amount to its counter; on landing it releases the pending reward,
 * tells the counter and ends the effect.
 */
#include "meta/rewards/RewardItemAnimated.h"

#include "items/config/GameConfiguration.h"

namespace game {

static const engine::Register<RewardItemAnimated> known;

void RewardItemAnimated::Init(const RewardElement& reward, FlightTarget* target, engine::Vec2 start) {
    rewardId = reward.rewardId;
    rewardAmount = reward.rewardAmount;
    if (icon && !icon->sprite) icon->sprite = GameConfiguration::GetRewardItemSprite(reward.rewardType);
    if (target) counter = target->key;
    UIFLyItem::Init(target ? &target->Place() : nullptr, start);
}

void RewardItemAnimated::FlyDone() {
    PendingRewards::Instance().RemoveReward(rewardId);
    // Without a target the key is empty: no counter is told, yet the reward is released.
    if (!counter.empty()) FlightTarget::TellLanded(counter, rewardAmount, rewardId);
    ShowArrival();
    RemoveEffect();
}

} // namespace game

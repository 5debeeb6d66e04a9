/*
 * Holds the list of granted rewards between the grant and the landing of their icons. A reward
 * enters by AddReward, is picked out by one of the queries, marked by StartFlight and dropped by
 * RemoveReward. The queries that choose what to show skip flying rewards, while GetRewardAmount
 * counts these too, so a counter doesn't jump ahead of the icons.
 */
#include "playerdata/rewards/PendingRewards.h"

#include <algorithm>

#include "playerdata/UserDataManager.h"

namespace game {

using enum RewardType;

// Their amount is a time, and one icon stands for it.
static bool IsTimed(RewardType type) { return type >= StartBonuses1Endless && type <= MultiplierX2; }

// The reference is good only until the list changes. A timed reward of 1800 is listed with amount
// 1.
RewardElement& PendingRewards::Add(RewardType type, int amount) {
    return rewards.emplace_back(
        RewardElement{.rewardId = ++lastRewardId, .rewardType = type, .rewardAmount = IsTimed(type) ? 1 : amount});
}

void PendingRewards::AddReward(RewardType type, int amount, int buildingIndex) {
    if (type == AttackPoints || type == StealPoints) return; // nothing on the screen counts them
    if (type == Gold) {
        // Searched from the newest. With 50 waiting, 30 more make it 80 under the same id; gold
        // already in flight keeps its amount, and the new gold gets an entry of its own.
        for (auto reward = rewards.rbegin(); reward != rewards.rend(); ++reward) {
            if (reward->rewardType != Gold || reward->isFlying || !reward->IsPlain()) continue;
            reward->rewardAmount += amount;
            return;
        }
    }
    Add(type, amount).buildingIndex = buildingIndex;
}

void PendingRewards::AddReward(const EventRewardsData& eventRewards) {
    for (const EventRewardsDataItem& step : eventRewards.rewards) {
        for (const RewardData& reward : step.rewards) {
            // Goes straight to Add, so gold of an event is not merged and can still be found by
            // its event and step.
            RewardElement& added = Add(reward.reward, reward.rewardAmount);
            added.eventId = eventRewards.eventId;
            added.eventRewardIndex = step.rewardIndex;
        }
    }
}

void PendingRewards::RemoveReward(int rewardId) {
    std::erase_if(rewards, [&](const RewardElement& reward) { return reward.rewardId == rewardId; });
}

void PendingRewards::RemoveRewardWithType(RewardType type) {
    // Takes the oldest of this type, flying or not, and only that one.
    auto found = std::ranges::find(rewards, type, &RewardElement::rewardType);
    if (found != rewards.end()) rewards.erase(found);
}

bool PendingRewards::RemoveEventRewards(std::string_view eventId) {
    // Flying ones stay listed until their landing removes them by id.
    auto waits = [&](const RewardElement& reward) { return !reward.isFlying && reward.eventId == eventId; };
    return std::erase_if(rewards, waits) > 0;
}

int PendingRewards::RewardsAmount() const {
    return static_cast<int>(std::ranges::count(rewards, false, &RewardElement::isFlying));
}

// Points into the list itself: adding or removing a reward makes the result invalid.
static const RewardElement* FindWaiting(const std::vector<RewardElement>& rewards, auto&& matches) {
    auto found = std::ranges::find_if(
        rewards, [&](const RewardElement& reward) { return !reward.isFlying && reward.IsPlain() && matches(reward); });
    return found == rewards.end() ? nullptr : &*found;
}

const RewardElement* PendingRewards::NextPlainReward() const {
    return FindWaiting(rewards, [](const auto&) { return true; });
}

const RewardElement* PendingRewards::GetGoldReward() const {
    return FindWaiting(rewards, [](const RewardElement& reward) { return reward.rewardType == Gold; });
}

// Gives copies, so the caller may start flights or remove rewards while going through them.
static std::vector<RewardElement> FindAllWaiting(const std::vector<RewardElement>& rewards, auto&& matches) {
    std::vector<RewardElement> found;
    std::ranges::copy_if(rewards, std::back_inserter(found),
                         [&](const RewardElement& reward) { return !reward.isFlying && matches(reward); });
    return found;
}

std::vector<RewardElement> PendingRewards::GetEventRewards(std::string_view eventId, int eventRewardIndex) const {
    return FindAllWaiting(rewards, [&](const RewardElement& reward) {
        // Rewards without an event have an empty id and index 0; without the first check an empty
        // id would match them.
        return !eventId.empty() && reward.eventId == eventId && reward.eventRewardIndex == eventRewardIndex;
    });
}

std::vector<RewardElement> PendingRewards::GetBuildingRewards(int buildingIndex) const {
    // Expects a real index: -1 would also match plain rewards and those of events.
    return FindAllWaiting(rewards, [&](const RewardElement& reward) { return reward.buildingIndex == buildingIndex; });
}

void PendingRewards::StartFlight(int rewardId) {
    auto found = std::ranges::find(rewards, rewardId, &RewardElement::rewardId);
    if (found != rewards.end()) found->isFlying = true;
}

int PendingRewards::GetRewardAmount(RewardType type) const {
    int amount = 0;
    // Waiting and flying count alike: 80 waiting and 20 in flight hold back 100. A negative amount
    // counts as 0 and can't raise what is shown.
    for (const RewardElement& reward : rewards)
        if (reward.rewardType == type) amount += std::max(reward.rewardAmount, 0);
    return amount;
}

void PendingRewards::AddEventEntities(const std::vector<EventEntitiesData>& entities) {
    for (const EventEntitiesData& entity : entities) {
        // One entry for each event: 5 and then 3 of the same event make 8.
        auto known = std::ranges::find(eventEntities, entity.eventId, &EventEntitiesData::eventId);
        if (known == eventEntities.end())
            eventEntities.push_back(entity);
        else
            known->amount += entity.amount;
    }
}

int PendingRewards::GetEventEntityAmount(std::string_view eventId) const {
    int amount = 0;
    for (const EventEntitiesData& entity : eventEntities)
        if (entity.eventId == eventId) amount += entity.amount;
    return amount;
}

void PendingRewards::ResetRewards() {
    // The id counter runs on, so an icon that lands after this can't remove a newer reward that
    // got the same id.
    rewards.clear();
    eventEntities.clear();
}

void PendingRewards::ResetRewardsAndUpdateUserData() {
    // Cleared before the event is sent, so that listeners find nothing left to hold back.
    ResetRewards();
    UserDataManager::Instance().SendDataUpdatedEvent();
}

} // namespace game

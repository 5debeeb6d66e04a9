#pragma once

#include "engine/World.h"
#include "playerdata/apicore/api/EventRewardsData.h"

namespace game {

// One reward that the player has, and has not seen arrive.
struct RewardElement {
    int rewardId = 0; // counted from 1
    RewardType rewardType = RewardType::Gold;
    int rewardAmount = 0;
    int buildingIndex = -1; // of the place on the map that gave it
    std::string eventId;    // of a step of a live event
    int eventRewardIndex = 0;
    bool isFlying = false; // its icons are on their way; until then it waits to be shown

    bool IsPlain() const { return buildingIndex == -1 && eventId.empty(); }
};

// What has been granted and not yet shown. The player's record already holds these rewards when a reply grants them;
// the counters hold back what is listed here until its icons land. The list outlives scenes: what a level grants flies
// over the map.
class PendingRewards : public engine::Service {
public:
    static PendingRewards& Instance() { return engine::World::Current().Get<PendingRewards>(); }

    // Gold that still waits is gathered into one reward.
    void AddReward(RewardType type, int amount, int buildingIndex = -1);
    void AddReward(const RewardData& reward) { AddReward(reward.reward, reward.rewardAmount); }
    // Every step that an event paid out.
    void AddReward(const EventRewardsData& eventRewards);
    // It has landed, or is counted without a flight.
    void RemoveReward(int rewardId);
    void RemoveRewardWithType(RewardType type);
    // What still waits of an event is counted without a flight. False if there was nothing.
    bool RemoveEventRewards(std::string_view eventId);

    // --- those that wait to be shown
    int RewardsAmount() const;
    const RewardElement* NextPlainReward() const;
    const RewardElement* GetGoldReward() const;
    std::vector<RewardElement> GetEventRewards(std::string_view eventId, int eventRewardIndex) const;
    std::vector<RewardElement> GetBuildingRewards(int buildingIndex) const;
    void StartFlight(int rewardId);

    // What a counter of this kind has to hold back.
    int GetRewardAmount(RewardType type) const;

    // --- what the last level collected for live events
    std::vector<EventEntitiesData> eventEntities;
    bool x2WasActive = false; // it counted double
    void AddEventEntities(const std::vector<EventEntitiesData>& entities);
    int GetEventEntityAmount(std::string_view eventId) const;

    void ResetRewards();
    // The counters show everything at once.
    void ResetRewardsAndUpdateUserData();

private:
    RewardElement& Add(RewardType type, int amount);

    std::vector<RewardElement> rewards; // in the order in which they were granted
    int lastRewardId = 0;
};

} // namespace game

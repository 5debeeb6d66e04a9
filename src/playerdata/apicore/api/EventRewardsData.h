#pragma once

#include "playerdata/apicore/RewardData.h"

// What a finished level did for the events: part of the level replies, filled in by the rules.
namespace game {

// The points that one event counted, already doubled while the x2 multiplier ran.
struct EventEntitiesData {
    std::string eventId;
    int amount = 0;

    template <class V> static void Fields(V& v) {
        v("EventId", &EventEntitiesData::eventId);
        v("Amount", &EventEntitiesData::amount);
    }
};

struct EventRewardsDataItem {
    int rewardIndex = 0; // the reward step
    std::vector<RewardData> rewards;

    template <class V> static void Fields(V& v) {
        v("RewardIndex", &EventRewardsDataItem::rewardIndex);
        v("Rewards", &EventRewardsDataItem::rewards);
    }
};

// The steps of one event that were paid out.
struct EventRewardsData {
    std::string eventId;
    std::vector<EventRewardsDataItem> rewards;

    template <class V> static void Fields(V& v) {
        v("EventId", &EventRewardsData::eventId);
        v("Rewards", &EventRewardsData::rewards);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::EventEntitiesData)
DESCRIBED_ELSEWHERE(game::EventRewardsDataItem)
DESCRIBED_ELSEWHERE(game::EventRewardsData)

#pragma once

#include "playerdata/apicore/RewardData.h"

namespace game {

struct MoneyEventSchedule {
    bool evenWeek = false;

    template <class V> static void Fields(V& v) { v("evenWeek", &MoneyEventSchedule::evenWeek).Xml("EvenWeek"); }
};

// One step of a treasure chain: a gift, or a pack of the bank where `purchaseItemId` names one.
struct MoneyEventRewards {
    std::string purchaseItemId;
    int chestId = -1;
    std::vector<RewardData> rewards; // of a gift

    // What the player gets: the pack's rewards where the bank has the pack, else the step's own.
    const std::vector<RewardData>& GetRewards() const;

    template <class V> static void Fields(V& v) {
        v("purchaseItemId", &MoneyEventRewards::purchaseItemId).Xml("PurchaseItemId");
        v("chestId", &MoneyEventRewards::chestId).Xml("ChestId");
        v("rewards", &MoneyEventRewards::rewards).Xml("Reward");
    }
};

struct MoneyEventData {
    std::string id;
    int unlockLevel = 0;
    std::vector<MoneyEventSchedule> schedule;
    std::vector<MoneyEventRewards> eventRewards;

    template <class V> static void Fields(V& v) {
        v("id", &MoneyEventData::id).Xml("Id");
        v("unlockLevel", &MoneyEventData::unlockLevel).Xml("UnlockLevel");
        v("schedule", &MoneyEventData::schedule).Xml("Schedule");
        v("eventRewards", &MoneyEventData::eventRewards).Xml("EventRewards");
    }
};

// The week-long treasure chains ("moneyEventsData").
struct MoneyEventsData {
    static constexpr const char* rootName = "Events";
    std::vector<MoneyEventData> events;

    template <class V> static void Fields(V& v) { v("events", &MoneyEventsData::events).Xml("Event"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::MoneyEventSchedule)
DESCRIBED_ELSEWHERE(game::MoneyEventRewards)
DESCRIBED_ELSEWHERE(game::MoneyEventData)
DESCRIBED_ELSEWHERE(game::MoneyEventsData)

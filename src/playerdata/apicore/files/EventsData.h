#pragma once

#include "playerdata/apicore/RewardData.h"

namespace game {

// What a finished level reports to the events.
ENUM(EventEntityType, None, BonusInit, GatherByRainbow, LevelComplete, ColorChipRed, AirplaneInit, RocketInit,
     ColorChipBlue)

ENUM(DayOfWeek, Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday)

// A weekly window in which an event can start; it opens at 12:00 UTC.
struct EventSchedule {
    DayOfWeek day = DayOfWeek::Sunday;
    int duration = 0; // hours
    bool evenWeek = false;

    template <class V> static void Fields(V& v) {
        v("day", &EventSchedule::day).Xml("Day");
        v("duration", &EventSchedule::duration).Xml("Duration");
        v("evenWeek", &EventSchedule::evenWeek).Xml("EvenWeek");
    }
};

// How long the player may play an event after joining it.
struct ActiveDuration {
    int duration = 0; // hours

    template <class V> static void Fields(V& v) { v("duration", &ActiveDuration::duration).Xml("Duration"); }
};

// One prize: a step of a reward track, or a final place of a competition.
struct EventRewards {
    int targetAmount = 0; // points this step needs beyond the step before it
    int chestId = -1;     // the chest that holds the prize, -1 for none
    std::vector<RewardData> rewards;

    template <class V> static void Fields(V& v) {
        v("targetAmount", &EventRewards::targetAmount).Xml("TargetAmount");
        v("chestId", &EventRewards::chestId).Xml("ChestId");
        v("rewards", &EventRewards::rewards).Xml("Reward");
    }
};

struct EventData {
    std::string id;
    int unlockLevel = 0;
    EventEntityType target = EventEntityType::None;
    int targetAmount = 0; // races end for the player at this count
    int players = 0;      // the player included; above 1 the prizes are for places
    bool autoActivation = false;
    bool autoGiveRewards = false;
    bool canWorkWithoutInternet = false;
    std::vector<EventSchedule> schedule;
    std::optional<ActiveDuration> activeDuration;
    std::vector<RewardData> activationRewards;
    std::vector<EventRewards> eventRewards;

    template <class V> static void Fields(V& v) {
        v("id", &EventData::id).Xml("Id");
        v("unlockLevel", &EventData::unlockLevel).Xml("UnlockLevel");
        v("target", &EventData::target).Xml("Target");
        v("targetAmount", &EventData::targetAmount).Xml("TargetAmount");
        v("players", &EventData::players).Xml("Players");
        v("autoActivation", &EventData::autoActivation).Xml("AutoActivation");
        v("autoGiveRewards", &EventData::autoGiveRewards).Xml("AutoGiveRewards");
        v("canWorkWithoutInternet", &EventData::canWorkWithoutInternet).Xml("CanWorkWithoutInternet");
        v("schedule", &EventData::schedule).Xml("Schedule");
        v("activeDuration", &EventData::activeDuration).Xml("ActiveDuration");
        v("activationRewards", &EventData::activationRewards).Xml("ActivationReward");
        v("eventRewards", &EventData::eventRewards).Xml("EventRewards");
    }
};

// The timed live events ("eventsData").
struct EventsData {
    static constexpr const char* rootName = "Events";
    std::vector<EventData> events;

    template <class V> static void Fields(V& v) { v("events", &EventsData::events).Xml("Event"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::EventSchedule)
DESCRIBED_ELSEWHERE(game::ActiveDuration)
DESCRIBED_ELSEWHERE(game::EventRewards)
DESCRIBED_ELSEWHERE(game::EventData)
DESCRIBED_ELSEWHERE(game::EventsData)

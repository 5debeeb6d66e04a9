#pragma once

#include <cstdint>

#include "engine/fields/Values.h"

namespace game {

ENUM(EventState, Available, Active, Complete)

// Another player or a bot in the player's group of a race or competition.
struct UserEventOpponentData {
    int userId = 0;        // bots count down from -1
    int counterOffset = 0; // the server's own
    int counter = 0;
    int savedPlace = 0;
    int botLevelHard = 0; // 0 for one who is no bot
    int64_t botLastUpdateTime = 0;
    std::string botPlayerData; // JSON of the bot's row on the leaderboard

    template <class V> static void Fields(V& v) {
        v("UserId", &UserEventOpponentData::userId);
        v("CounterOffset", &UserEventOpponentData::counterOffset);
        v("Counter", &UserEventOpponentData::counter);
        v("SavedPlace", &UserEventOpponentData::savedPlace);
        v("BotLevelHard", &UserEventOpponentData::botLevelHard);
        v("BotLastUpdateTime", &UserEventOpponentData::botLastUpdateTime);
        v("BotPlayerData", &UserEventOpponentData::botPlayerData).NullWhenEmpty();
    }
};

// The player's part in one timed event.
struct UserEventData {
    std::string id;
    EventState state = EventState::Available;
    int currentRewardIndex = 0;
    int shareCounter = 0;       // points collected while the event ran, counted or not
    int activeEventCounter = 0; // points that count for rewards and the leaderboard
    int savedPlace = 0;
    int64_t endTime = 0;
    std::vector<UserEventOpponentData> eventOpponentsData;

    template <class V> static void Fields(V& v) {
        v("Id", &UserEventData::id).NullWhenEmpty();
        v("State", &UserEventData::state);
        v("CurrentRewardIndex", &UserEventData::currentRewardIndex);
        v("ShareCounter", &UserEventData::shareCounter);
        v("ActiveEventCounter", &UserEventData::activeEventCounter);
        v("SavedPlace", &UserEventData::savedPlace);
        v("EndTime", &UserEventData::endTime);
        v("EventOpponentsData", &UserEventData::eventOpponentsData).NullWhenEmpty();
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserEventOpponentData)
DESCRIBED_ELSEWHERE(game::UserEventData)

#pragma once

#include <cstdint>

#include "engine/fields/Values.h"

namespace game {

// What is counted about a player: visits, payments, lost events, and the advert that brought them here.
struct UserStat {
    int id = 0;
    int64_t firstEnterTime = 0;
    int64_t lastEnterTime = 0;
    int sessionsAmount = 0;
    float payAmount = 0;        // 0 for a player who never paid
    std::string eventsLostStat; // a JSON object: how many times in a row each event was lost
    std::string platform;
    int userDataId = 0;
    std::string adCampaignId;
    std::string adGroupId;
    std::string adId;

    std::map<std::string, int> GetEventsLostStat() const;
    void SetGetEventsLostStat(const std::map<std::string, int>& lost);

    UserStat Copy() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserStat::id);
        v("FirstEnterTime", &UserStat::firstEnterTime);
        v("LastEnterTime", &UserStat::lastEnterTime);
        v("SessionsAmount", &UserStat::sessionsAmount);
        v("PayAmount", &UserStat::payAmount);
        v("EventsLostStat", &UserStat::eventsLostStat);
        v("Platform", &UserStat::platform).NullWhenEmpty();
        v("UserDataId", &UserStat::userDataId);
        v("AdCampaignId", &UserStat::adCampaignId);
        v("AdGroupId", &UserStat::adGroupId);
        v("AdId", &UserStat::adId);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserStat)

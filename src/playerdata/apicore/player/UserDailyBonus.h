#pragma once

#include <cstdint>

#include "engine/fields/Values.h"

namespace game {

// Where the player is in the seven days of the daily bonus.
struct UserDailyBonus {
    int id = 0;
    int64_t dailyBonusEnterTime = 0;
    int dailyBonusCurrentDay = 0;       // 0 to 6
    std::string dailyBonusReadyRewards; // "0,1,0,0,0,0,0": the days whose reward waits to be taken
    int userDataId = 0;

    UserDailyBonus Copy() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserDailyBonus::id);
        v("DailyBonusEnterTime", &UserDailyBonus::dailyBonusEnterTime);
        v("DailyBonusCurrentDay", &UserDailyBonus::dailyBonusCurrentDay);
        v("DailyBonusReadyRewards", &UserDailyBonus::dailyBonusReadyRewards);
        v("UserDataId", &UserDailyBonus::userDataId);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserDailyBonus)

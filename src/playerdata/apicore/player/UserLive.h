#pragma once

#include <cstdint>

#include "engine/fields/Values.h"

namespace game {

// The energy that levels once cost. Replies may still carry it; nothing here fills or reads it.
struct UserLive {
    int id = 0;
    int energyAmount = 5;
    int64_t addEnergyTime = 0;
    int64_t endlessLiveEndTime = 0;
    int userDataId = 0;

    UserLive Copy() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserLive::id);
        v("EnergyAmount", &UserLive::energyAmount);
        v("AddEnergyTime", &UserLive::addEnergyTime);
        v("EndlessLiveEndTime", &UserLive::endlessLiveEndTime);
        v("UserDataId", &UserLive::userDataId);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserLive)

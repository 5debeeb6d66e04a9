#pragma once

#include "engine/fields/Values.h"

namespace game {

// The cups a player has won and the steps of the cups track whose reward was taken.
struct UserCupsData {
    int id = 0;
    int userDataId = 0;
    int cupsCount = 0;
    std::string takenRewards; // a JSON list of step indexes

    std::vector<int> GetTakenRewardsList() const;
    void SetTakenRewardsList(const std::vector<int>& list);

    UserCupsData Copy() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserCupsData::id);
        v("UserDataId", &UserCupsData::userDataId);
        v("CupsCount", &UserCupsData::cupsCount);
        v("TakenRewards", &UserCupsData::takenRewards);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserCupsData)

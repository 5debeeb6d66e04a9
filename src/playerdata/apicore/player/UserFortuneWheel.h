#pragma once

#include "engine/fields/Values.h"

namespace game {

// The spins a player has, and how often each prize can still be won before the wheel starts a new round.
struct UserFortuneWheel {
    int id = 0;
    int spinsAmount = 0;
    std::string spinsRewardsPool; // "2,0,1": one number a prize
    int userDataId = 0;

    UserFortuneWheel Copy() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserFortuneWheel::id);
        v("SpinsAmount", &UserFortuneWheel::spinsAmount);
        v("SpinsRewardsPool", &UserFortuneWheel::spinsRewardsPool);
        v("UserDataId", &UserFortuneWheel::userDataId);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserFortuneWheel)

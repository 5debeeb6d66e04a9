#pragma once

#include "engine/fields/Values.h"

namespace game {

// The player's coins, the game's only currency.
struct UserWallet {
    int id = 0;
    int moneyAmount = 3000;
    int crystalsAmount = 0; // an earlier second currency; -1 once it was turned into coins
    int userDataId = 0;

    UserWallet Copy() const;
    std::string ToString() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserWallet::id);
        v("MoneyAmount", &UserWallet::moneyAmount);
        v("CrystalsAmount", &UserWallet::crystalsAmount);
        v("UserDataId", &UserWallet::userDataId);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserWallet)

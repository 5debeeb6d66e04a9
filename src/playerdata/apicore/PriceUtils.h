#pragma once

#include "playerdata/apicore/player/UserBoosters.h"

namespace game {

// What things cost in coins, for the screens that show a price and for the server that takes it.
struct PriceUtils {
    // Boosters and start bonuses are sold in packs of this many.
    static constexpr int boostersInPack = 3;

    static int GetBoosterPrice(BoosterType type);
    static int GetStartBonusPrice(int index);

    // --- going on with a lost level: each time costs more, and gives more from the sixth on
    static int GetContinuePrice(int continueCounter);
    static int GetContinueMoves(int continueCounter);
};

} // namespace game

#pragma once

#include <cstdint>

#include "engine/fields/Values.h"

namespace game {

// The boosters used inside a level.
ENUM(BoosterType, None = -1, Hammer, Hand, HorizontalLine, VerticalLine)

// Everything that helps in a level: boosters, start bonuses with their endless times, and the win streak.
struct UserBoosters {
    int id = 0;
    int startBonuses1Amount = 3; // a random line
    int startBonuses2Amount = 3; // a bomb
    int startBonuses3Amount = 3; // a colour bomb
    int hammerBooster = 3;
    int handBooster = 3;
    int horizontalLineBooster = 3;
    int verticalLineBooster = 3;
    int winStack = 0;     // earned for the next level, 0 to 3
    int lastWinStack = 0; // in play in the current level
    int64_t endlessStartBooster1EndTime = 0;
    int64_t endlessStartBooster2EndTime = 0;
    int64_t endlessStartBooster3EndTime = 0;
    int64_t endlessMultiplierX2 = 0;
    int userDataId = 0;

    // The stock of a booster or of start bonus 0, 1 or 2, and the time until which that bonus is free.
    // Null for anything else.
    int* AmountOf(BoosterType type);
    int* StartBonusAmount(int index);
    int64_t* EndlessTimeEnd(int index);
    const int* AmountOf(BoosterType type) const { return const_cast<UserBoosters*>(this)->AmountOf(type); }
    const int* StartBonusAmount(int index) const { return const_cast<UserBoosters*>(this)->StartBonusAmount(index); }
    const int64_t* EndlessTimeEnd(int index) const { return const_cast<UserBoosters*>(this)->EndlessTimeEnd(index); }

    // Without the win streak.
    UserBoosters Copy() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserBoosters::id);
        v("StartBonuses1Amount", &UserBoosters::startBonuses1Amount);
        v("StartBonuses2Amount", &UserBoosters::startBonuses2Amount);
        v("StartBonuses3Amount", &UserBoosters::startBonuses3Amount);
        v("HammerBooster", &UserBoosters::hammerBooster);
        v("HandBooster", &UserBoosters::handBooster);
        v("HorizontalLineBooster", &UserBoosters::horizontalLineBooster);
        v("VerticalLineBooster", &UserBoosters::verticalLineBooster);
        v("WinStack", &UserBoosters::winStack);
        v("LastWinStack", &UserBoosters::lastWinStack);
        v("EndlessStartBooster1EndTime", &UserBoosters::endlessStartBooster1EndTime);
        v("EndlessStartBooster2EndTime", &UserBoosters::endlessStartBooster2EndTime);
        v("EndlessStartBooster3EndTime", &UserBoosters::endlessStartBooster3EndTime);
        v("EndlessMultiplierX2", &UserBoosters::endlessMultiplierX2);
        v("UserDataId", &UserBoosters::userDataId);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserBoosters)

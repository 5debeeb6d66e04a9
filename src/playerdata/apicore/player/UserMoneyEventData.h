#pragma once

#include <cstdint>

#include "engine/fields/Values.h"

namespace game {

// The player's part in one treasure event, a chain of bought and free rewards.
struct UserMoneyEventData {
    std::string id;
    int screenShowed = 0; // 1 once the player has seen its popup
    int currentRewardIndex = 0;
    int64_t endTime = 0;

    template <class V> static void Fields(V& v) {
        v("Id", &UserMoneyEventData::id).NullWhenEmpty();
        v("ScreenShowed", &UserMoneyEventData::screenShowed);
        v("CurrentRewardIndex", &UserMoneyEventData::currentRewardIndex);
        v("EndTime", &UserMoneyEventData::endTime);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserMoneyEventData)

#pragma once

#include <array>

#include "playerdata/apicore/player/UserData.h"

namespace game {

// The seven-day bonus. Each 24 hours of game time make the reward of one more day ready, however long the player was
// away; ready days wait until they are taken, all at once.
class DailyBonusUtil {
public:
    using Days = std::array<int, 7>; // 1 for a day whose reward is ready

    static Days GetReadyRewards(const UserData& player);
    static void SetReadyReward(UserData& player, int day, int value);

    // After the seventh day the timer waits for the player; `force`, used when the bonus is taken, starts a new round.
    static void UpdateDailyRewardTimer(UserData& player, bool force);
};

} // namespace game

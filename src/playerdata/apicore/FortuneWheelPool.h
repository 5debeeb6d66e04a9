#pragma once

#include "playerdata/apicore/player/UserData.h"

namespace game {

// Draws the fortune wheel's prizes. Every prize is won as often as the wheel's file says, in random order, before the
// next round begins; what is left of the round stands in the player record.
class FortuneWheelPool {
public:
    // The prize pack won now, counted in the file's order.
    static int GetSpinRewardIndex(UserData& player);

    static void FillSpinsRewardsPool(UserData& player);
    // "2,0,1"; a part that is no number counts as 0.
    static std::vector<int> GetSpinsRewardsPool(std::string_view text);
    static std::vector<int> GetAvailableIndexes(const std::vector<int>& pool);
    static void SetSpinsRewardsPool(UserData& player, const std::vector<int>& pool);
};

} // namespace game

#pragma once

#include "playerdata/apicore/RewardData.h"

namespace game {

struct SeasonPassReward : RewardData {
    int chestId = 0; // the chest that holds the whole prize, 0 for none

    template <class V> static void Fields(V& v) {
        RewardData::Fields(v);
        v("chestId", &SeasonPassReward::chestId).Xml("ChestId");
    }
};

// One step of the season pass.
struct SeasonPassRewards {
    int magicSticksCount = 0; // sticks this step needs beyond the step before it
    std::vector<SeasonPassReward> freeRewards;
    std::vector<SeasonPassReward> paidRewards;

    template <class V> static void Fields(V& v) {
        v("magicSticksCount", &SeasonPassRewards::magicSticksCount).Xml("MagicSticksCount");
        v("freeRewards", &SeasonPassRewards::freeRewards).Xml("FreeReward");
        v("paidRewards", &SeasonPassRewards::paidRewards).Xml("PaidReward");
    }
};

// The track of the season pass ("seasonPassData").
struct SeasonPassData {
    static constexpr const char* rootName = "SeasonPass";
    std::vector<SeasonPassRewards> rewards;

    template <class V> static void Fields(V& v) { v("rewards", &SeasonPassData::rewards).Xml("SeasonPassReward"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::SeasonPassReward)
DESCRIBED_ELSEWHERE(game::SeasonPassRewards)
DESCRIBED_ELSEWHERE(game::SeasonPassData)

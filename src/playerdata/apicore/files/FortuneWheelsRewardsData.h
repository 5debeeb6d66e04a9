#pragma once

#include "playerdata/apicore/RewardData.h"

namespace game {

struct FortuneWheelsRewardPackItem {
    RewardType reward = RewardType::Gold;
    int amount = 0;

    template <class V> static void Fields(V& v) {
        v("reward", &FortuneWheelsRewardPackItem::reward).Xml("RewardType").AsElement();
        v("amount", &FortuneWheelsRewardPackItem::amount).Xml("Amount").AsElement();
    }
};

// One sector. It can be won `poolAmount` times before every sector is filled up again.
struct FortuneWheelsRewardPack {
    std::vector<FortuneWheelsRewardPackItem> items;
    int poolAmount = 0;

    template <class V> static void Fields(V& v) {
        v("items", &FortuneWheelsRewardPack::items).Xml("Item");
        v("poolAmount", &FortuneWheelsRewardPack::poolAmount).Xml("PoolAmount").AsElement();
    }
};

// The sectors of the fortune wheel, counter-clockwise from the top ("fortuneWheelRewardsData").
struct FortuneWheelsRewardsData {
    static constexpr const char* rootName = "WheelRewards";
    std::vector<FortuneWheelsRewardPack> packs;

    template <class V> static void Fields(V& v) { v("packs", &FortuneWheelsRewardsData::packs).Xml("Pack"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::FortuneWheelsRewardPackItem)
DESCRIBED_ELSEWHERE(game::FortuneWheelsRewardPack)
DESCRIBED_ELSEWHERE(game::FortuneWheelsRewardsData)

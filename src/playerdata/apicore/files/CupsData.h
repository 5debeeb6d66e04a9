#pragma once

#include "playerdata/apicore/RewardData.h"

namespace game {

struct CupData {
    int cupCount = 0; // cups won in all at which the step is reached
    bool chestReward = false;
    std::vector<RewardData> reward;

    template <class V> static void Fields(V& v) {
        v("CupCount", &CupData::cupCount);
        v("ChestReward", &CupData::chestReward);
        v("Reward", &CupData::reward);
    }
};

struct CupsUsualData {
    std::vector<CupData> cupsData;

    template <class V> static void Fields(V& v) { v("CupsData", &CupsUsualData::cupsData).Xml("CupData"); }
};

struct LoopingData {
    std::vector<CupData> cupsData;

    template <class V> static void Fields(V& v) { v("CupsData", &LoopingData::cupsData).Xml("CupData"); }
};

struct CupsLoopingData {
    std::vector<LoopingData> loopingData;

    template <class V> static void Fields(V& v) { v("LoopingData", &CupsLoopingData::loopingData).Xml("LoopData"); }
};

// The cups track ("cupsData"): steps that are walked once, then loops that go on for ever.
struct CupsData {
    static constexpr const char* rootName = "Cups";
    CupsUsualData cupsUsualData;
    CupsLoopingData cupsLoopingData;

    template <class V> static void Fields(V& v) {
        v("CupsUsualData", &CupsData::cupsUsualData);
        v("CupsLoopingData", &CupsData::cupsLoopingData);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::CupData)
DESCRIBED_ELSEWHERE(game::CupsUsualData)
DESCRIBED_ELSEWHERE(game::LoopingData)
DESCRIBED_ELSEWHERE(game::CupsLoopingData)
DESCRIBED_ELSEWHERE(game::CupsData)

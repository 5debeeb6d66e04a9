/*
 * Holds the named chests and the rewards inside them.
 */
#pragma once

#include "playerdata/apicore/RewardData.h"

namespace game {

struct ChestData {
    // Clone fills the struct by position, so a new field placed before rewards would break it. The
    // id is text here, while EventRewards has an int chestId, so matching the two takes a
    // conversion.
    std::string chestId;
    std::vector<RewardData> rewards;

    // The same rewards without the id.
    ChestData Clone() const { return {{}, rewards}; }

    template <class V> static void Fields(V& v) {
        v("chestId", &ChestData::chestId).Xml("Id");
        v("rewards", &ChestData::rewards).Xml("Reward");
    }
};

// What the chests hold ("chestsData").
struct ChestsData {
    static constexpr const char* rootName = "Chests";
    std::vector<ChestData> chests;

    template <class V> static void Fields(V& v) { v("chests", &ChestsData::chests).Xml("Chests"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::ChestData)
DESCRIBED_ELSEWHERE(game::ChestsData)

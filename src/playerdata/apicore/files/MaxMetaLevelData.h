#pragma once

#include "engine/fields/Values.h"

namespace game {

// The last location of the map that is made ("maxMetaLevel").
struct MaxMetaLevelData {
    static constexpr const char* rootName = "MaxMetaLevelData";
    int maxMetaLevel = 0;

    template <class V> static void Fields(V& v) { v("MaxMetaLevel", &MaxMetaLevelData::maxMetaLevel); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::MaxMetaLevelData)

#pragma once

#include <string>
#include <vector>

#include "engine/fields/Values.h"

namespace game {

// The numbers of one level that are tuned apart from its board.
struct MoveData {
    std::string levelId;
    int movesCount = 0;
    int hard = 0; // 1 marks a hard level
    int score = 0;

    template <class V> static void Fields(V& v) {
        v("levelId", &MoveData::levelId).Xml("Id");
        v("movesCount", &MoveData::movesCount).Xml("Moves");
        v("hard", &MoveData::hard).Xml("Hard");
        v("score", &MoveData::score).Xml("Score");
    }
};

// One entry for each level of the game ("movesData"): their count is also the count of levels.
struct MovesData {
    static constexpr const char* rootName = "Moves";
    std::vector<MoveData> moves;

    template <class V> static void Fields(V& v) { v("moves", &MovesData::moves).Xml("Moves"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::MoveData)
DESCRIBED_ELSEWHERE(game::MovesData)

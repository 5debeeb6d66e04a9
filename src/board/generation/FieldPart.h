#pragma once

#include <vector>

#include "board/level/GameFieldSaveData.h"

namespace game {

// What one board part is built from, as the level file has it.
struct FieldPart {
    std::vector<Line> lines; // from the top
    std::vector<WallSaveData> walls;
    std::vector<PlaidSaveData> plaids;
    int index = 0;
};

// The parts of a level in the order in which its rows name them.
std::vector<FieldPart> SplitIntoParts(const GameFieldSaveData& level);

} // namespace game

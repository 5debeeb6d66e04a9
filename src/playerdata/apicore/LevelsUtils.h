#pragma once

#include "playerdata/apicore/files/MovesData.h"

namespace game {

// What the moves file says of a single level. A level it does not list is not hard and has a score of 10000.
class LevelsUtils {
public:
    static const game::MovesData& MovesData();
    static bool LevelIsHard(std::string_view levelId, const game::MovesData& moves);
    static int GetLevelScores(std::string_view levelId, const game::MovesData& moves);
};

} // namespace game

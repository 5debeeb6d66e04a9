/*
 * Looks up single levels in the moves file and falls back to fixed answers for unlisted ones.
 */
#include "playerdata/apicore/LevelsUtils.h"

#include "playerdata/apicore/FindRecord.h"
#include "playerdata/apicore/XMLUtil.h"

namespace game {

static const MoveData* FindLevel(std::string_view levelId, const MovesData& moves) {
    return FindRecord(moves.moves, levelId, &MoveData::levelId);
}

// The method hides the type of the same name inside the class, hence the namespace.
const MovesData& LevelsUtils::MovesData() { return XMLUtil::LoadXmlData<game::MovesData>("movesData"); }

bool LevelsUtils::LevelIsHard(std::string_view levelId, const game::MovesData& moves) {
    const MoveData* level = FindLevel(levelId, moves);
    // Only the value 1 counts as hard.
    return level && level->hard == 1;
}

int LevelsUtils::GetLevelScores(std::string_view levelId, const game::MovesData& moves) {
    const MoveData* level = FindLevel(levelId, moves);
    return level ? level->score : 10000;
}

} // namespace game

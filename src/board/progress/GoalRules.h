#pragma once

#include "board/level/GameFieldSaveData.h"
#include "board/model/GoalPieces.h"

namespace game {

// A goal without a number wants all that the level has of its kind.
int CountPieces(const GameFieldSaveData& level, const LevelGoal& goal);
// What to show for a goal: the kind of its group that this level has most of.
GameItem GoalPicture(const GameFieldSaveData& level, GameItem goal);
// How many pieces a goal asks for.
inline int WantedPieces(const GameFieldSaveData& level, const LevelGoal& goal) {
    return goal.count ? goal.count : CountPieces(level, goal);
}

} // namespace game

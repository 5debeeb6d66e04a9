#pragma once

#include "board/level/GameFieldSaveData.h"
#include "board/progress/Goal.h"

namespace game {

// The counter that a piece belongs to: lines of both directions share one, idols of all shapes another, and flasks are
// counted whatever their colour.
Goal GoalKey(GameItem gameItem, ItemColor itemColor);

// A goal without a number wants all that the level has of its kind.
int CountPieces(const GameFieldSaveData& level, const LevelGoal& goal);
// What to show for a goal: the kind of its group that this level has most of.
GameItem GoalPicture(const GameFieldSaveData& level, GameItem goal);
// How many pieces a goal asks for.
inline int WantedPieces(const GameFieldSaveData& level, const LevelGoal& goal) {
    return goal.count ? goal.count : CountPieces(level, goal);
}

} // namespace game

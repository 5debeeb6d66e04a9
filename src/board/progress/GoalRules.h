#pragma once

#include "board/level/GameFieldSaveData.h"
#include "board/model/GoalPieces.h"

namespace game {

// A goal without a number wants all that the level has of its kind.
int CountPieces(const GameFieldSaveData& level, const LevelGoal& goal);
// What to show for a goal. Several kinds can count for it: then the one that the level has most of is in front, and
// beside it the goal's own kind, or where that is in front the next one.
struct GoalPicture {
    GameItem front = GameItem::None;
    GameItem beside = GameItem::None;

    bool operator==(const GoalPicture&) const = default;
};
GoalPicture PictureOfGoal(const GameFieldSaveData& level, GameItem goal);
// How many pieces a goal asks for.
inline int WantedPieces(const GameFieldSaveData& level, const LevelGoal& goal) {
    return goal.count ? goal.count : CountPieces(level, goal);
}

} // namespace game

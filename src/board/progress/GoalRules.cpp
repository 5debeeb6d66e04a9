#include "board/progress/GoalRules.h"

namespace game {

int CountPieces(const GameFieldSaveData& level, const LevelGoal& goal) {
    int count = 0;
    for (const Line& line : level.lines)
        for (const CellSaveData& cell : line.cells) count += PiecesIn(cell, {goal.gameItem, goal.color});
    return count;
}

} // namespace game

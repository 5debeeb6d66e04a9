#include "board/progress/GoalRules.h"

namespace game {

template <class Count> static int Sum(const GameFieldSaveData& level, Count countIn) {
    int sum = 0;
    for (const Line& line : level.lines)
        for (const CellSaveData& cell : line.cells) sum += countIn(cell);
    return sum;
}

int CountPieces(const GameFieldSaveData& level, const LevelGoal& goal) {
    return Sum(level, [&](const CellSaveData& cell) { return PiecesIn(cell, {goal.gameItem, goal.color}); });
}

GameItem GoalPicture(const GameFieldSaveData& level, GameItem goal) {
    GameItem picture = goal;
    int most = 0;
    for (const Kind& kind : KindTable) {
        if (kind.Goal() != KindOf(goal).Goal()) continue;
        int count =
            Sum(level, [&](const CellSaveData& cell) { return int(cell.exist && LivesIn(cell, kind.item) > 0); });
        if (count > most) picture = kind.item, most = count;
    }
    return picture;
}

} // namespace game

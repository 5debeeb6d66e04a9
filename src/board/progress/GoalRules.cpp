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
    auto count = [&](GameItem kind) {
        return Sum(level, [kind](const CellSaveData& cell) { return cell.exist && LivesIn(cell, kind) > 0 ? 1 : 0; });
    };
    GameItem picture = goal;
    int most = count(goal);
    for (const Kind& kind : KindTable) {
        if (kind.Goal() != KindOf(goal).Goal()) continue;
        if (int found = count(kind.item); found > most) picture = kind.item, most = found;
    }
    return picture;
}

} // namespace game

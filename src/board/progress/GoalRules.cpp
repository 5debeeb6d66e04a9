#include "board/progress/GoalRules.h"

namespace game {

using enum GameItem;

template <class Count> static int Sum(const GameFieldSaveData& level, Count countIn) {
    int sum = 0;
    for (const Line& line : level.lines)
        for (const CellSaveData& cell : line.cells)
            if (cell.exist) sum += countIn(cell);
    return sum;
}

int CountPieces(const GameFieldSaveData& level, const LevelGoal& goal) {
    return Sum(level, [&](const CellSaveData& cell) { return PiecesIn(cell, {goal.gameItem, goal.color}); });
}

GameItem GoalPicture(const GameFieldSaveData& level, GameItem goal) {
    if (kinds::Idols.Has(goal)) {
        int heads = Sum(level, [](const CellSaveData& cell) { return cell.idolBig > 0 ? 1 : 0; });
        int vases = Sum(level, [](const CellSaveData& cell) { return cell.idolHorizontal + cell.idolVertical > 0; });
        return vases > heads ? IdolVertical : IdolBig;
    }
    if (goal == Jelly) {
        int jelly = Sum(level, [](const CellSaveData& cell) { return cell.jelly; });
        int honey = Sum(level, [](const CellSaveData& cell) { return cell.barrelOfHoney; });
        return honey > jelly ? BarrelOfHoney : Jelly;
    }
    return goal;
}

} // namespace game

/*
 * Works out from a level's saved cells how many pieces a goal covers and which one or two kinds
 * picture it, both by adding up one number per cell with Sum.
 */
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

GoalPicture PictureOfGoal(const GameFieldSaveData& level, GameItem goal) {
    auto count = [&](GameItem kind) {
        return Sum(level, [kind](const CellSaveData& cell) { return cell.exist && LivesIn(cell, kind) > 0 ? 1 : 0; });
    };
    GameItem other = GameItem::None;
    int others = 0;
    for (const Kind& kind : KindTable) {
        if (kind.item == goal || kind.Goal() != KindOf(goal).Goal()) continue;
        if (int found = count(kind.item); found > others) other = kind.item, others = found;
    }
    int own = count(goal);
    // With 3 cells of its own kind and 5 of another, the other goes in front. A tie keeps the
    // goal's own there, and with none of its own it isn't shown.
    if (own == 0 && others > 0) return {other};
    return others > own ? GoalPicture{other, goal} : GoalPicture{goal, other};
}

} // namespace game

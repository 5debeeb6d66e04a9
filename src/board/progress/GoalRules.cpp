#include "board/progress/GoalRules.h"

namespace game {

using enum GameItem;

Goal GoalKey(GameItem gameItem, ItemColor itemColor) {
    if (kinds::Lines.Has(gameItem)) gameItem = LineVertical;
    if (kinds::Idols.Has(gameItem)) gameItem = IdolBig;
    return {gameItem, gameItem == Flask ? ItemColor::None : itemColor};
}

static int PiecesIn(const CellSaveData& cell, const LevelGoal& goal) {
    constexpr int LampsInABox = 4;
    if (cell.bonus == goal.gameItem) return 1;
    switch (goal.gameItem) {
        case ColorChip:
            return cell.itemColor == goal.color;
        case BlockerStatic:
            return cell.blockerStatic > 0;
        case BlockerDynamic:
            return cell.blockerDynamic > 0;
        case Chain:
            return cell.chain > 0;
        case Ice:
            return cell.ice > 0;
        case Ground:
            return cell.ground > 0;
        case Stone:
            return cell.stone > 0;
        case Bush:
            return cell.bush > 0;
        case Column:
            return cell.column > 0;
        case Cloud:
            return cell.cloud > 0;
        case Coconut:
            return cell.coconut > 0;
        case Plate:
            return cell.bubble > 0;
        case Compass:
            return cell.compass != CompassArrowDirection::None;
        case Artefact:
            return cell.artefact != None;
        case Flask:
            return cell.flask != None;
        case Prill:
            return cell.prill;
        case IdolHorizontal:
        case IdolVertical:
        case IdolBig:
            return cell.idolBig > 0 || cell.idolHorizontal > 0 || cell.idolVertical > 0;
        case Jelly:
            return cell.jelly || cell.barrelOfHoney;
        case Bulbs:
            return cell.bulbs ? LampsInABox : 0;
        case Snail:
            return bool(cell.snail);
        case Carpet:
            return !cell.carpet && cell.polaroid == None; // moss is to grow everywhere else
        default:
            return 0;
    }
}

template <class Count> static int Sum(const GameFieldSaveData& level, Count countIn) {
    int sum = 0;
    for (const Line& line : level.lines)
        for (const CellSaveData& cell : line.cells)
            if (cell.exist) sum += countIn(cell);
    return sum;
}

int CountPieces(const GameFieldSaveData& level, const LevelGoal& goal) {
    return Sum(level, [&](const CellSaveData& cell) { return PiecesIn(cell, goal); });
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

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

int CountPieces(const GameFieldSaveData& level, const LevelGoal& goal) {
    int count = 0;
    for (const Line& line : level.lines)
        for (const CellSaveData& cell : line.cells)
            if (cell.exist) count += PiecesIn(cell, goal);
    return count;
}

} // namespace game

/*
 * Matches pieces to goals by turning both into the same key, on the board as in a level file; moss
 * is the exception and counts where it is missing.
 */
#include "board/model/GoalPieces.h"

namespace game {

using enum GameItem;

Goal GoalKey(GameItem gameItem, ItemColor itemColor) {
    return {gameItem == None ? None : KindOf(gameItem).Goal(), gameItem == ColorChip ? itemColor : ItemColor::None};
}

static bool SameGoal(const Goal& piece, const Goal& goal) {
    // The goal is folded too, so one for LineHorizontal also takes LineVertical and LineBoth.
    Goal wanted = GoalKey(goal.gameItem, goal.itemColor);
    return piece.gameItem == wanted.gameItem &&
           (wanted.itemColor == ItemColor::None || piece.itemColor == wanted.itemColor);
}

bool CountsFor(const ItemData& piece, const Goal& goal) {
    return (goal.gameItem == Prill && piece.prill) || SameGoal(GoalKey(piece.gameItem, piece.itemColor), goal);
}

ItemData* PieceFor(const CellData& cell, const Goal& goal) {
    // The layer is asked before the item; a Prill is found through the item that hides it.
    for (ItemData* piece : {cell.At(KindOf(goal.gameItem).slot), cell.itemData})
        if (piece && CountsFor(*piece, goal)) return piece;
    return nullptr;
}

bool Serves(const CellData& cell, const Goal& goal) {
    if (!cell.exist) return false;
    if (goal.gameItem == Carpet) return !cell.carpet && !cell.Holds(Polaroid);
    const ItemData* piece = PieceFor(cell, goal);
    return piece && piece->IsLive();
}

int PiecesIn(const CellSaveData& cell, const Goal& goal) {
    if (!cell.exist) return 0;
    if (goal.gameItem == Carpet) return !cell.carpet && cell.polaroid == None;
    for (const Kind& kind : KindTable) {
        // Lives only tell whether the kind is there: Bulbs give 4 through `pieces`, a box with 3
        // lives gives 1.
        bool counts = SameGoal(GoalKey(kind.item, cell.itemColor), goal) && LivesIn(cell, kind.item) > 0;
        if (counts) return kind.pieces;
    }
    return 0;
}

} // namespace game

#pragma once

#include "board/FieldRule.h"
#include "board/match/Moves.h"

namespace game {

// The moves of the player. A swap is decided once, when the finger lets go: nothing, a nudge against a wall, a colour
// bomb, a pair of bonuses, a match, or a swap that plays there and back.
class Swaps : public FieldRule {
public:
    explicit Swaps(GameField& field) : FieldRule(field) {}

    // Push the item of a cell towards its neighbour. Does nothing while either of the two is busy.
    void SwipeCell(CellData& cell, Side direction);
    // Sets a bonus off where it stands.
    void TapBonus(CellData& cell);
    // One that a search has found.
    void Play(const Move& move);

private:
    void SwipeCells(CellData& cell, CellData& replaceCell);

    void FreeMove(CellData& cell, CellData& replaceCell, Side side);
    void SwapWithColorBomb(CellData& cell, CellData& replaceCell, Side side);
    void SwapBonuses(CellData& cell, CellData& replaceCell);
    void SwapForMatch(CellData& cell, CellData& replaceCell, Side side);
    void FakeMove(CellData& cell1, CellData& cell2);
    bool CommitFakeMove(ItemData& item, ItemData& partner);
    void MoveBack(ItemData& item, ItemData& partner);
    // Against a wall or something that can't move, and back.
    void Nudge(CellData& cell, const CellData& target);

    // One item on its way through a swap; the one on top passes over the other.
    void Pass(ItemData& item, engine::Vec2 target, bool top, float delay, engine::Ease ease,
              std::function<void()> done);
    void MoveChipToCell(ItemData& item, CellData& target, bool top, float delay, Side side);
    void StartSwipe(ItemData& item, bool top);
    void EndSwipe(ItemData& item);
    void Pulse(ItemData& item, float scale, float delay);

    static void SwapItems(CellData& cell1, CellData& cell2);
};

} // namespace game

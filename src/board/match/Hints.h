#pragma once

#include <optional>

#include "board/FieldRule.h"
#include "board/match/Moves.h"

namespace game {

// Shows a player who hesitates what could be done: the best move after a few seconds, then again and again, and the
// cells that the hand booster can reach.
class Hints : public FieldRule {
public:
    explicit Hints(GameField& field) : FieldRule(field) {}

    void ShowMoveHelp();
    void BreakMoveHelp();

    void ShowBoosterHandHelp(CellData& selectedCell);
    void BreakBoosterHandHelp();

    // The board moves: hesitation starts anew.
    void Restart() { moveHelpTimer = handHelpTimer = 0; }
    void Update(float deltaTime);
    void Reset();

private:
    std::optional<Move> FindMoveToShow();
    void HighlightMove(const Move& move);
    CellList GetCrossCells(const CellData& cell) const;
    bool MoveValidCell(const CellData& selectedCell, const CellData& cell) const;

    float moveHelpTimer = 0;
    float handHelpTimer = 0;
    std::optional<Move> highlightedMove;
    CellData* highlightedHandCell = nullptr;
};

} // namespace game

#pragma once

#include "board/match/CombinationPatterns.h"

// How a board without moves becomes one with a move: items trade places, three of them get one colour so that a single
// swap lines them up, and matches that came up by accident are broken.
namespace game {

struct ShuffleRules {
    FieldData& fieldData;
    const CombinationPatterns& patterns;
    // The player's own shuffle: bonuses trade places too, and accidental matches are welcome.
    bool bonusShuffle = false;

    bool ShuffleByRule(const CellData* cell) const {
        return bonusShuffle ? CellIsValidForBonusShuffle(cell) : CellIsValidForShuffle(cell);
    }
    // Returns the cells that took part.
    CellList Shuffle();

private:
    void ShuffleCells(CellList cells);
    // Three cells whose items one swap can line up, or none.
    CellList GetCombinationCells();
    void BreakOtherMatches(const CellList& kept);
};

} // namespace game

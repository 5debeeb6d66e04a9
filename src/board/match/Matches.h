#pragma once

#include <span>

#include "board/FieldRule.h"

namespace game {

// Finds the group of chips that an item belongs to once it has settled, and takes it off the board, or turns it into a
// bonus, as the match patterns say.
class Matches : public FieldRule {
public:
    explicit Matches(GameField& field) : FieldRule(field) {}

    // Looks at the item of a cell. `swipeCells` are the two cells of a swap that just ended. Otherwise the group waits
    // for those of its members that still move.
    void FindMatch(CellData& cell, const CellList& swipeCells = {});

    // No match is found any more, and no bonus goes off by itself.
    void PauseMatch();

private:
    void MakeCombinations(CellList matchedCells, const CellList& swipeCells);
    CellData* GetBonusSpawnCell(CellData* patternCell, const CellList& cellsForRemove,
                                const CellList& swipeCells) const;
    void SimpleDie(const CellList& dieCells);
    void DieWithMatch3Bonus(CellList dieCells, CellData& bonusCell, GameItem bonus);
    void PlayMatchSound();

    int matchCount = 0; // matches in quick succession climb the scale
    double lastMatch = 0;
};

} // namespace game

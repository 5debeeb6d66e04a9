/*
 * Merges the targets of both checkers into one set of cells, so that each avoids what the other
 * took.
 */
#include "board/targets/FlyBonusActivator.h"

namespace game {

FlyBonusActivator::FlyBonusActivator(FieldData& fieldData) : single(fieldData, *this), loaded(fieldData, *this) {}

CellMarks FlyBonusActivator::FlyBonusIgnoredCells() {
    CellMarks ignored;
    single.AddCoveredCells(ignored);
    loaded.AddCoveredCells(ignored);
    return ignored;
}

} // namespace game

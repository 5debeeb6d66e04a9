#pragma once

#include "board/GameField.h"

namespace game {

// Counts what the rest of the final blast would have brought, for a player who doesn't want to watch it: the score, and
// what the live events collect. `movesLeft` would each have become a bonus. Returns the number of bonuses, which is the
// number of coins.
int CountSkippedBlast(GameField& field, int movesLeft);

} // namespace game

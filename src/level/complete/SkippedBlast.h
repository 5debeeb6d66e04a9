#pragma once

#include "board/GameField.h"

namespace game {

struct SkippedBlast {
    int coins = 0;
    int points = 0;
};

// What the rest of the final blast would bring, for a player who doesn't want to watch it. `movesLeft` would each have
// become a bonus. What live events collect is counted at once.
SkippedBlast CountSkippedBlast(GameField& field, int movesLeft);

} // namespace game

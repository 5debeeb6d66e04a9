#pragma once

#include "playerdata/requests/Request.h"

namespace game {

// The request for the second half of a win: the coins of the final blast, what live events have collected meanwhile,
// and the cup. From now on the player is owed it, whatever becomes of the game.
Request OweLevelBonus(int coins, int score);

} // namespace game

#pragma once

#include "board/model/GameItem.h"
#include "foundation/tuning/GameParameters.h"

namespace game {

// The numbers by which the board moves and breaks.
inline const GameParameters& Tuning() { return GameParameters::Instance(); }

// How long a broken piece of this kind keeps its cell.
float GetRemoveItemDataDelay(GameItem kind);

} // namespace game

#pragma once

#include "board/model/Kinds.h"

namespace game {

// The numbers by which the board moves and breaks.
inline const GameParameters& Tuning() { return GameParameters::Instance(); }

// How long a broken piece of this kind keeps its cell.
inline float GetRemoveItemDataDelay(GameItem kind) { return Tuning().*KindOf(kind).removeDelay; }

} // namespace game

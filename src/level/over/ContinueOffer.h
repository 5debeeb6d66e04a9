#pragma once

#include "board/model/GameItem.h"
#include "engine/Random.h"

namespace game {

// Either direction, drawn anew each time.
inline GameItem AnyLine(engine::Random& random) {
    return random.Value() > 0.5f ? GameItem::LineVertical : GameItem::LineHorizontal;
}

// The bonuses that come with bought moves: the more often a player has gone on with this level, the better they are.
std::vector<GameItem> GetStartBoosters(int continueCounter, engine::Random& random);

} // namespace game

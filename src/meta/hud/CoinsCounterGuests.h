#pragma once

#include "engine/World.h"

namespace game {

// Hangs on the counter of coins what the shop has brought for it.
class CoinsCounterGuests : public engine::Component {
public:
    void Start();
};

} // namespace game

#pragma once

#include "engine/World.h"

namespace game {

// Lets the game be played as long as there is no server in it: brings back the player who is stored on this device, and
// answers the few requests that a level can't do without.
class LocalGame : public engine::Component {
public:
    void Awake();
};

} // namespace game

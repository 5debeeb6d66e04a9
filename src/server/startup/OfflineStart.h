#pragma once

#include "engine/World.h"

namespace game {

// Makes a world ready to be played without any far server, at once: the rule files are read, every request is answered
// in process, and the player who is stored on this device is logged in.
void StartOffline(engine::World& world);

} // namespace game

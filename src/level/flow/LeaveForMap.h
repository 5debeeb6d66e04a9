#pragma once

namespace game {

// Closes the level's screens and goes back to the map, behind the clouds.
void LeaveForMap();

} // namespace game

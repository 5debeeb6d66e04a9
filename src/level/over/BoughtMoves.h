#pragma once

// Moves that were bought for the player's level are theirs until they make them, or the level ends: if the game is
// ended first, the next try at that level begins with them.
namespace game::BoughtMoves {

int Left();
void Keep(int moves);

} // namespace game::BoughtMoves

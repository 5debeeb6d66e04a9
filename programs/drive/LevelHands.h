#pragma once

#include "../balance/Player.h"
#include "Driver.h"
#include "level/GameController.h"

// What a player's hand does in a level.
namespace drive {

game::GameController& Level();
game::GameField& Field();
// In pixels.
engine::Vec2 PixelOf(Driver& driver, const game::CellData& cell);

// Nothing moves and the level isn't decided: the player may go on. Chips hang over a hole for a moment before they
// fall, so it counts only once it has held for a few frames.
bool Rests();
constexpr int QuietFrames = 12;
// Waits for that, or for the end of the level.
void Settle(Driver& driver);

void Swipe(Driver& driver, const game::CellData& cell, engine::Vec2 direction);
// False where there is no move: the board is about to be mixed.
bool PlayMove(Driver& driver, game::Player::Skill skill = game::Player::Skill::Good);
// What the hand of the tutorial shows; false where the running step shows none.
bool Obey(Driver& driver);

} // namespace drive

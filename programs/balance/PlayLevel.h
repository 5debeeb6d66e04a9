#pragma once

#include <cstdint>

#include "Player.h"

namespace game {

// How one game went.
struct Played {
    enum class End { Won, Stuck, TooLong, NeverAtRest };

    uint64_t seed = 0;
    Player::Skill skill = Player::Skill::Good;
    End end = End::TooLong;
    int moves = 0; // that it took
    int score = 0;
    int coins = 0;
};

// One game from the first move to the last goal, with the gifts for so many levels won in a row. `moves` only ends coin
// levels.
Played PlayLevel(const GameFieldSaveData& level, int moves, uint64_t seed, Player::Skill skill, int winsInARow);

} // namespace game

#pragma once

#include "../balance/Player.h"

namespace life {

// How somebody plays.
struct Person {
    game::Player::Skill skill = game::Player::Skill::Beginner;
    float moneyAWeek = 0;   // for the shop, at most
    int levelsADay = 2;     // on average
    float curiosity = 0.2f; // how often a button is pressed only to see what it does
};

} // namespace life

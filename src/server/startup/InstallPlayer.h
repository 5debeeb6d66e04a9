#pragma once

#include "playerdata/apicore/player/UserData.h"

namespace game {

// Makes the player whom a login brought the one who plays. Live events are brought up to date behind their back.
void InstallPlayer(UserData player);

} // namespace game

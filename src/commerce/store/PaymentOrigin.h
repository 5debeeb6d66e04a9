#pragma once

#include "foundation/ports/MapPort.h"
#include "playerdata/UserDataManager.h"

namespace game {

// Where in the game something was paid for, as the server's books have it.
inline std::string PaymentOrigin() { return MapPort::Instance().exists() ? "Meta" : "Match3"; }
// How far the player is there.
inline int PaymentOriginNumber() {
    const UserData& player = UserDataManager::UserData();
    return MapPort::Instance().exists() ? player.metaLevel : player.gameLevel;
}

} // namespace game

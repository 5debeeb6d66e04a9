#pragma once

#include "engine/fields/Values.h"

namespace game {

// The lives of the map and what the map last showed: it plays the difference when the player comes back to it.
struct UserMetaGameData {
    int id = 0;
    int userDataId = 0;
    int lives = 3;
    int lastSeenLives = 3;
    int lastSeenPoint = 1;
    std::string lastLevelsProgress; // the server's own

    UserMetaGameData Copy() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserMetaGameData::id);
        v("UserDataId", &UserMetaGameData::userDataId);
        v("Lives", &UserMetaGameData::lives);
        v("LastSeenLives", &UserMetaGameData::lastSeenLives);
        v("LastSeenPoint", &UserMetaGameData::lastSeenPoint);
        v("LastLevelsProgress", &UserMetaGameData::lastLevelsProgress);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserMetaGameData)

/*
 * Stores the count under a key containing the player's level, so each level has its own entry, and
 * removes the entry once no moves are left.
 */
#include "level/over/BoughtMoves.h"

#include "engine/Platform.h"
#include "playerdata/UserDataManager.h"

namespace game {

static std::string Place() { return "BoughtMovesForLevel" + std::to_string(UserDataManager::UserData().gameLevel); }

int BoughtMoves::Left() { return engine::Memory().GetInt(Place()); }

void BoughtMoves::Keep(int moves) {
    if (moves == Left()) return;
    if (moves > 0)
        engine::Memory().SetInt(Place(), moves);
    else
        engine::Memory().Delete(Place());
    engine::Memory().Save();
}

} // namespace game

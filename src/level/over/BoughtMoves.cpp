#include "level/over/BoughtMoves.h"

#include "engine/Platform.h"
#include "playerdata/UserDataManager.h"

namespace game {

static engine::Preferences& Memory() { return *engine::World::Current().Get<engine::Platform>().preferences; }
static std::string Place() { return "BoughtMovesForLevel" + std::to_string(UserDataManager::UserData().gameLevel); }

int BoughtMoves::Left() { return Memory().GetInt(Place()); }

void BoughtMoves::Keep(int moves) {
    if (moves == Left()) return;
    if (moves > 0)
        Memory().SetInt(Place(), moves);
    else
        Memory().Delete(Place());
    Memory().Save();
}

} // namespace game

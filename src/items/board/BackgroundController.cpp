/*
 * Picks one backdrop by the player's current level and makes a copy of it under its own object.
 */
#include "items/board/BackgroundController.h"

#include "foundation/registries/Registries.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<BackgroundController> known;

void BackgroundController::CreateBackground() {
    if (backdrops.empty()) return;
    const auto& map = MetaBackgroundsResources::Instance();
    int location = map.GetBackGroundDataByLevel(UserDataManager::UserData().gameLevel).backgroundViewNumber;
    // Locations count from 1 and wrap: with three backdrops, location 4 gives 3 % 3 = 0, the first
    // again.
    size_t index = static_cast<size_t>(std::max(location - 1, 0)) % backdrops.size();
    backdrops[index].Make(GetWorld(), &Owner());
}

} // namespace game

/*
 * Writes the number of the player's current level into the title each time the window is enabled.
 */
#include "level/hud/GoalsWindow.h"

#include "foundation/localization/LocalizationService.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<GoalsWindow> known;

void GoalsWindow::OnEnable() { Say(*title, "LevelLabel", UserDataManager::UserData().gameLevel); }

} // namespace game

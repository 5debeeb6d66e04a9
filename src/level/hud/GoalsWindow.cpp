#include "level/hud/GoalsWindow.h"

#include "foundation/localization/LocalizationService.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<GoalsWindow> known;

void GoalsWindow::OnEnable() { title->text = Localize("LevelLabel", UserDataManager::UserData().gameLevel); }

} // namespace game

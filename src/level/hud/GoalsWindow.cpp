#include "level/hud/GoalsWindow.h"

#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<GoalsWindow> known;

void GoalsWindow::OnEnable() { title->text = "Level " + std::to_string(UserDataManager::UserData().gameLevel); }

} // namespace game

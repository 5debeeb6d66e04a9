/*
 * Ends a level that can't go on and leaves two ways out: another try through the popup before a
 * level, or the map. Show gives the running level up as soon as the screen opens, so neither
 * button has to.
 */
#include "level/over/RestartScreen.h"

#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"
#include "level/GameController.h"
#include "level/flow/LeaveForMap.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<RestartScreen> known;

void RestartScreen::Show() {
    ScreenBase::Show();
    Say(*headerText, "LevelLabel", UserDataManager::UserData().gameLevel);
    if (GameController* level = GameController::Instance()) level->GiveUp();
}

// Without a life there is no other try.
void RestartScreen::Restart() {
    if (UserDataManager::UserData().userMetaGameData->lives <= 0) return LeaveForMap();
    Screens::Instance().ShowScreen(ScreenType::PlayMeta, true);
}

// Goes to the map whatever lives are left, unlike Restart.
void RestartScreen::ReloadMeta() { LeaveForMap(); }

} // namespace game

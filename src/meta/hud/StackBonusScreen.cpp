#include "meta/hud/StackBonusScreen.h"

#include "level/GameController.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<StackBonusScreen> known;

void StackBonusScreen::Show() {
    ScreenBase::Show();
    // In a level the wins that it began with count: they are lost already if it is.
    const UserBoosters& boosters = *UserDataManager::UserData().boosters;
    int wins = GameController::Instance() ? boosters.lastWinStack : boosters.winStack;
    for (size_t i = 0; i < flags.size(); ++i) flags[i]->SetActive(wins == static_cast<int>(i) + 1);
}

} // namespace game

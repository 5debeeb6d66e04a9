/*
 * Turns presses into the next level and keeps the look of the play button current. Both click
 * handlers can end in ShowPlayScreen, which opens the screen only once the level data has been
 * read. The first can also start the level directly. Two of the other components redraw when the
 * user data changes; the X2 timer has to look on each update, since time passes without such a
 * change.
 */
#include "meta/hud/PlayButtons.h"

#include "board/level/LevelsDataManager.h"
#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "foundation/format/StringExtend.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "meta/flow/MetaController.h"
#include "playerdata/DataStorage.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/LevelsUtils.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/UserDataUtil.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

static const engine::Register<ShowPlayMetaScreenButton, ClosePopupShowPlayButton, ShowPlayMetaScreenButtonInfo,
                              PlayButtonX2Timer, PlayButtonCrownUpdateListener>
    known;

static void ShowPlayScreen() {
    const UserData& player = UserDataManager::UserData();
    if (!UserDataManager::LevelCanBeRun(player)) return Screens::Instance().ShowPopup(ScreenType::LastLocationPopup);
    auto show = [](const auto&) { Screens::Instance().ShowScreen(ScreenType::PlayMeta, true); };
    auto refuse = [](const std::string& reason) {
        engine::LogError("The level can't be read: ", reason);
        ShowFileFailure(reason);
    };
    // Nothing opens before one of the two callbacks runs. If the level can't be read, the player
    // gets the reason instead of the screen.
    LevelsDataManager::GetLevelData(UserDataUtil::GetLevelIdToRun(player), show, refuse);
}

void ShowPlayMetaScreenButton::OnClick() {
    auto& tutorials = TutorialPort::Instance();
    if (!tutorials.AllowsContinue(Owner())) return;
    // Without a level to run even a tutorial goes to ShowPlayScreen, which then shows
    // LastLocationPopup.
    if (tutorials.isContinue(Owner()) && UserDataManager::LevelCanBeRun(UserDataManager::UserData()))
        MetaController::Instance()->PlayMatch3Level();
    else
        ShowPlayScreen();
}

void ClosePopupShowPlayButton::OnClick() {
    auto& screens = Screens::Instance();
    screens.ClosePopup();
    if (screens.ActivePopupsCount() > 0) return;
    if (PendingRewards::Instance().RewardsAmount() > 0) return screens.ShowScreen(ScreenType::MainMeta, true);
    ShowPlayScreen();
}

void ShowPlayMetaScreenButtonInfo::UserDataUpdated(const UserData& userData) {
    Say(*label, "LevelLabel", userData.gameLevel);
    bool canBeRun = UserDataManager::LevelCanBeRun(userData);
    Owner().GetOrAdd<engine::CanvasGroup>().alpha = canBeRun ? 1 : 0.5f;
    // The level id is not looked up when nothing can be run, so levelType keeps its last images.
    if (!canBeRun) return;
    levelType->ChangeImages(
        LevelsUtils::LevelIsHard(UserDataUtil::GetLevelIdToRun(userData), LevelsUtils::MovesData()));
}

void PlayButtonX2Timer::Update() {
    const UserData& player = UserDataManager::UserData();
    int64_t left = player.boosters->endlessMultiplierX2 - TimeUtil::TimeNow(player);
    x2Tag->SetActive(left > 0);
    // The time is in milliseconds: 90500 left is passed on as 90 seconds. In the last second the
    // tag is still up and the timer gets 0.
    if (left > 0) timerText->text = "x2 " + StringExtend::GetTimerString(static_cast<int>(left / 1000));
}

void PlayButtonCrownUpdateListener::UserDataUpdated(const UserData& userData) {
    // A winStack of 2 shows crowns[1] alone. With 0, or more wins than there are crowns, none is
    // shown.
    for (size_t i = 0; i < crowns.size(); ++i)
        crowns[i]->SetActive(userData.boosters->winStack == static_cast<int>(i) + 1);
}

} // namespace game

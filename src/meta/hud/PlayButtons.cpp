#include "meta/hud/PlayButtons.h"

#include "board/level/LevelsDataManager.h"
#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "foundation/format/StringExtend.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "meta/flow/MetaController.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/LevelsUtils.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/UserDataUtil.h"

namespace game {

static const engine::Register<ShowPlayMetaScreenButton, ShowPlayMetaScreenButtonInfo, PlayButtonX2Timer,
                              PlayButtonCrownUpdateListener>
    known;

void ShowPlayMetaScreenButton::OnClick() {
    auto& tutorials = TutorialPort::Instance();
    if (!tutorials.AllowsContinue(Owner())) return;
    const UserData& player = UserDataManager::UserData();
    if (!UserDataManager::LevelCanBeRun(player)) return Screens::Instance().ShowPopup(ScreenType::LastLocationPopup);
    if (tutorials.isContinue(Owner())) return MetaController::Instance()->PlayMatch3Level();

    auto show = [](const auto&) { Screens::Instance().ShowScreen(ScreenType::PlayMeta, true); };
    auto refuse = [](const std::string& reason) {
        engine::LogError("The level can't be read: ", reason);
        PlayerDataPorts::Instance().showNoInternetConnection();
    };
    LevelsDataManager::GetLevelData(UserDataUtil::GetLevelIdToRun(player), show, refuse);
}

void ShowPlayMetaScreenButtonInfo::UserDataUpdated(const UserData& userData) {
    Say(*label, "LevelLabel", userData.gameLevel);
    bool canBeRun = UserDataManager::LevelCanBeRun(userData);
    Owner().GetOrAdd<engine::CanvasGroup>().alpha = canBeRun ? 1 : 0.5f;
    if (!canBeRun) return;
    levelType->ChangeImages(
        LevelsUtils::LevelIsHard(UserDataUtil::GetLevelIdToRun(userData), LevelsUtils::MovesData()));
}

void PlayButtonX2Timer::Update() {
    const UserData& player = UserDataManager::UserData();
    int64_t left = player.boosters->endlessMultiplierX2 - TimeUtil::TimeNow(player);
    x2Tag->SetActive(left > 0);
    if (left > 0) timerText->text = "x2 " + StringExtend::GetTimerString(static_cast<int>(left / 1000));
}

void PlayButtonCrownUpdateListener::UserDataUpdated(const UserData& userData) {
    for (size_t i = 0; i < crowns.size(); ++i)
        crowns[i]->SetActive(userData.boosters->winStack == static_cast<int>(i) + 1);
}

} // namespace game

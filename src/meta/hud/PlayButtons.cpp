#include "meta/hud/PlayButtons.h"

#include "foundation/localization/LocalizationService.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "meta/flow/MetaController.h"

namespace game {

static const engine::Register<ShowPlayMetaScreenButton, ShowPlayMetaScreenButtonInfo> known;

void ShowPlayMetaScreenButton::OnClick() {
    if (!TutorialPort::Instance().AllowsContinue(Owner())) return;
    if (Screens::Instance().GetScreen(ScreenType::PlayMeta))
        Screens::Instance().ShowScreen(ScreenType::PlayMeta, true);
    else
        MetaController::Instance()->PlayMatch3Level();
}

void ShowPlayMetaScreenButtonInfo::UserDataUpdated(const UserData& userData) {
    label->text = Localize("LevelLabel", userData.gameLevel);
}

} // namespace game

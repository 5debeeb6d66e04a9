/*
 * Asks for another try if the tutorial allows it, with no screen left open, and brings up the
 * PlayMeta screen should the start fail.
 */
#include "level/hud/InGameScreenPlayButton.h"

#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "level/flow/LevelStartRequestManager.h"

namespace game {

static const engine::Register<InGameScreenPlayButton> known;

void InGameScreenPlayButton::OnClick() {
    if (!TutorialPort::Instance().AllowsContinue(Owner())) return;
    auto* start = GetWorld().Find<LevelStartRequestManager>();
    if (!start) return;
    Screens::Instance().ShowScreen(ScreenType::None, true);
    // Otherwise the player would be left with nothing to press.
    start->failed.Disconnect(*this);
    // Connected before the request, so that an immediate failure is heard too.
    start->failed.Connect(*this, [] { Screens::Instance().ShowScreen(ScreenType::PlayMeta, true); });
    start->LevelStartRequest();
}

} // namespace game

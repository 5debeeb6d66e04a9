/*
 * Shows the popup with fireworks and ignores presses for three seconds. After that the hint to tap
 * appears, and the next press closes it.
 */
#include "meta/hud/LastLocationPopup.h"

#include "engine/input/Input.h"
#include "foundation/screens/Screens.h"

namespace game {

static const engine::Register<LastLocationPopup> known;

void LastLocationPopup::Show() {
    constexpr float ReadingTime = 3;
    interectable = false;
    tapToContinue->SetActive(false);
    ScreenBase::Show();
    fireworks->Show();
    // A countdown left from an earlier Show would otherwise end the new reading time too soon.
    CancelInvoke<&LastLocationPopup::EnableInterectable>();
    Invoke<&LastLocationPopup::EnableInterectable>(ReadingTime);
}

void LastLocationPopup::EnableInterectable() {
    interectable = true;
    tapToContinue->SetActive(true);
}

void LastLocationPopup::Update() {
    if (!interectable || !GetWorld().Get<engine::Input>().Primary().Button().pressed) return;
    interectable = false;
    Screens::Instance().ClosePopup();
}

} // namespace game

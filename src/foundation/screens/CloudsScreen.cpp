/*
 * Opens and closes the clouds through the ScreenAnimator of the same object, and ignores a call
 * that would change nothing.
 */
#include "foundation/screens/CloudsScreen.h"

#include "foundation/screens/Screens.h"

namespace game {

static const engine::Register<CloudsScreen> known;

void CloudsScreen::Awake() {
    animator = Owner().GetOrAdd<ScreenAnimator>();
    Screens::Instance().AddCloudsScreen(*this);
}

void CloudsScreen::Show() {
    if (isShow) return;
    isShow = true;
    animator->Show();
}

void CloudsScreen::Hide() {
    if (!isShow) return;
    isShow = false;
    animator->Hide();
    // The flag stays set in the animator, so one InstantShow() lasts until the clouds are next
    // hidden.
    if (animator->Animator()) animator->Animator()->SetBool("InstantShow", false);
}

void CloudsScreen::InstantShow() {
    if (animator->Animator()) animator->Animator()->SetBool("InstantShow", true);
}

} // namespace game

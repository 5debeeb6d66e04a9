/*
 * Each click first asks the tutorial port about this button's object, and only then passes the
 * request to `Screens`. Three of the buttons always need `AllowsContinue`. The popup and screen
 * buttons carry a flag that chooses between that and a check on what is highlighted. A refused
 * click does nothing.
 */
#include "foundation/buttons/NavigationButtons.h"

#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"

namespace game {

static const engine::Register<CloseCurrentScreenButton, ClosePopupButton, ShowMetaMainScreenButton, ShowPopupButton,
                              ShowScreenButton>
    known;

void CloseCurrentScreenButton::OnClick() {
    if (TutorialPort::Instance().AllowsContinue(Owner())) Screens::Instance().CloseCurrentScreen();
}

void ClosePopupButton::OnClick() {
    if (TutorialPort::Instance().AllowsContinue(Owner())) Screens::Instance().ClosePopup();
}

void ShowMetaMainScreenButton::OnClick() {
    if (TutorialPort::Instance().AllowsContinue(Owner())) Screens::Instance().ShowScreen(ScreenType::MainMeta, true);
}

void ShowPopupButton::OnClick() {
    auto& tutorials = TutorialPort::Instance();
    if (onlyToContinue ? tutorials.AllowsContinue(Owner()) : tutorials.AllowsHighlighted(Owner()))
        Screens::Instance().ShowPopup(screenType);
}

void ShowScreenButton::OnClick() {
    auto& tutorials = TutorialPort::Instance();
    // Without the flag this asks `AllowsBelowHighlighted`, where the popup button asks
    // `AllowsHighlighted`.
    bool allowed = onlyToContinue ? tutorials.AllowsContinue(Owner()) : tutorials.AllowsBelowHighlighted(Owner());
    // A screen that isn't there would leave the player before nothing.
    if (allowed && Screens::Instance().GetScreen(screenType)) Screens::Instance().ShowScreen(screenType, true);
}

} // namespace game

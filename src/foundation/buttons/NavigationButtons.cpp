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
    if (TutorialPort::Instance().AllowsHighlighted(Owner())) Screens::Instance().ShowPopup(screenType);
}

void ShowScreenButton::OnClick() {
    if (TutorialPort::Instance().AllowsBelowHighlighted(Owner())) Screens::Instance().ShowScreen(screenType, true);
}

} // namespace game

#include "commerce/accounts/SettingsScreen.h"

namespace game {

static const engine::Register<SettingsScreen, YandexLoginPopup> known;

void SettingsScreen::Show() {
    ScreenBase::Show();
    loginButtons->CheckLoginButtonVisibility();
}

} // namespace game

#include "commerce/accounts/LoginButtons.h"

namespace game {

static const engine::Register<LoginButtons> known;

void LoginButtons::CheckLoginButtonVisibility() {
    for (const auto& button : {fbLoginButton, fbLogoutButton, appleLoginButton, appleLogoutButton, yandexLoginButton})
        if (button) button->SetActive(false);
}

bool LoginButtons::LoginButtonIsShow() const {
    auto isSeen = [](const auto& button) { return button && button->IsActiveSelf(); };
    return isSeen(fbLoginButton) || isSeen(appleLoginButton) || isSeen(yandexLoginButton);
}

} // namespace game

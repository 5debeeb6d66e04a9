#pragma once

#include "commerce/accounts/FBLoginLogoutBundlesController.h"
#include "commerce/accounts/LoginButtons.h"
#include "foundation/screens/ScreenBase.h"

namespace game {

// Sound and other switches, the player's account, the language, help.
class SettingsScreen : public ScreenBase {
public:
    void Show() override;

    void FacebookSignIn() { SignIn(UserSignInMode::Facebook); }
    void AppleSignIn() { SignIn(UserSignInMode::Apple); }
    void YandexSignIn() { SignIn(UserSignInMode::Yandex); }
    void FacebookSignOut() { SignOut(UserSignInMode::Facebook); }
    void AppleSignOut() { SignOut(UserSignInMode::Apple); }

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("loginButtons", &SettingsScreen::loginButtons);
    }
    template <class V> static void Operations(V& v) {
        v("FacebookSignIn", &SettingsScreen::FacebookSignIn);
        v("AppleSignIn", &SettingsScreen::AppleSignIn);
        v("YandexSignIn", &SettingsScreen::YandexSignIn);
        v("FacebookSignOut", &SettingsScreen::FacebookSignOut);
        v("AppleSignOut", &SettingsScreen::AppleSignOut);
    }

private:
    static void SignIn(UserSignInMode mode) { FBLoginLogoutBundlesController::Instance().SignIn(mode); }
    static void SignOut(UserSignInMode mode) { FBLoginLogoutBundlesController::Instance().SignOut(mode); }

    engine::Ref<LoginButtons> loginButtons;
};

// Asks who plays as a guest on Yandex Games to sign in.
class YandexLoginPopup : public ScreenBase {
public:
    void Login() { FBLoginLogoutBundlesController::Instance().SignIn(UserSignInMode::Yandex); }

    template <class V> static void Operations(V& v) { v("Login", &YandexLoginPopup::Login); }
};

} // namespace game

#pragma once

#include "engine/World.h"

namespace game {

// The buttons that sign in and out. For now the game offers none of them: Yandex has a popup of its own for it.
class LoginButtons : public engine::Component {
public:
    void CheckLoginButtonVisibility();
    bool LoginButtonIsShow() const;

    template <class V> static void Fields(V& v) {
        v("fbLoginButton", &LoginButtons::fbLoginButton);
        v("fbLogoutButton", &LoginButtons::fbLogoutButton);
        v("appleLoginButton", &LoginButtons::appleLoginButton);
        v("appleLogoutButton", &LoginButtons::appleLogoutButton);
        v("yandexLoginButton", &LoginButtons::yandexLoginButton);
    }

private:
    engine::Ref<engine::Object> fbLoginButton;
    engine::Ref<engine::Object> fbLogoutButton;
    engine::Ref<engine::Object> appleLoginButton;
    engine::Ref<engine::Object> appleLogoutButton;
    engine::Ref<engine::Object> yandexLoginButton;
};

} // namespace game

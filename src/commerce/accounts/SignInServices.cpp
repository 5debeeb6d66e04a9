#include "commerce/accounts/SignInServices.h"

#include "commerce/accounts/AppleAuthApi.h"
#include "commerce/accounts/FacebookSDKAdapter.h"
#include "commerce/accounts/YAAPI.h"
#include "engine/platform/Log.h"

namespace game {

// --- Facebook

void FacebookSignInService::SignIn(Action signInComplete, Action signInError) {
    auto& facebook = FacebookSDKAdapter::Instance();
    auto answer = [&facebook, signInComplete, signInError](const std::string& error) {
        if (!facebook.IsLoggedIn()) {
            engine::LogError("Facebook sign in error: ", error);
            return signInError();
        }
        AppleAuthApi::Instance().SignOut();
        facebook.GetUserInfo(signInComplete);
    };
    facebook.LogInWithReadPermissions({"public_profile"}, answer);
}

bool FacebookSignInService::SignOut(Action signOutComplete) {
    FacebookSDKAdapter::Instance().LogOut();
    signOutComplete();
    return true;
}

// --- Apple

void AppleSignInService::SignIn(Action signInComplete, Action signInError) {
    AppleAuthApi::Instance().SignIn(std::move(signInComplete), std::move(signInError));
}

bool AppleSignInService::SignOut(Action signOutComplete) {
    AppleAuthApi::Instance().SignOut();
    signOutComplete();
    return true;
}

// --- Yandex

void YandexSignInService::SignIn(Action signInComplete, Action signInError) {
    if (auto* page = engine::World::Current().Find<YAAPI>())
        page->SignIn(std::move(signInComplete), std::move(signInError));
    else
        signInError();
}

bool YandexSignInService::SignOut(Action) {
    engine::LogError("Sign out not supported");
    return false;
}

void YandexSignInService::TakeBack() {
    if (auto* page = engine::World::Current().Find<YAAPI>()) page->StayGuest();
}

} // namespace game

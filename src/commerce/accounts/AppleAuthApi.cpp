/*
 * Signs the player in with Apple and keeps the user id in the device's preferences, so that Init
 * can check it at a later start. Without an appleAuthManager, Init completes at once and SignIn
 * reports an error. The manager gets its Update in the input phase, and its answers depend on
 * that.
 */
#include "commerce/accounts/AppleAuthApi.h"

#include "commerce/accounts/FacebookSDKAdapter.h"
#include "engine/Platform.h"

namespace game {

static constexpr const char* UserIdKey = "APPLE_USER_ID";

AppleAuthApi::AppleAuthApi(engine::World& world) : world(world) {
    world.In(engine::Phase::Input).Connect(*this, [this] {
        if (appleAuthManager) appleAuthManager->Update();
    });
}

std::string AppleAuthApi::UserId() const { return world.Get<engine::Platform>().preferences->GetText(UserIdKey); }

void AppleAuthApi::SetUserId(const std::string& id) {
    auto& memory = *world.Get<engine::Platform>().preferences;
    memory.SetText(UserIdKey, id);
    memory.Save();
}

void AppleAuthApi::Init(Action initComplete) {
    if (!appleAuthManager || !IsLoggedIn()) return initComplete();
    appleAuthManager->GetCredentialState(UserId(), [this, initComplete](std::optional<AppleCredentialState> state) {
        // An absent state also differs from Authorized, so then the player is signed out too.
        if (state != AppleCredentialState::Authorized) SignOut();
        initComplete();
    });
}

void AppleAuthApi::SignIn(Action signInComplete, Action signInError) {
    if (!appleAuthManager) return signInError();
    auto answer = [this, signInComplete, signInError](const std::optional<AppleCredential>& credential) {
        if (!credential || !credential->isAppleId) return signInError();
        SetUserId(credential->userId);
        // A later sign-in may bring no name, and then the one already known stays.
        if (credential->givenName) userName = *credential->givenName;
        FacebookSDKAdapter::Instance().LogOut();
        signInComplete();
    };
    appleAuthManager->LoginWithAppleId(answer);
}

} // namespace game

#include "commerce/accounts/PhoneApi.h"

#include "commerce/accounts/AppleAuthApi.h"
#include "commerce/accounts/FacebookSDKAdapter.h"
#include "engine/platform/Log.h"

namespace game {

static const engine::Register<PhoneApi> known;

PlayerAccount PhoneApi::Account() const {
    auto& facebook = FacebookSDKAdapter::Instance();
    if (facebook.IsLoggedIn() && !facebook.Account().asid.empty()) return facebook.Account();
    const auto& apple = AppleAuthApi::Instance();
    return {.appleId = apple.UserId(), .name = apple.userName};
}

void PhoneApi::Init() {
    AppleAuthApi::Instance().Init([self = engine::Ref(*this)] {
        auto& facebook = FacebookSDKAdapter::Instance();
        auto ready = [self] {
            if (self) self->FacebookReady();
        };
        if (facebook.IsInitialized())
            ready();
        else
            facebook.Init(ready);
    });
}

// Without it the game goes on all the same.
void PhoneApi::FacebookReady() {
    auto& facebook = FacebookSDKAdapter::Instance();
    if (!facebook.IsInitialized()) {
        engine::Log("Failed to Initialize the Facebook SDK");
        return UserInfoLoad();
    }
    facebook.ActivateApp();
    if (!facebook.IsLoggedIn()) return UserInfoLoad();
    facebook.GetUserInfo([self = engine::Ref(*this)] {
        if (self) self->UserInfoLoad();
    });
}

} // namespace game

#pragma once

#include <memory>

#include "commerce/accounts/SignInServices.h"
#include "engine/World.h"

namespace game {

// Ties the game to the player's account with Facebook, Apple or Yandex, or unties it. What the account is called
// travels with every request, so afterwards one login brings the player who belongs to it.
//
// One thing at a time: what is asked meanwhile is dropped, and nobody is called back.
class UserSignInManager : public engine::Service {
public:
    using Action = IUserSignInService::Action;

    UserSignInManager();
    static UserSignInManager& Instance() { return engine::World::Current().Get<UserSignInManager>(); }

    bool SignInProcess() const { return signInProcess; }
    // Completes even when the game's own server refuses the login: the player has read why.
    void SignIn(UserSignInMode mode, Action signInComplete, Action signInError);
    void SignOut(UserSignInMode mode, Action signOutComplete);
    // Of a phone's accounts, for a player who is no more: no login follows.
    void SignOut(Action signOutComplete);

private:
    IUserSignInService& Service(UserSignInMode mode) { return *services[static_cast<size_t>(mode)]; }

    bool signInProcess = false;
    std::unique_ptr<IUserSignInService> services[3]; // by mode
};

} // namespace game

#pragma once

#include <functional>

#include "engine/fields/Enum.h"

namespace game {

ENUM(UserSignInMode, Facebook, Apple, Yandex)

// One way to sign in. What it leaves behind, the next request to the game's server says by itself.
class IUserSignInService {
public:
    using Action = std::function<void()>;

    virtual ~IUserSignInService() = default;
    // Calls exactly one of the two when the player has decided.
    virtual void SignIn(Action signInComplete, Action signInError) = 0;
    // False where there is no way out; then nobody is called.
    virtual bool SignOut(Action signOutComplete) = 0;
    // The game's own server refused who has just signed in.
    virtual void TakeBack() {
        SignOut([] {});
    }
};

class FacebookSignInService : public IUserSignInService {
public:
    void SignIn(Action signInComplete, Action signInError) override;
    bool SignOut(Action signOutComplete) override;
};

class AppleSignInService : public IUserSignInService {
public:
    void SignIn(Action signInComplete, Action signInError) override;
    bool SignOut(Action signOutComplete) override;
};

class YandexSignInService : public IUserSignInService {
public:
    void SignIn(Action signInComplete, Action signInError) override;
    bool SignOut(Action signOutComplete) override;
    void TakeBack() override;
};

} // namespace game

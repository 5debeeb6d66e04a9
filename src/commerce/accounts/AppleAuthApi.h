#pragma once

#include <memory>
#include <optional>

#include "engine/World.h"

namespace game {

ENUM(AppleCredentialState, Revoked, Authorized, NotFound, Transferred)

struct AppleCredential {
    bool isAppleId = true; // else it is a password that the phone keeps
    std::string userId;
    std::optional<std::string> givenName; // only told the first time
};

// What the game needs of Sign in with Apple. A port to a phone derives its own from it.
class AppleAuthManager {
public:
    virtual ~AppleAuthManager() = default;
    // Its answers come from here, once a frame.
    virtual void Update() = 0;
    // None: it can't be told.
    virtual void GetCredentialState(const std::string& userId,
                                    std::function<void(std::optional<AppleCredentialState>)> answer) = 0;
    // With the full name. None: the player, or Apple, refused.
    virtual void LoginWithAppleId(std::function<void(const std::optional<AppleCredential>&)> answer) = 0;
};

// The player's Apple account. Its number is remembered on the device, and checked at the start of the game.
class AppleAuthApi : public engine::Service {
public:
    using Action = std::function<void()>;

    explicit AppleAuthApi(engine::World& world);
    static AppleAuthApi& Instance() { return engine::World::Current().Get<AppleAuthApi>(); }

    std::unique_ptr<AppleAuthManager> appleAuthManager; // none where there is no Sign in with Apple
    std::string userName;                               // until the game ends; Apple doesn't tell it again

    std::string UserId() const;
    bool IsLoggedIn() const { return !UserId().empty(); }

    // Signs out whom Apple knows no more.
    void Init(Action initComplete);
    void SignIn(Action signInComplete, Action signInError);
    void SignOut() { SetUserId({}); }

private:
    void SetUserId(const std::string& id);

    engine::World& world;
};

} // namespace game

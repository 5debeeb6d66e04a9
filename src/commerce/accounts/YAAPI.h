#pragma once

#include "commerce/accounts/PlatformApi.h"

namespace game {

// The player on the page of Yandex Games. Who isn't signed in there plays as a guest, and may sign in later.
class YAAPI : public PlatformApi {
public:
    bool PlayerLite() const { return playerLite; }
    // One of the two is called when the player has decided.
    void SignIn(Action signInComplete, Action signInError);
    // As before the last time.
    void StayGuest();

    void Awake();

private:
    struct YAProfileInfoData;

    void Init() override;
    void Take(const YAProfileInfoData& player);

    bool playerLite = true;
    PlayerAccount guest;
    Action signInComplete;
    Action signInError;
};

} // namespace game

#pragma once

#include <functional>
#include <string>

#include "engine/World.h"

namespace game {

// Who the player is to the page or the phone that the game runs on.
struct PlayerAccount {
    std::string id; // on the page
    std::string oldId;
    std::string asid;    // signed in with Facebook
    std::string appleId; // signed in with Apple
    std::string name;
    std::string avatarUrl;
    // The campaign that brought the player here.
    std::string adCampaignId;
    std::string adGroupId;
    std::string adId;
};

// Whoever talks to the page or signs the player in tells it here. Without any the player is known by the device.
struct AccountPort : engine::Service {
    static AccountPort& Instance() { return engine::World::Current().Get<AccountPort>(); }

    std::function<PlayerAccount()> current = [] { return PlayerAccount(); };
};

} // namespace game

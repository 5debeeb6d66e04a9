#pragma once

#include "commerce/accounts/PlatformApi.h"

namespace game {

// The player on Facebook's page for games. The page tells two numbers of the player, the game's own (`UserInfoLoaded`)
// and that of all games of one maker (`AsidLoaded`); the game's server needs both.
class FBAPI : public PlatformApi {
public:
    // The system around the page. On "IOS" nothing may be sold.
    const std::string& Platform() const { return platform; }

    void Awake();

private:
    void Init() override;
    void TellWhenAllIsKnown();

    std::string platform;
};

} // namespace game

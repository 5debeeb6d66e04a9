#pragma once

#include "commerce/accounts/PlatformApi.h"

namespace game {

// The player on the page of the social network OK.
class OKAPI : public PlatformApi {
public:
    void Awake();

private:
    void Init() override;
    void FriendsLoaded(const std::vector<std::string>& ids);
};

// What the OK and VK pages add to the address that they start the game with. It holds secrets: none of it is logged or
// stored.
struct OKAPISettings {
    OKAPISettings() = default;
    explicit OKAPISettings(std::string_view applicationUrl);

    std::string apiUrl;
    std::string apiId;
    std::string apiSettings;
    std::string viewerId;
    std::string viewerType;
    std::string sid;
    std::string secret;
    std::string accessToken;
};
using VKAPISettings = OKAPISettings;

} // namespace game

#pragma once

#include "commerce/accounts/PlatformApi.h"

namespace game {

// The player on the page of the social network VK.
class VKAPI : public PlatformApi {
public:
    void Awake();

private:
    void Init() override;
};

} // namespace game

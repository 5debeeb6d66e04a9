#pragma once

#include "commerce/accounts/PlatformApi.h"

namespace game {

// The player on a phone, who may have signed in with Facebook or with Apple, and otherwise is known by the phone.
class PhoneApi : public PlatformApi {
public:
    PlayerAccount Account() const override;

private:
    void Init() override;
    void FacebookReady();
};

} // namespace game

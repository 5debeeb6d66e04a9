#pragma once

#include "commerce/accounts/SignInServices.h"
#include "foundation/base/Singleton.h"
#include "server/startup/StartupLoaders.h"

namespace game {

// Signs in or out from inside the game. Another account is another player, who may be at another place of the map: the
// curtain closes while that is brought in.
class FBLoginLogoutBundlesController : public Singleton<FBLoginLogoutBundlesController> {
public:
    void SignIn(UserSignInMode mode);
    void SignOut(UserSignInMode mode);

    void Awake();

private:
    engine::Routine LoadLocation();

    engine::Ref<LocationBundlesLoader> locationBundlesLoader;
};

} // namespace game

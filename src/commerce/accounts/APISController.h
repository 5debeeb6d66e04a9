#pragma once

#include "commerce/accounts/PlatformApi.h"
#include "foundation/base/Singleton.h"

namespace game {

// Makes what ties the game to the page or phone that it was built for: who plays, how they sign in, who has adverts.
// The folders below ask for it through their ports. It stands in the first scene and lasts as long as the game.
class APISController : public Singleton<APISController> {
public:
    void Init();

    void Awake();

private:
    engine::Ref<PlatformApi> api; // none on a computer
};

} // namespace game

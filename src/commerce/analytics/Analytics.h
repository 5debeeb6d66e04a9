#pragma once

#include "engine/World.h"

namespace game {

// Lets analytics hear of the game: the folders below tell through their ports what happens in them. It stands in the
// first scene.
class Analytics : public engine::Component {
public:
    void Awake();

    template <class V> static void Fields(V& v) {
        v("devToDevFacebookKey", &Analytics::devToDevFacebookKey);
        v("devToDevMobileKey", &Analytics::devToDevMobileKey);
    }

private:
    void RegisterServices();
    void Listen();
    void PlayerCame();

    // Without a key the service isn't started.
    std::string devToDevFacebookKey;
    std::string devToDevMobileKey;
    bool launchReported = false;
};

} // namespace game

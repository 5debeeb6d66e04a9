#pragma once

#include <functional>

#include "engine/World.h"

namespace game {

// Phones play by themselves, so before the far server decides anything about the player it has to be told the whole
// state. Elsewhere there is nothing to tell, and that counts as success.
class UserStateKeeper : public engine::Service {
public:
    using Action = std::function<void()>;

    static UserStateKeeper& Instance() { return engine::World::Current().Get<UserStateKeeper>(); }

    // Exactly one of the two is called, perhaps before this returns. Both must do their work whatever is closed by
    // then, and touch only what lives as long as the game.
    void SendStateIfNeed(Action onSuccess, Action onFailed);

    // Of the next upload. Each has a number of its own, also one that fails.
    static int SaveRequestID();
    // The last one that the server has stored.
    static int LastSavedRequestID();

private:
    void SendUserState(Action onSuccess, Action onFailed);
};

} // namespace game

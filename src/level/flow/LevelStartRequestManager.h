#pragma once

#include "engine/Signal.h"
#include "engine/World.h"

namespace game {

// Starts the level that the player has reached: tells the server, brings the level's file and opens the level scene
// with it. Stands in every scene from which a level can be started.
class LevelStartRequestManager : public engine::Component {
public:
    // Does nothing while a start is under way.
    void LevelStartRequest();
    // The player has been told why, and is still where they were.
    engine::Signal<> failed;

    template <class V> static void Operations(V& v) {
        v("LevelStartRequest", &LevelStartRequestManager::LevelStartRequest);
    }

private:
    void PlayLevel(const std::string& levelId);
    void Enter();
    void Fail(const std::string& reason);

    bool startRequestInProcess = false;
};

} // namespace game

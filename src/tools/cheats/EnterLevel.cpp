/*
 * Prepares a level and, when that succeeds, runs the caller's step, switches off the delay of the
 * board and only then loads the level scene, so both are settled before loading starts.
 */
#include "tools/cheats/EnterLevel.h"

#include "level/LevelHandover.h"
#include "level/flow/LevelEntrance.h"
#include "server/loading/SceneLoaderCanvas.h"

namespace game {

void EnterLevel(int level, std::function<void()> ready, std::function<void(const std::string& reason)> failed) {
    auto enter = [ready = std::move(ready)] {
        ready();
        LevelHandover::Instance().fieldAppearanceDelay = false;
        SceneLoaderCanvas::Instance().LoadSceneAfterItems(SceneName::Level);
    };
    PrepareLevel(std::to_string(level), enter, std::move(failed));
}

} // namespace game

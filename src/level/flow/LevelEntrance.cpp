/*
 * Hooks the loading of levels into LoadingPort. PrepareLevel puts the finished level into
 * LevelHandover, and BringItems takes it from there, so the level must be ready before its
 * pictures are brought.
 */
#include "level/flow/LevelEntrance.h"

#include "board/level/LevelsDataManager.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "items/config/GameItemsLoader.h"
#include "level/LevelHandover.h"
#include "playerdata/apicore/LevelsUtils.h"
#include "server/loading/LoadingPort.h"

namespace game {

static const engine::Register<LevelEntrance> known;

void PrepareLevel(const std::string& levelId, std::function<void()> ready,
                  std::function<void(const std::string& reason)> failed) {
    auto onLoaded = [levelId, ready = std::move(ready)](GameFieldSaveData level) {
        const MovesData& moves = LevelsUtils::MovesData();
        // Moves and difficulty come from the moves table and replace what the level was read with.
        // This has to happen before the level is moved away below.
        level.levelGoals.movesCount = LevelsDataManager::GetMovesAmount(levelId, moves);
        level.levelGoals.hard = LevelsUtils::LevelIsHard(levelId, moves);
        auto& handover = LevelHandover::Instance();
        handover.startFieldSaveData = std::move(level);
        handover.editorPlayMode = false; // from here on it counts
        handover.levelPath.clear();
        // Comes last, because the callee may open the level scene at once and needs the handover
        // complete.
        ready();
    };
    LevelsDataManager::GetLevelData(levelId, onLoaded, std::move(failed));
}

static void BringItems(std::function<void(float)> progress, std::function<void()> done) {
    const auto& level = LevelHandover::Instance().startFieldSaveData;
    // With no level there is nothing to bring, but `done` is still called so that the caller can
    // go on.
    if (!level) return done();
    for (const char* pictures : {"items/", "tiles/"}) engine::Sprites().Prepare(pictures);
    GameItemsLoader::Instance().FillItemsCache(level->GetExistedItems(), std::move(progress), std::move(done));
}

void LevelEntrance::Awake() {
    auto& port = LoadingPort::Instance();
    port.prepareLevel = PrepareLevel;
    port.bringLevelItems = BringItems;
    port.dropLevelItems = [] { GameItemsLoader::Instance().ClearCache(); };
}

} // namespace game

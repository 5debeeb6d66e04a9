#pragma once

#include <functional>

#include "board/level/GameFieldSaveData.h"
#include "playerdata/apicore/files/MovesData.h"

namespace game {

// Finds the levels: where the file of a level lies, and in how many moves it is to be won.
class LevelsDataManager {
public:
    using LevelLoaded = std::function<void(GameFieldSaveData level)>;
    using LevelLoadFailed = std::function<void(const std::string& reason)>;

    // "Levels/Main/Lvl_0007" for the id "7", "Levels/Chest/Chest_3" for "Chest_3".
    static std::string GetLevelPath(const std::string& levelId);
    // From the device, or from the server where its copy is newer. A level that can't be played counts as failed.
    static void GetLevelData(const std::string& levelId, LevelLoaded levelLoaded, LevelLoadFailed levelLoadFailed);
    static int GetMovesAmount(std::string_view levelId, const MovesData& movesData);
};

} // namespace game

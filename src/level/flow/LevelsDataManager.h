#pragma once

#include <functional>

#include "board/level/GameFieldSaveData.h"
#include "playerdata/apicore/files/MovesData.h"

namespace game {

// Brings the file of a level.
struct LevelsDataManager {
    // Where it lies: "7" gives "Levels/Main/Lvl_0007", "Chest_3" gives "Levels/Chest/Chest_3".
    static std::string GetLevelPath(const std::string& levelId);
    // One of the two is called, perhaps before this returns. A file that can't be played counts as failed.
    static void GetLevelData(const std::string& levelId, std::function<void(GameFieldSaveData)> levelLoaded,
                             std::function<void(const std::string& reason)> levelLoadFailed);
    // 50 for a level that the table doesn't list.
    static int GetMovesAmount(const std::string& levelId, const MovesData& movesData);
};

} // namespace game

/*
 * Turns a level's id into a path, has DataStorage load the text and parses it. Failure to load and
 * failure to parse end in the same callback.
 */
#include "level/flow/LevelsDataManager.h"

#include <algorithm>

#include "board/level/LevelFile.h"
#include "engine/fields/DataError.h"
#include "engine/platform/Log.h"
#include "playerdata/DataStorage.h"
#include "playerdata/ServerParameters.h"

namespace game {

std::string LevelsDataManager::GetLevelPath(const std::string& levelId) {
    constexpr size_t Digits = 4;
    if (levelId.find("Chest") != std::string::npos) return "Levels/Chest/" + levelId;
    // "42" gets two zeros and "12345" none. Without the comparison the unsigned subtraction would
    // wrap round to a huge count for long ids.
    size_t missing = levelId.size() < Digits ? Digits - levelId.size() : 0;
    return "Levels/Main/Lvl_" + std::string(missing, '0') + levelId;
}

void LevelsDataManager::GetLevelData(const std::string& levelId, std::function<void(GameFieldSaveData)> levelLoaded,
                                     std::function<void(const std::string& reason)> levelLoadFailed) {
    std::string path = GetLevelPath(levelId);
    // `levelLoadFailed` is copied here, not moved, because LoadXML below needs it too.
    auto onText = [path, levelLoaded = std::move(levelLoaded), levelLoadFailed](const std::string& text) {
        GameFieldSaveData level;
        try {
            level = ReadLevel(text, path);
        } catch (const engine::DataError& error) {
            engine::LogError(error.what());
            return levelLoadFailed(error.what());
        }
        // Stands outside the try block, so that a DataError thrown by the receiver isn't taken for
        // a broken file.
        levelLoaded(std::move(level));
    };
    DataStorage::Instance().LoadXML(path, XMLVersions::Instance().version, onText, levelLoadFailed);
}

int LevelsDataManager::GetMovesAmount(const std::string& levelId, const MovesData& movesData) {
    constexpr int Unlisted = 50;
    // If an id is listed twice, the first entry counts.
    auto found = std::ranges::find(movesData.moves, levelId, &MoveData::levelId);
    return found == movesData.moves.end() ? Unlisted : found->movesCount;
}

} // namespace game

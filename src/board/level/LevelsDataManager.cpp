/*
 * Turns a level id into a path, loads the file through DataStorage and passes the level, or the
 * reason for a failure, to one of two callbacks. The id is checked before a path is made of it,
 * and a text that ReadLevel refuses ends in the failure callback too.
 */
#include "board/level/LevelsDataManager.h"

#include <algorithm>

#include "board/level/LevelFile.h"
#include "engine/fields/DataError.h"
#include "playerdata/DataStorage.h"
#include "playerdata/ServerParameters.h"

namespace game {

std::string LevelsDataManager::GetLevelPath(const std::string& levelId) {
    constexpr size_t Digits = 4;
    if (levelId.find("Chest") != std::string::npos) return "Levels/Chest/" + levelId;
    // Sizes are unsigned, so the difference is taken only for ids shorter than four: "42" gets two
    // zeros, "12345" none.
    std::string zeros(levelId.size() < Digits ? Digits - levelId.size() : 0, '0');
    return "Levels/Main/Lvl_" + zeros + levelId;
}

// Ids of chest levels come from a server; a path must not come with them.
static bool IsLevelId(const std::string& levelId) {
    // The letter is taken as unsigned char because std::isalnum is undefined for negative values.
    return !levelId.empty() && std::ranges::all_of(levelId, [](unsigned char letter) {
        return std::isalnum(letter) || letter == '_' || letter == '-';
    });
}

void LevelsDataManager::GetLevelData(const std::string& levelId, LevelLoaded levelLoaded,
                                     LevelLoadFailed levelLoadFailed) {
    if (!IsLevelId(levelId)) return levelLoadFailed("There is no level \"" + levelId + "\"");
    std::string path = GetLevelPath(levelId);
    // `levelLoadFailed` is copied, not moved, since LoadXML below gets it as well.
    auto onText = [path, levelLoaded = std::move(levelLoaded), levelLoadFailed](const std::string& text) {
        GameFieldSaveData level;
        try {
            level = ReadLevel(text, path);
        } catch (const engine::DataError& error) {
            return levelLoadFailed(error.what());
        }
        // Stands outside the try, so an error thrown by the callback isn't reported as a failed
        // load.
        levelLoaded(std::move(level));
    };
    DataStorage::Instance().LoadXML(path, XMLVersions::Instance().version, onText, levelLoadFailed);
}

int LevelsDataManager::GetMovesAmount(std::string_view levelId, const MovesData& movesData) {
    constexpr int Usual = 50;
    auto found = std::ranges::find(movesData.moves, levelId, &MoveData::levelId);
    return found == movesData.moves.end() ? Usual : found->movesCount;
}

} // namespace game

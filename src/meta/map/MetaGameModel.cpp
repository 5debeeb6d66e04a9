/*
 * Compares the player's present with what was seen last and puts the difference into flags for the
 * map. It also finds the land of a level, by which LocationChanges tells whether the visit crosses
 * a border.
 */
#include "meta/map/MetaGameModel.h"

#include <algorithm>

#include "foundation/registries/Registries.h"
#include "playerdata/apicore/MetaDataUtils.h"

namespace game {

MetaGameModel MakeMetaGameModel(const UserData& player, bool afterDowngrade) {
    const UserMetaGameData& seen = *player.userMetaGameData;
    // Taken around the level seen last, not the present one, since the map first stands as it was.
    // If the target here is 4 and the present level's is 7, onChainUp is set.
    auto around = MetaDataUtils::GetCheckPoints(seen.lastSeenPoint);
    return {
        .currentLevel = player.gameLevel,
        .lastSeenPoint = seen.lastSeenPoint,
        .previousCheckPoint = around.previous,
        .currentCheckPoint = around.current,
        .targetCheckPoint = around.target,
        .nextCheckPoint = around.next,
        .liveLost = seen.lives < seen.lastSeenLives,
        .allLivesLost = player.gameLevel < seen.lastSeenPoint || afterDowngrade,
        .onLevelUp = seen.lastSeenPoint < player.gameLevel,
        .onChainUp = MetaDataUtils::GetTargetCheckPoint(player.gameLevel) != around.target,
        .onGround = player.gameLevel == 1,
    };
}

// Level 0, which callers get by stepping back from level 1, counts as level 1.
int LocationOf(int level) {
    return MetaBackgroundsResources::Instance().GetBackGroundDataByLevel(std::max(level, 1)).backgroundViewNumber;
}

// With metaLevel 3 and a game level in land 2 the result is 3.
int LocationOf(const UserData& player) { return std::max(player.metaLevel, LocationOf(player.gameLevel)); }

bool LocationChanges(const MetaGameModel& model) {
    return model.onChainUp && LocationOf(model.currentLevel - 1) != LocationOf(model.currentLevel);
}

} // namespace game

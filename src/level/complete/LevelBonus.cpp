/*
 * Builds the request that reports the final blast, and stores it as owed before handing it back to
 * be sent. A win calls it twice: LevelCompleteController with a forecast before the blast,
 * LevelCompleteScreen with the real result after it. The event counter and the doubling flag are
 * read at the moment of the call, so both must be up to date.
 */
#include "level/complete/LevelBonus.h"

#include "foundation/BuildConfiguration.h"
#include "level/events/EventsController.h"
#include "level/race/LevelRace.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/OwedRequest.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

Request OweLevelBonus(int coins, int score) {
    const UserData& player = UserDataManager::UserData();
    Request request(APIPaths::LEVEL_BONUS,
                    {{"level_bonus", coins},
                     {"event_entities", EventsController::Instance()->eventsEntitiesCounter.ToJson()},
                     {"eventX2", PendingRewards::Instance().x2WasActive},
                     {"player_score", score},
                     {"enemy_score", LevelRace::Opponent().opponentTargetScore},
                     {"buy_extra", UserDataManager::Instance().gameCounters.buyExtra > 0}});
    if (BuildConfiguration::Instance().buildMode == BuildMode::DEVELOPER) request.Put("cheat_win", true);
    // Key and fields have to be complete before Keep, so that the stored request matches the one
    // returned.
    request.key = "LevelBonus" + std::to_string(player.id) + "-" + std::to_string(TimeUtil::TimeNow(player));
    OwedRequest::Keep(request);
    return request;
}

} // namespace game

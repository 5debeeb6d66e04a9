#pragma once

#include "playerdata/apicore/api/EventRewardsData.h"
#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/apicore/files/SeasonPassData.h"

namespace game {

// The season pass: a month in which won levels bring magic sticks, and sticks reach one step after another. Each step
// has a free reward and one for buyers of the pass. Sticks beyond the last step turn into coins in the pass's safe.
class SeasonPassUtil {
public:
    static const game::SeasonPassData& SeasonPassData();
    // Null outside the track.
    static const SeasonPassRewards* GetReward(const game::SeasonPassData& data, int index);

    // --- The season

    // Starts a pass when one is due. Rewards of the last season that were never taken are given out first.
    static void UpdateSeasonPass(UserData& player);
    // Until the first of next month, 12:00 UTC, or for so many milliseconds. The safe stays as it is.
    static void StartSeasonPass(UserData& player);
    static void StartSeasonPass(UserData& player, double duration);
    static void SeasonPassPurchased(UserData& player);

    // --- Sticks. None are counted before the player has seen the tutorial.

    static void AddMagicSticksOnLevelComplete(UserData& player, std::vector<EventEntitiesData>& entities, bool x2);
    static void MagicSticksToGold(const game::SeasonPassData& data, UserData& player);
    // The sticks at which a step begins.
    static int GetSeasonPassProgressBegin(int index, const game::SeasonPassData& data);
    // How many steps are reached, which is also the index of the one under way.
    static int GetNextRewardIndex(const game::SeasonPassData& data, int magicSticks);
    // The sticks at the end of the last step that was taken; of the whole track once the safe holds coins.
    static int GetLastTakenRewardValue(const game::SeasonPassData& data, const UserData& player);

    // --- Rewards

    static bool TakeRewardAvailable(const game::SeasonPassData& data, const UserSeasonPass& pass);
    // Whoever lets a request through to this first checks that the step is reached (`GetNextRewardIndex`).
    static APITakeSeasonPassRewardMessage SeasonPassTakeReward(UserData& player, int index, bool freeReward);
    // Empties a full safe of a bought pass.
    static APITakeSeasonPassRewardMessage SeasonPassTakeSafe(UserData& player);
    // Everything that was left when the season ended, one entry for each kind of reward, gold first.
    static APITakeSeasonPassRewardMessage SeasonPassTakeAllRewards(const game::SeasonPassData& data, UserData& player);
};

} // namespace game

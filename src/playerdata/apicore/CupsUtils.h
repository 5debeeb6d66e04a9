#pragma once

#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/apicore/files/CupsData.h"

namespace game {

// The cups track: rewards at certain counts of cups won. Its `CupData` lists are the extended ones, in which the
// looping steps have been appended to the usual ones.
class CupsUtils {
public:
    // Appends the looping steps a hundred times over, each some cups after the one before. To be done once for a file.
    static void ModifyCupDates(CupsData& cups);

    // The first step not reached yet; the first of all when every one is reached.
    static const CupData* GetTargetCupData(const std::vector<CupData>& steps, int cups);
    static int GetCurrentCupIndex(const std::vector<CupData>& steps, int cups);
    // The cups of the last reached step, 0 before the first.
    static int GetUsedCupsCount(const std::vector<CupData>& steps, int cups);

    // The first step that is reached and not taken.
    static std::optional<int> GetFirstReadyIndex(const UserCupsData& player, const std::vector<CupData>& steps);
    static bool RewardReadyForTake(const UserCupsData& player, const CupsData& cups);
    // Whoever lets a request through to this first checks that the step is reached.
    static APITakeCupsRewardMessage TakeReward(const std::vector<CupData>& steps, UserData& player, int index);
};

} // namespace game

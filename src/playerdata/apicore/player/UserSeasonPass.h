#pragma once

#include <cstdint>

#include "engine/fields/Values.h"

namespace game {

ENUM(SeasonPassState, Available, Active, Complete)

// The player's way through this month's season pass.
struct UserSeasonPass {
    int id = 0;
    bool firstPurchased = false; // a paid pass was bought at least once, in any season
    bool tutorialWatched = false;
    bool purchased = false;
    int magicSticks = 0;
    int lastShowedMagicSticks = 0;
    int coins = 0;                // in the safe, filled by sticks beyond the last step
    std::string takenFreeRewards; // JSON lists of step indexes
    std::string takenPaidRewards;
    SeasonPassState state = SeasonPassState::Available;
    int64_t endTime = 0;
    int userDataId = 0;

    std::vector<int> GetTakenFreeRewardsList() const;
    std::vector<int> GetTakenPaidRewardsList() const;
    void SetTakenFreeRewardsList(const std::vector<int>& list);
    void SetTakenPaidRewardsList(const std::vector<int>& list);

    UserSeasonPass Copy() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserSeasonPass::id);
        v("FirstPurchased", &UserSeasonPass::firstPurchased);
        v("TutorialWatched", &UserSeasonPass::tutorialWatched);
        v("Purchased", &UserSeasonPass::purchased);
        v("MagicSticks", &UserSeasonPass::magicSticks);
        v("LastShowedMagicSticks", &UserSeasonPass::lastShowedMagicSticks);
        v("Coins", &UserSeasonPass::coins);
        v("TakenFreeRewards", &UserSeasonPass::takenFreeRewards);
        v("TakenPaidRewards", &UserSeasonPass::takenPaidRewards);
        v("State", &UserSeasonPass::state);
        v("EndTime", &UserSeasonPass::endTime);
        v("UserDataId", &UserSeasonPass::userDataId);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserSeasonPass)

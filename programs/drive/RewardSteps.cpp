/*
 * Shows rewards on demand, either in a chest or flying to their counters. Both steps take the
 * first so many entries of one fixed list, so the same count gives the same rewards each time.
 */
#include "Driver.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "meta/rewards/RewardScreen.h"

// Rewards to look at: one of each kind that players often get.
namespace drive {

using namespace game;
using enum RewardType;

// The order of the list matters, as a count takes from its front: 3 gives 400 gold, one vertical
// and one horizontal line booster.
static std::vector<RewardData> Samples(const std::string& count) {
    static const std::vector<RewardData> all = {
        {Gold, 400},        {BoosterVerticalLine, 1}, {BoosterHorizontalLine, 1}, {BoosterHand, 1},
        {BoosterHammer, 1}, {StartBonuses1, 2},       {StartBonuses2, 2},         {StartBonuses3Endless, 60},
    };
    auto wanted = static_cast<size_t>(Number(count));
    // More than the list holds would run past its end, so it fails here and says how many there
    // are.
    if (wanted > all.size()) throw Failure("there are " + std::to_string(all.size()) + " of them");
    return {all.begin(), all.begin() + static_cast<long>(wanted)};
}

static const Command chest("chest", "ID COUNT: a chest with so many rewards flies in", 2,
                           [](Driver& driver, const Driver::Words& words) {
                               RewardScreen::ShowChestReward(Samples(words[1]), words[0], {3, 2});
                               driver.Wait(1.1f);
                           });

static const Command rewards("rewards", "COUNT: so many rewards fly to their counters", 1,
                             [](Driver&, const Driver::Words& words) {
                                 // The rewards are handed over as pending ones before the
                                 // animation is asked for; ShowReward itself isn't told which they
                                 // are.
                                 for (const RewardData& reward : Samples(words[0]))
                                     PendingRewards::Instance().AddReward(reward);
                                 RewardItemsAnimationController::Instance().ShowReward(0);
                             });

} // namespace drive

/*
 * Works out from the track's data and the player's record where the player stands and what a tap
 * on a gift leads to. Nothing is remembered between calls; NoteGiftTaken alone changes the record
 * it is given. A player without a season pass is served by a shared empty record, so callers need
 * no null check.
 */
#include "events/seasonpass/SeasonPassTrack.h"

#include <algorithm>

#include "playerdata/apicore/SeasonPassUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/api/GameConstants.h"

namespace game {

SeasonPassStretch StretchAt(const SeasonPassData& track, int magicSticks) {
    SeasonPassStretch stretch;
    stretch.step = SeasonPassUtil::GetNextRewardIndex(track, magicSticks);
    // The amount counts from the start of this stretch, as the target does: if it begins at 20 and
    // costs 15, then 27 wands give 7 of 15.
    stretch.amount = magicSticks - SeasonPassUtil::GetSeasonPassProgressBegin(stretch.step, track);
    const SeasonPassRewards* next = SeasonPassUtil::GetReward(track, stretch.step);
    stretch.fillsSafe = !next;
    stretch.target = next ? next->magicSticksCount : GameConstants::seasonPassCoinsToGoldPack;
    return stretch;
}

bool IsGiftTaken(const UserSeasonPass& pass, int step, bool golden) {
    const auto taken = golden ? pass.GetTakenPaidRewardsList() : pass.GetTakenFreeRewardsList();
    return std::ranges::find(taken, step) != taken.end();
}

void NoteGiftTaken(UserSeasonPass& pass, int step, bool golden) {
    if (IsGiftTaken(pass, step, golden)) return;
    // This list is a copy, so it has to be written back through the setter.
    auto taken = golden ? pass.GetTakenPaidRewardsList() : pass.GetTakenFreeRewardsList();
    taken.push_back(step);
    golden ? pass.SetTakenPaidRewardsList(taken) : pass.SetTakenFreeRewardsList(taken);
}

GiftAnswer AnswerToTap(const SeasonPassData& track, const UserSeasonPass& pass, int step, bool golden) {
    // The next step itself is not reached yet: if it is 3, steps 0 to 2 are.
    const bool reached = step < SeasonPassUtil::GetNextRewardIndex(track, pass.magicSticks);
    if (golden && !pass.purchased) {
        if (step == 0) return GiftAnswer::OfferPass;
        return reached ? GiftAnswer::Activate : GiftAnswer::CollectAndBuy;
    }
    if (IsGiftTaken(pass, step, golden)) return GiftAnswer::AlreadyTaken;
    return reached ? GiftAnswer::Take : GiftAnswer::Collect;
}

RewardData GoldenTotal(const SeasonPassData& track, RewardType type) {
    RewardData total{type};
    for (const SeasonPassRewards& step : track.rewards)
        for (const SeasonPassReward& gift : step.paidRewards)
            if (gift.reward == type) total.rewardAmount += gift.rewardAmount;
    return total;
}

const UserSeasonPass& SeasonPassOf(const UserData& player) {
    static const UserSeasonPass none;
    return player.userSeasonPass ? *player.userSeasonPass : none;
}

// At endTime itself the pass is already over.
bool IsSeasonPassRunning(const UserData& player) { return TimeUtil::TimeNow(player) < SeasonPassOf(player).endTime; }

} // namespace game

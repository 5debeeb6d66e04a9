/*
 * Handles the requests about the season pass. Simple marks go through Note, which changes the pass
 * and saves if there is one; the rewards are worked out by SeasonPassUtil, and the player is saved
 * afterwards.
 */
#include "playerdata/apicore/SeasonPassUtil.h"
#include "server/local/methods/Methods.h"

namespace game::methods {

// What the player has seen or done on the season pass. Nobody reads the answer, which is empty.
template <class Change> static APIReply Note(RequestCall& call, const Change& change) {
    // Without a pass nothing is changed or saved, and the caller gets the same answer.
    if (auto& pass = call.player.userSeasonPass) {
        change(*pass);
        call.Save();
    }
    return {};
}

APIReply SeasonPassActivate(RequestCall& call) {
    return Note(call, [](UserSeasonPass& pass) {
        // Only an available pass starts, so a repeated request can't bring a completed one back to
        // life.
        if (pass.state == SeasonPassState::Available) pass.state = SeasonPassState::Active;
    });
}

APIReply SeasonPassComplete(RequestCall& call) {
    return Note(call, [](UserSeasonPass& pass) { pass.state = SeasonPassState::Complete; });
}

APIReply SeasonPassTutorialWatched(RequestCall& call) {
    return Note(call, [](UserSeasonPass& pass) { pass.tutorialWatched = true; });
}

APIReply UpdateLastShowedSeasonPass(RequestCall& call) {
    // Remembers the current number of sticks as the one last shown.
    return Note(call, [](UserSeasonPass& pass) { pass.lastShowedMagicSticks = pass.magicSticks; });
}

APITakeSeasonPassRewardMessage SeasonPassTakeReward(RequestCall& call) {
    const auto& pass = call.player.userSeasonPass;
    int index = call.request.Int("rewardIndex");
    // The next index is the first one the sticks don't reach yet. If it is 4, index 3 may be taken
    // and 4 is refused.
    if (pass && index >= SeasonPassUtil::GetNextRewardIndex(SeasonPassUtil::SeasonPassData(), pass->magicSticks))
        return Answer<APITakeSeasonPassRewardMessage>(APIMessageCodes::USER_EVENT_REWARD_IS_EMPTY);
    auto reply = SeasonPassUtil::SeasonPassTakeReward(call.player, index, call.request.Bool("freeReward"));
    call.Save();
    return reply;
}

APITakeSeasonPassRewardMessage SeasonPassTakeAllRewards(RequestCall& call) {
    auto reply = SeasonPassUtil::SeasonPassTakeAllRewards(SeasonPassUtil::SeasonPassData(), call.player);
    call.Save();
    return reply;
}

APITakeSeasonPassRewardMessage SeasonPassTakeSafe(RequestCall& call) {
    auto reply = SeasonPassUtil::SeasonPassTakeSafe(call.player);
    call.Save();
    return reply;
}

} // namespace game::methods

/*
 * Changes single values of the player's record at a developer's request, without the usual price
 * or condition. Each method reads its numbers from the request and changes the record; those that
 * change something save it and answer with the part that changed, most of them through Changed.
 * Whether the caller may ask for this isn't checked in these methods.
 */
#include "playerdata/apicore/SeasonPassUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "server/local/methods/Methods.h"

namespace game::methods {

// Saves first, then answers with the part as it is now. The part is taken by reference, so a
// caller has to finish its changes before the call.
template <class Part> static APIMessage Changed(RequestCall& call, const Part& part) {
    call.Save();
    return AnswerWith(part);
}

APIMessage CheatAddMoney(RequestCall& call) {
    GiveGold(call.player, call.request.Int("moneyAmount"));
    return Changed(call, call.player.wallet);
}

APIMessage CheatSetMoney(RequestCall& call) {
    // Overwrites the amount, where CheatAddMoney adds to it.
    call.player.wallet->moneyAmount = call.request.Int("money");
    return Changed(call, call.player.wallet);
}

APIMessage CheatAddCups(RequestCall& call) {
    call.player.userCupsData->cupsCount += call.request.Int("amount");
    return Changed(call, call.player.userCupsData);
}

APIMessage CheatAddSpins(RequestCall& call) {
    UserDataUtil::GiveReward(call.player, {RewardType::SpinPoint, call.request.Int("spinsAmount")});
    return Changed(call, call.player.fortuneWheel);
}

APIMessage CheatSetWinStack(RequestCall& call) {
    call.player.boosters->winStack = call.request.Int("winStack");
    return Changed(call, call.player.boosters);
}

APIMessage CheatSetUserGameLevel(RequestCall& call) {
    // The number is stored as it comes, without a check against the count of levels.
    call.player.gameLevel = call.request.Int("levelNumber");
    call.Save();
    return Answer<APIMessage>();
}

APIMessage CheatEndlessMultiplierX2(RequestCall& call) {
    UserDataUtil::AddEndlessMultiplierX2(call.player, call.request.Int("minutes"));
    return Changed(call, call.player.boosters);
}

APIMessage CheatRemoveEndlessMultiplierX2(RequestCall& call) {
    call.player.boosters->endlessMultiplierX2 = 0;
    return Changed(call, call.player.boosters);
}

APIMessage CheatEndlessStartBooster(RequestCall& call) {
    UserDataUtil::AddEndlessStartBooster(call.player, call.request.Int("boosterIndex"), call.request.Int("minutes"));
    return Changed(call, call.player.boosters);
}

APIMessage CheatRemoveEndlessStartBooster(RequestCall& call) {
    // EndlessTimeEnd gives null for an index it has no time for; then nothing changes, but the
    // record is still saved and sent.
    if (int64_t* end = call.player.boosters->EndlessTimeEnd(call.request.Int("boosterIndex"))) *end = 0;
    return Changed(call, call.player.boosters);
}

APIMessage CheatGetServerTime(RequestCall& call) { return AnswerWith(std::to_string(TimeUtil::TimeNow(call.player))); }

// --- Season pass

APIMessage CheatStartSeasonPass(RequestCall& call) {
    // A duration of 0 selects the overload with its own default length.
    if (double duration = call.request.Double("duration"); duration != 0)
        SeasonPassUtil::StartSeasonPass(call.player, duration);
    else
        SeasonPassUtil::StartSeasonPass(call.player);
    return Changed(call, call.player.userSeasonPass);
}

APIMessage CheatSeasonPassSetTime(RequestCall& call) {
    // The request gives seconds and the record holds milliseconds: 90 ends the pass 90,000 ms from
    // now. Without a pass nothing is changed.
    if (auto& pass = call.player.userSeasonPass)
        pass->endTime = TimeUtil::TimeNow(call.player) + static_cast<int64_t>(call.request.Double("duration") * 1000);
    return Changed(call, call.player.userSeasonPass);
}

APIMessage CheatSeasonPassTogglePass(RequestCall& call) {
    // The assignments run from right to left, so both fields end with the same new value: if
    // purchased was false, both become true.
    if (auto& pass = call.player.userSeasonPass) pass->firstPurchased = pass->purchased = !pass->purchased;
    return Changed(call, call.player.userSeasonPass);
}

// With "skipProgress" the bar doesn't run through the new sticks when the pass is next shown.
APIMessage CheatAddSeasonSticks(RequestCall& call) {
    if (auto& pass = call.player.userSeasonPass) {
        pass->magicSticks += call.request.Int("amount");
        // Has to run after the sticks are added, as it works on the new total.
        SeasonPassUtil::MagicSticksToGold(SeasonPassUtil::SeasonPassData(), call.player);
        // Comes after the conversion, so that the shown count equals what is left in the record
        // and not the sum before it.
        if (call.request.Bool("skipProgress")) pass->lastShowedMagicSticks = pass->magicSticks;
    }
    return Changed(call, call.player.userSeasonPass);
}

} // namespace game::methods

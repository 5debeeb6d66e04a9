/*
 * Maps request names to the functions that answer them in process, and to the flags that tell how
 * phones route them. Execute looks a name up in one constant table, runs the function on the
 * caller's RequestCall and hands back its reply as JSON text. It doesn't look at the flags: they
 * are data for whoever decides where a request goes, so a request marked for the far server is
 * still answered here once it is passed to Execute and its row has a function. The table isn't
 * changed after it is built, which lets the lookup hand out pointers into it.
 */
#include "server/local/RequestMethods.h"

#include "engine/platform/Log.h"
#include "playerdata/apicore/FindRecord.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "server/local/methods/Methods.h"

namespace game {

namespace {

// Makes a plain function out of a typed method, so that methods with different reply types fit the
// one function pointer in RequestMethod. The method is a template argument because a lambda that
// captured it couldn't turn into such a pointer.
template <auto method> std::string Run(RequestCall& call) { return engine::WriteJson(method(call)); }

// A row with this flag can still name a function, because the flags speak of phones only.
constexpr RequestFlags OnlyFar{.internetConnectionNeed = true};
// The far server is asked first while there is a network, and its error reply leads back to the
// function in the row, so such a row needs one.
constexpr RequestFlags FarIfPossible{.internetConnectionPrefer = true, .useLocalRequestIfResponseError = true};
// Unlike the leaderboard flags below, these name no local fallback: after a failure or five
// seconds the request is given up, and the waiting ones aren't held up by it.
constexpr RequestFlags FarBesideTheQueue{
    .internetConnectionNeed = true, .resendNoNeed = true, .skipRequestQueueCheck = true, .webRequestTimeLimit = 5};
// Without a far server there is no leaderboard to show, and nobody has to be told.
constexpr RequestFlags FarOrNoLeaderboard{.internetConnectionNeed = true,
                                          .useLocalRequestIfResponseError = true,
                                          .resendNoNeed = true,
                                          .skipRequestQueueCheck = true,
                                          .webRequestTimeLimit = 5};

using namespace methods;
using P = APIPaths;

// A row without flags gets the default RequestFlags, so phones answer it on the device. One
// function may serve several names, as CheatAddEventAmount does. A new method needs a row here, or
// Execute refuses its name.
const std::vector<RequestMethod> allMethods = {
    {P::BUY_BOOSTER, Run<BuyBooster>},
    {P::BUY_CONTINUE_MOVES, Run<BuyContinueMoves>},
    {P::BUY_LIVES, Run<BuyLives>, OnlyFar},
    {P::BUY_OFFER_SLOT, Run<BuyOfferSlot>},
    {P::BUY_START_BONUS, Run<BuyStartBonus>},
    {P::CUPS_TAKE_REWARD, Run<CupsTakeReward>},
    {P::CHEAT_ADD_CUPS, Run<CheatAddCups>},
    {P::CHEAT_ADD_EVENT_AMOUNT, Run<CheatAddEventAmount>},
    {P::CHEAT_ADD_EVENT_POINTS, Run<CheatAddEventAmount>},
    {P::CHEAT_ADD_MONEY, Run<CheatAddMoney>},
    {P::CHEAT_ADD_SEASON_STICKS, Run<CheatAddSeasonSticks>},
    {P::CHEAT_ADD_SPINS, Run<CheatAddSpins>},
    {P::CHEAT_ENDLESS_MUTLIPLIER_X2, Run<CheatEndlessMultiplierX2>},
    {P::CHEAT_ENDLESS_START_BOOSTER, Run<CheatEndlessStartBooster>},
    {P::CHEAT_EVENTS_UPDATE, Run<CheatEventsUpdate>},
    {P::CHEAT_GET_SERVER_TIME, Run<CheatGetServerTime>},
    {P::CHEAT_REMOVE_ENDLESS_MUTLIPLIER_X2, Run<CheatRemoveEndlessMultiplierX2>},
    {P::CHEAT_REMOVE_ENDLESS_START_BOOSTER, Run<CheatRemoveEndlessStartBooster>},
    {P::CHEAT_RESET_EVENTS, Run<CheatResetEvents>},
    {P::CHEAT_RESET_MONEY_EVENTS, Run<CheatResetMoneyEvents>},
    {P::CHEAT_SEASON_PASS_SET_TIME, Run<CheatSeasonPassSetTime>},
    {P::CHEAT_SEASON_PASS_TOGGLE_PASS, Run<CheatSeasonPassTogglePass>},
    {P::CHEAT_SET_EVENT_DURATION, Run<CheatSetEventDuration>},
    {P::CHEAT_SET_EVENT_PLACE, Run<CheatSetEventPlace>},
    {P::CHEAT_SET_MONEY, Run<CheatSetMoney>},
    {P::CHEAT_SET_MONEY_EVENT_DURATION, Run<CheatSetMoneyEventDuration>},
    {P::CHEAT_SET_MONEY_EVENT_REWARD_INDEX, Run<CheatSetMoneyEventRewardIndex>},
    {P::CHEAT_SET_USER_GAME_LEVEL, Run<CheatSetUserGameLevel>},
    {P::CHEAT_SET_WINSTACK, Run<CheatSetWinStack>},
    {P::CHEAT_START_EVENT, Run<CheatStartEvent>},
    {P::CHEAT_START_MONEY_EVENT, Run<CheatStartMoneyEvent>},
    {P::CHEAT_START_SEASON_PASS, Run<CheatStartSeasonPass>},
    {P::DELETE_PLAYER_ACCOUNT, Run<DeletePlayerAccount>, OnlyFar},
    {P::EVENT_ACTIVATION, Run<EventActivation>, FarIfPossible},
    {P::EVENTS_UPDATE, Run<EventsUpdate>, FarIfPossible},
    {P::EVENT_TAKE_REWARD, Run<EventTakeReward>, OnlyFar},
    {P::GET_EVENT_LEADERBOARD, Run<GetEventLeaderBoard>, FarOrNoLeaderboard},
    {P::LEVEL_BONUS, Run<LevelBonus>},
    {P::LEVEL_DOWNGRADE, Run<LevelDowngrade>},
    {P::LEVEL_COMPLETE, Run<LevelComplete>},
    {P::LEVEL_COMPLETE_REWARDED_VIDEO, Run<LevelCompleteRewardedVideo>},
    {P::LEVEL_START, Run<LevelStart>},
    {P::LOAD_XML, Run<LoadXML>, OnlyFar},
    {P::LOAD_COMPETITION_DATA, Run<LoadCompetitionData>},
    {P::LOAD_COMPETITION_USER, Run<LoadCompetitionUser>, FarIfPossible},
    {P::LOAD_SERVER_PARAMETERS, Run<LoadServerParameters>, FarIfPossible},
    {P::LOAD_LAUNCH_CONFIGURATION,
     Run<LoadLaunchConfiguration>,
     {.internetConnectionNeed = true, .resendNoNeed = true}},
    {P::LOGIN, Run<Login>},
    {P::META_SEEN, Run<MetaSeen>},
    {P::MONEY_EVENT_SCREEN_SHOWED, Run<MoneyEventScreenShowed>},
    {P::MONEY_EVENT_TAKE_REWARD, Run<MoneyEventTakeReward>},
    {P::PAY, Run<Pay>, OnlyFar},
    {P::REWARDED_VIDEO, Run<RewardedVideo>},
    {P::REWARDED_VIDEO_BOOSTER, Run<RewardedVideoBooster>},
    {P::ROLL_FORTUNE_WHEEL, Run<RollFortuneWheel>},
    {P::SEASON_PASS_ACTIVATE, Run<SeasonPassActivate>},
    {P::SEASON_PASS_COMPLETE, Run<SeasonPassComplete>},
    {P::SEASON_PASS_TAKE_ALL_REWARDS, Run<SeasonPassTakeAllRewards>},
    {P::SEASON_PASS_TAKE_REWARD, Run<SeasonPassTakeReward>},
    {P::SEASON_PASS_TAKE_SAFE, Run<SeasonPassTakeSafe>},
    {P::SEASON_PASS_TUTORIAL_WATCHED, Run<SeasonPassTutorialWatched>},
    {P::START_OFFER, Run<StartOffer>},
    {P::SEND_USER_STATE, Run<SendUserState>, FarBesideTheQueue},
    {P::TAKE_DAILY_BONUS, Run<TakeDailyBonus>},
    {P::UPDATE_DAILY_REWARD_TIMER, Run<UpdateDailyRewardTimer>},
    {P::UPDATE_LAST_SHOWED_SEASON_PASS, Run<UpdateLastShowedSeasonPass>},
    {P::UPDATE_OFFERS, Run<UpdateOffers>},
    {P::UPDATE_USER_SETTINGS, Run<UpdateUserSettings>},
    {P::USE_BOOSTER, Run<UseBooster>},
    {P::USE_OFFER_LAST_CHANCE, Run<UseOfferLastChance>},

    // Only the far server knows this one.
    {P::AMAZON_ANDROID_PAY, nullptr, OnlyFar},
};

} // namespace

const std::vector<RequestMethod>& RequestMethods() { return allMethods; }

// The pointer leads into the table itself, so the caller doesn't own it and may keep it while the
// program runs.
const RequestMethod* FindRequestMethod(std::string_view name) {
    return FindRecord(allMethods, name, &RequestMethod::name);
}

// Keeps a std::exception from a method away from the caller, who gets a refusal as JSON instead.
std::string Execute(RequestCall& call) {
    const RequestMethod* method = FindRequestMethod(call.request.name);
    try {
        // Both checks are needed: an unknown name has no row, while AMAZON_ANDROID_PAY has a row
        // whose function is null.
        if (method && method->execute) return method->execute(call);
        engine::LogError("No server here answers ", call.request.name);
    } catch (const std::exception& error) {
        engine::LogError(call.request.name, ": ", error.what());
    }
    // Reached after a missing function and after an exception alike. Nothing is saved here, so
    // what a method changed before it threw counts only if it had already called Save.
    return engine::WriteJson(Answer(APIMessageCodes::BAD_REQUEST));
}

} // namespace game

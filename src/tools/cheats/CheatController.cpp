/*
 * Sends developers' requests to the server and puts the part of the player's record that comes
 * back in place of the old one. A method here names the request, the member of UserData that the
 * answer replaces and what a failure does; Change asks, reads, stores and then runs an optional
 * last step. SetUserGameLevel goes its own way: it writes the level itself and then asks for the
 * events. Nothing on the device changes before the answer is there, and the steps that touch the
 * map look it up at that moment, since there may be none.
 */
#include "tools/cheats/CheatController.h"

#include "engine/platform/Log.h"
#include "meta/flow/MetaController.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

using P = APIPaths;

// The default last step, so that Change can call then() without asking whether one was given.
static void Nothing() {}

// Windows of events and offers that have something new to say open on the map.
static void ShowEventsOffers() {
    if (auto* map = MetaController::Instance()) map->ShowEventsOffers();
}

// Asks for a change of one part of the record.
template <class Part>
static void Change(std::optional<Part> UserData::*part, const Request& request, Failed failed,
                   std::function<void()> then = Nothing) {
    // The lambda holds its own copy of the request's name and of the last step, so it doesn't
    // depend on the request, which at the call sites is a temporary or a local.
    auto take = [part, then = std::move(then), name = request.name](const APIMessage& reply) {
        auto& manager = UserDataManager::Instance();
        try {
            // If reading throws, nothing is assigned: the old part stays, the error is logged and
            // the last step is skipped. That happens with IgnoreFailure too, because the failure
            // handler goes to Ask and is not called from here.
            manager.userData.*part = reply.ReadContent<Part>();
        } catch (const engine::DataError& error) {
            return engine::LogError("The answer to ", name, " can't be read: ", error.what());
        }
        // Has to come before then(), so that a last step which shows events doesn't meet what was
        // cached for the ones just replaced.
        if constexpr (std::is_same_v<Part, UserEvents>) manager.UserEventResetCache();
        then();
    };
    Ask<APIMessage>(request, take, std::move(failed));
}

// --- what the player has

void CheatController::AddMoney(int amount) {
    Change(&UserData::wallet, {P::CHEAT_ADD_MONEY, {{"moneyAmount", amount}}}, IgnoreFailure);
}
void CheatController::SetMoney(int money) {
    Change(&UserData::wallet, {P::CHEAT_SET_MONEY, {{"money", money}}}, IgnoreFailure);
}
void CheatController::AddCups(int amount) {
    Change(&UserData::userCupsData, {P::CHEAT_ADD_CUPS, {{"amount", amount}}}, IgnoreFailure);
}
void CheatController::SetStars(int stars) {
    Change(&UserData::wallet, {P::CHEAT_SET_STARS, {{"stars", stars}}}, IgnoreFailure);
}
void CheatController::AddSpins(int amount) {
    Change(&UserData::fortuneWheel, {P::CHEAT_ADD_SPINS, {{"spinsAmount", amount}}}, IgnoreFailure);
}
void CheatController::SetWinStack(int winStack) {
    // The range is kept here, before sending: 7 goes out as 3 and -1 as 0.
    Change(&UserData::boosters, {P::CHEAT_SET_WINSTACK, {{"winStack", std::clamp(winStack, 0, 3)}}}, IgnoreFailure);
}
void CheatController::GiveEndlessStartBooster(int boosterIndex, int minutes) {
    Change(&UserData::boosters,
           {P::CHEAT_ENDLESS_START_BOOSTER, {{"minutes", minutes}, {"boosterIndex", boosterIndex}}}, IgnoreFailure);
}
void CheatController::RemoveEndlessStartBooster(int boosterIndex) {
    Change(&UserData::boosters, {P::CHEAT_REMOVE_ENDLESS_START_BOOSTER, {{"boosterIndex", boosterIndex}}},
           IgnoreFailure);
}
void CheatController::GiveEndlessMultiplierX2(int minutes) {
    Change(&UserData::boosters, {P::CHEAT_ENDLESS_MUTLIPLIER_X2, {{"minutes", minutes}}}, IgnoreFailure);
}
void CheatController::RemoveEndlessMultiplierX2() {
    Change(&UserData::boosters, {P::CHEAT_REMOVE_ENDLESS_MUTLIPLIER_X2}, IgnoreFailure);
}

void CheatController::SetUserGameLevel(int levelNumber) {
    // The content of the answer isn't read: the level that was asked for goes into both gameLevel
    // and lastSeenPoint. EventsUpdate follows inside the callback, so the events are asked for
    // after the new level stands, and not at all when this request fails.
    auto take = [levelNumber](const APIMessage&) {
        UserData& player = UserDataManager::UserData();
        player.gameLevel = player.userMetaGameData->lastSeenPoint = levelNumber;
        Instance().EventsUpdate();
    };
    Ask<APIMessage>({P::CHEAT_SET_USER_GAME_LEVEL, {{"levelNumber", levelNumber}}}, take,
                    [](const APIReply& reply) { engine::LogError("Set user game level error: ", reply.ToString()); });
}

// --- live events

void CheatController::EventsUpdate() {
    // The map's cache is cleared before the windows open, so that they are chosen by the new
    // events. Without a map both steps fall away and just the record changes.
    Change(&UserData::userEvents, {P::CHEAT_EVENTS_UPDATE}, ShowFailure, [] {
        if (auto* map = MetaController::Instance()) map->ClearEventInteractableCache();
        ShowEventsOffers();
    });
}
// Minutes go out under the same "duration" key that SetEventDuration fills with milliseconds: half
// an hour is 30 here and 1800000 there.
void CheatController::StartEvent(const std::string& eventId, double minutes) {
    Change(&UserData::userEvents, {P::CHEAT_START_EVENT, {{"eventId", eventId}, {"duration", minutes}}}, ShowFailure,
           ShowEventsOffers);
}
void CheatController::SetEventDuration(const std::string& eventId, double milliseconds) {
    Change(&UserData::userEvents, {P::CHEAT_SET_EVENT_DURATION, {{"eventId", eventId}, {"duration", milliseconds}}},
           ShowFailure, ShowEventsOffers);
}
// No last step, so the new points are stored but no event window opens on the map.
void CheatController::AddEventPoints(const std::string& eventId, int amount) {
    Change(&UserData::userEvents, {P::CHEAT_ADD_EVENT_POINTS, {{"eventId", eventId}, {"amount", amount}}}, ShowFailure);
}
void CheatController::AddEventAmount(const std::string& eventId, int amount) {
    Change(&UserData::userEvents, {P::CHEAT_ADD_EVENT_AMOUNT, {{"eventId", eventId}, {"amount", amount}}}, ShowFailure);
}
void CheatController::EventSetPlace(const std::string& eventId, int place, int minScore, int maxScore) {
    Change(&UserData::userEvents,
           {P::CHEAT_SET_EVENT_PLACE,
            {{"eventId", eventId}, {"place", place}, {"minScore", minScore}, {"maxScore", maxScore}}},
           ShowFailure);
}
void CheatController::ResetEvents() { Change(&UserData::userEvents, {P::CHEAT_RESET_EVENTS}, ShowFailure); }

// --- treasure events

void CheatController::StartMoneyEvent(const std::string& eventId, double minutes) {
    Change(&UserData::userMoneyEvents, {P::CHEAT_START_MONEY_EVENT, {{"eventId", eventId}, {"duration", minutes}}},
           ShowFailure);
}
void CheatController::SetMoneyEventDuration(const std::string& eventId, double milliseconds) {
    Change(&UserData::userMoneyEvents,
           {P::CHEAT_SET_MONEY_EVENT_DURATION, {{"eventId", eventId}, {"duration", milliseconds}}}, ShowFailure,
           ShowEventsOffers);
}
void CheatController::SetMoneyEventRewardIndex(const std::string& eventId, int rewardIndex) {
    Change(&UserData::userMoneyEvents,
           {P::CHEAT_SET_MONEY_EVENT_REWARD_INDEX, {{"eventId", eventId}, {"rewardIndex", rewardIndex}}}, ShowFailure,
           ShowEventsOffers);
}
void CheatController::ResetMoneyEvents() {
    Change(&UserData::userMoneyEvents, {P::CHEAT_RESET_MONEY_EVENTS}, ShowFailure);
}

// --- season pass

void CheatController::StartSeasonPass(double milliseconds) {
    Change(&UserData::userSeasonPass, {P::CHEAT_START_SEASON_PASS, {{"duration", milliseconds}}}, ShowFailure,
           ShowEventsOffers);
}
// Seconds here, but milliseconds in StartSeasonPass: an hour is 3600 for this one and 3600000 for
// that one.
void CheatController::ChangeSeasonPassEndTime(double seconds) {
    Change(&UserData::userSeasonPass, {P::CHEAT_SEASON_PASS_SET_TIME, {{"duration", seconds}}}, ShowFailure,
           ShowEventsOffers);
}
void CheatController::SeasonPassToggleGoldenPass() {
    Change(&UserData::userSeasonPass, {P::CHEAT_SEASON_PASS_TOGGLE_PASS}, ShowFailure, ShowEventsOffers);
}

static int MagicSticks() {
    const auto& pass = UserDataManager::UserData().userSeasonPass;
    // A player without a pass counts as having 0 sticks, so the difference taken below works even
    // if the answer brings the first pass.
    return pass ? pass->magicSticks : 0;
}

// They fly to the pass as if a level had brought them.
void CheatController::AddSeasonPassSticks(int amount, bool skipProgress) {
    Request request{P::CHEAT_ADD_SEASON_STICKS, {{"amount", amount}, {"skipProgress", skipProgress}}};
    // The capture is evaluated before the request is sent, so it keeps the old count, while
    // MagicSticks() in the body reads the new one. With 40 before and 55 in the answer, 15 sticks
    // are left to show, whatever amount was asked for.
    Change(&UserData::userSeasonPass, request, ShowFailure, [before = MagicSticks()] {
        PendingRewards::Instance().AddEventEntities({{"SeasonPass", MagicSticks() - before}});
        // The sticks are put among the pending rewards in any case; the animation needs the map
        // and is started just when there is one.
        if (MetaController::Instance()) RewardItemsAnimationController::Instance().ShowReward(0.5f);
    });
}

} // namespace game

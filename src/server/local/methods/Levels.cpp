/*
 * Carries the player's record through a level: start, win, bonus, fall back to a checkpoint, and
 * the use of boosters. A start sets the row of wins aside and a win picks it up again, so
 * LevelStart and LevelComplete depend on each other through winStack and lastWinStack. A win then
 * feeds events, treasure events and the season pass in a fixed order. The methods change the
 * record first, save it, and fill the reply from the result.
 */
#include <utility>

#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/LevelsUtils.h"
#include "playerdata/apicore/MetaDataUtils.h"
#include "playerdata/apicore/MoneyEventsUtil.h"
#include "playerdata/apicore/SeasonPassUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/api/GameConstants.h"
#include "server/local/methods/Methods.h"

namespace game::methods {

static constexpr int MostWinsInARow = 3;
static constexpr int StartBonusCount = 3;

// The request carries the collected things as JSON inside a text field. An empty text means that
// nothing was collected and isn't parsed.
static EventsUtil::Counts CollectedForEvents(const Request& request) {
    const std::string& text = request.Text("event_entities");
    return text.empty() ? EventsUtil::Counts{} : engine::ReadJson<EventsUtil::Counts>(text, "event_entities");
}

APIStartLevelMessage LevelStart(RequestCall& call) {
    UserData& player = call.player;
    // The request counts bonuses from 1 and the record from 0: "startBonuses1" takes one away from
    // bonus 0.
    for (int bonus = 0; bonus < StartBonusCount; ++bonus)
        if (call.request.Bool("startBonuses" + std::to_string(bonus + 1)))
            UserDataUtil::AddStartBonusesAmount(player, bonus, -1);
    // The row is moved, not copied, so a level that is left or lost has already ended it. With
    // winStack 2, the level starts with lastWinStack 2 and winStack 0, and only a win brings it
    // back.
    player.boosters->lastWinStack = std::exchange(player.boosters->winStack, 0);
    UserDataUtil::OnLevelStart(*player.userMetaGameData);
    EventsUtil::UpdateEvents(EventsUtil::EventsData(), player, false);
    SeasonPassUtil::UpdateSeasonPass(player);
    call.Save();

    auto reply = Answer<APIStartLevelMessage>();
    reply.userMetaGameData = player.userMetaGameData;
    reply.boosters = player.boosters;
    reply.userEvents = player.userEvents;
    reply.seasonPass = player.userSeasonPass;
    AddOffers(player, reply);
    return reply;
}

// An amount in the request is added to the usual coins, and the level's difficulty then plays no
// part. Otherwise a hard level pays double.
static int CoinsForLevel(const RequestCall& call) {
    constexpr int Usual = GameConstants::levelMoneyReward;
    if (call.request.Has("bonus_amount")) return call.request.Int("bonus_amount") + Usual;
    bool hard = LevelsUtils::LevelIsHard(UserDataUtil::GetLevelIdToRun(call.player), LevelsUtils::MovesData());
    return hard ? 2 * Usual : Usual;
}

static void CountWinInARow(UserData& player, bool evenBelowItsLevel) {
    UserBoosters& boosters = *player.boosters;
    bool counts = UserDataUtil::StackBonusesAvailable(player, evenBelowItsLevel);
    // Continues the row set aside at the start: 2 becomes 3, and 3 stays 3 because of the upper
    // limit. If the win doesn't count, the row starts again from 0.
    boosters.winStack = counts ? std::clamp(boosters.lastWinStack + 1, 0, MostWinsInARow) : 0;
    // Used up, so another win reported without a new start begins again at 1.
    boosters.lastWinStack = 0;
}

// Whoever has won all levels waits for new ones, and plays the last one meanwhile. None may be skipped when they come.
static void GoToNextLevel(UserData& player) {
    // The level may go one past the last: with 100 levels, 100 becomes 101 and stays there until
    // more levels exist.
    if (player.gameLevel <= std::ssize(LevelsUtils::MovesData().moves)) ++player.gameLevel;
}

// The competition for won levels is joined by winning one.
static void JoinTreasureOfTheDeep(UserData& player) {
    const std::string id = "TreasureOfTheDeep";
    auto event = player.GetUserEvent(id);
    // Joins only an event that is on offer; one already running keeps its state.
    if (event && event->state == EventState::Available) JoinEvent(player, id);
}

APILevelCompleteMessage LevelComplete(RequestCall& call) {
    UserData& player = call.player;
    const EventsData& events = EventsUtil::EventsData();
    auto reply = Answer<APILevelCompleteMessage>();

    // Must run before GoToNextLevel, as the difficulty is looked up for the level that was just
    // played.
    int coins = CoinsForLevel(call);
    GiveGold(player, coins);
    reply.rewards = {{RewardType::Gold, coins}};
    // The override in the request has an effect only when the call is marked as coming from
    // developers.
    CountWinInARow(player, call.forDevelopers && call.request.Bool("stack_bonus_override_by_cheat"));
    GoToNextLevel(player);
    UserDataUtil::OnLevelWin(*player.userMetaGameData);

    // Comes before the counting below, so that the event is already joined when this win is
    // counted.
    JoinTreasureOfTheDeep(player);
    // Worked out once, so that events and season pass treat this win alike. The field holds the
    // time at which doubling ends; 0 means it isn't running.
    reply.x2WasActive = TimeUtil::TimeNow(player) < player.boosters->endlessMultiplierX2;
    EventsUtil::Count(events, player, CollectedForEvents(call.request), reply.eventEntitiesAmount, reply.x2WasActive,
                      true);
    EventsUtil::UpdateEvents(events, player, !call.onPhone);
    EventsUtil::AutoGiveRewards(events, player, reply.eventRewards);
    MoneyEventsUtil::UpdateMoneyEvents(MoneyEventsUtil::EventsData(), player);
    SeasonPassUtil::AddMagicSticksOnLevelComplete(player, reply.eventEntitiesAmount, reply.x2WasActive);
    SeasonPassUtil::UpdateSeasonPass(player);
    // The player still sees the sticks that turn into coins now.
    if (player.userSeasonPass) reply.userSeasonPass = player.userSeasonPass->Copy();
    SeasonPassUtil::MagicSticksToGold(SeasonPassUtil::SeasonPassData(), player);
    AddOffers(player, reply);
    call.Save();

    // Filled after all steps, so the client sees the record as it was saved. The season pass is
    // the exception, having been copied earlier.
    reply.userMetaGameData = player.userMetaGameData;
    reply.wallet = player.wallet;
    reply.gameLevel = player.gameLevel;
    reply.userEvents = player.userEvents;
    reply.userBoosters = player.boosters;
    reply.userMoneyEvents = player.userMoneyEvents;
    reply.userFortuneWheel = player.fortuneWheel;
    return reply;
}

APILevelCompleteMessage LevelBonus(RequestCall& call) {
    UserData& player = call.player;
    const EventsData& events = EventsUtil::EventsData();
    auto reply = Answer<APILevelCompleteMessage>();
    GiveGold(player, call.request.Int("level_bonus"));
    // Here the request says whether points are doubled; LevelComplete reads it from the record.
    EventsUtil::Count(events, player, CollectedForEvents(call.request), reply.eventEntitiesAmount,
                      call.request.Bool("eventX2"), true);
    EventsUtil::AutoGiveRewards(events, player, reply.eventRewards);
    // A cup needs a strictly higher score: 5 to 5 brings none.
    if (call.request.Int("enemy_score") < call.request.Int("player_score")) {
        ++player.userCupsData->cupsCount;
        reply.eventEntitiesAmount.push_back({"CupItem", 1});
    }
    call.Save();
    reply.wallet = player.wallet;
    reply.userEvents = player.userEvents;
    reply.userCupsData = player.userCupsData;
    reply.userBoosters = player.boosters;
    reply.userFortuneWheel = player.fortuneWheel;
    return reply;
}

APILevelDowngradeMessage LevelDowngrade(RequestCall& call) {
    UserData& player = call.player;
    // Lives return to the value that a new record starts with.
    player.userMetaGameData->lives = UserMetaGameData().lives;
    // The checkpoint is derived from the level reached so far, so the old level has to be read
    // before it is replaced.
    player.gameLevel = MetaDataUtils::GetCurrentCheckPoint(player.gameLevel);
    call.Save();
    auto reply = Answer<APILevelDowngradeMessage>();
    reply.gameLevel = player.gameLevel;
    reply.userMetaGameData = player.userMetaGameData;
    return reply;
}

APIMetaSeenMessage MetaSeen(RequestCall& call) {
    UserMetaGameData& map = *call.player.userMetaGameData;
    // Notes what the map showed last, so both values are taken from the record and not from the
    // request.
    map.lastSeenLives = map.lives;
    map.lastSeenPoint = call.player.gameLevel;
    call.Save();
    auto reply = Answer<APIMetaSeenMessage>();
    reply.userMetaGameData = map;
    return reply;
}

APIReply UseBooster(RequestCall& call) {
    auto type = static_cast<BoosterType>(call.request.Int("used_booster"));
    // Without the first check a missing field could pass for a real booster type. Having none of
    // the booster is refused as well, before anything is taken away.
    if (!call.request.Has("used_booster") || !call.player.boosters->AmountOf(type))
        return Answer(APIMessageCodes::BAD_REQUEST);
    UserDataUtil::AddBooster(call.player, type, -1);
    call.Save();
    return Answer();
}

} // namespace game::methods

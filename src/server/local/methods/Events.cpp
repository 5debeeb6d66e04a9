/*
 * Answers the requests by which a player updates, joins and is rewarded for events. Joining
 * activates the event and, where several players take part, fills the record with opponents once.
 * Taking a reward first passes a check that it is due, and only then reaches the code that gives
 * it out. The event records are fetched, changed and set back, and a change counts once the
 * request method has called Save.
 */
#include "playerdata/apicore/EventsBotsUtil.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/MoneyEventsUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "server/local/methods/Methods.h"

namespace game::methods {

APIMessage EventsUpdate(RequestCall& call) {
    // The last argument is true only off the phone, where no far server shares the work.
    EventsUtil::UpdateEvents(EventsUtil::EventsData(), call.player, !call.onPhone);
    call.Save();
    return AnswerWith(call.player);
}

// --- Joining, with opponents where the event is for several players

static void AddBots(const UserData& player, std::vector<UserEventOpponentData>& opponents, int count,
                    const std::string& eventId) {
    // From the third recorded loss in this event on, the player meets weak opponents: with 2
    // losses they are random, with 3 weak.
    constexpr int LossesUntilWeakBots = 3;
    bool losesAlways = player.userStat->GetEventsLostStat()[eventId] >= LossesUntilWeakBots;
    auto fill = losesAlways ? EventsBotsUtil::FillWeakOpponentsDataBots : EventsBotsUtil::FillRandomOpponentsDataBots;
    fill(player, opponents, count, eventId);
    for (UserEventOpponentData& bot : opponents) {
        // The bot gets a leaderboard row like a player's, kept as JSON text in its own record.
        UserDataEventLeaderBoard row{.id = bot.userId,
                                     .userName = "FakePlayer_HardLevel_" + std::to_string(bot.botLevelHard),
                                     .avatarUrl = "avatars/default"};
        bot.botPlayerData = engine::WriteJson(row);
    }
}

// Without a bot configuration the opponents are bare entries with the ids 1 to count.
static std::vector<UserEventOpponentData> MakeOpponents(const UserData& player, int count, const std::string& eventId) {
    std::vector<UserEventOpponentData> opponents;
    if (EventsBotsUtil::HasBotsConfigForEvent(eventId))
        AddBots(player, opponents, count, eventId);
    else
        for (int id = 1; id <= count; ++id) opponents.push_back({.userId = id});
    return opponents;
}

// Activation runs first, because the record read afterwards has to be the activated one. It
// doesn't save: EventActivation and LevelComplete do so after calling it.
void JoinEvent(UserData& player, const std::string& eventId) {
    EventsUtil::ActivateEvent(EventsUtil::EventsData(), player, eventId);
    const EventData* event = EventsUtil::GetEvent(EventsUtil::EventsData(), eventId);
    auto record = player.GetUserEvent(eventId);
    // An event for one player needs no rivals, so activation was all there was to do.
    if (!event || !record || event->players < 2) return;
    if (!record->eventOpponentsData.empty()) return; // asked again: the rivals keep what they have reached
    // The player takes one of the places: an event for 5 gets 4 opponents.
    record->eventOpponentsData = MakeOpponents(player, event->players - 1, eventId);
    player.SetUserEvent(*record);
}

APIEventActivateMessage EventActivation(RequestCall& call) {
    UserData& player = call.player;
    JoinEvent(player, call.request.Text("eventId"));
    call.Save();
    auto reply = Answer<APIEventActivateMessage>();
    reply.userEvents = player.userEvents;
    reply.userBoosters = player.boosters;
    reply.userWallet = player.wallet;
    reply.userFortuneWheel = player.fortuneWheel;
    return reply;
}

// --- Rewards

// A step of a track that isn't reached yet, or the place in an event that is still being played. Who asks again for the
// prize of the last race must not end the next one, which may be on offer already.
static bool IsTooEarly(const UserData& player, std::string_view eventId) {
    const EventsData& events = EventsUtil::EventsData();
    auto record = player.GetUserEvent(eventId);
    const EventData* event = EventsUtil::GetEvent(events, eventId);
    // Not "too early" means only that this check has no objection. An unknown or completed event
    // goes on to TakeEventReward, which gives the answer.
    if (!record || !event || record->state == EventState::Complete) return false;
    if (event->players <= 1) return !EventsUtil::EventRewardTakeAvailable(*record, *event);
    // A race is decided when its time is up, or earlier when UserInteractionNeeded says so.
    bool isDecided =
        record->endTime <= TimeUtil::TimeNow(player) || EventsUtil::UserInteractionNeeded(events, *record, player);
    // A record that isn't active, such as an event merely on offer, is too early even if its end
    // time has passed.
    return record->state != EventState::Active || !isDecided;
}

APITakeEventRewardMessage EventTakeReward(RequestCall& call) {
    // Stands in for the place when the request names none.
    constexpr int NoPrize = 10;
    const std::string& eventId = call.request.Text("eventId");
    int place = call.request.Has("place") ? call.request.Int("place") : NoPrize;
    // Returns before anything is changed or saved.
    if (IsTooEarly(call.player, eventId))
        return Answer<APITakeEventRewardMessage>(APIMessageCodes::USER_EVENT_REWARD_IS_EMPTY);
    auto reply = EventsUtil::TakeEventReward(EventsUtil::EventsData(), call.player, eventId, place);
    // Only a reward that was really taken counts for the statistics, from which AddBots later
    // picks the strength of the bots.
    if (reply.code == APIMessageCodes::OK && EventsBotsUtil::HasBotsConfigForEvent(eventId))
        EventsUtil::UpdateLossStatistics(call.player, eventId, place);
    call.Save();
    return reply;
}

APIReply MoneyEventScreenShowed(RequestCall& call) {
    // An unknown event is answered with OK too, but nothing is saved.
    if (auto event = call.player.GetUserMoneyEvent(call.request.Text("eventId"))) {
        event->screenShowed = 1;
        call.player.SetUserMoneyEvent(*event);
        call.Save();
    }
    return Answer();
}

APITakeMoneyEventRewardMessage MoneyEventTakeReward(RequestCall& call) {
    auto reply =
        MoneyEventsUtil::TakeMoneyEventReward(MoneyEventsUtil::EventsData(), call.player, call.request.Text("eventId"));
    // Runs whatever code the reply has; the caller learns of a refusal from the reply alone.
    call.Save();
    return reply;
}

} // namespace game::methods

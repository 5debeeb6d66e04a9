/*
 * Changes the player's live and treasure events at a developer's request. Both kinds work alike: a
 * helper fetches the record by "eventId", lets a small function change it, writes it back, saves
 * and answers with all events of that kind. Starting and resetting go past that helper, since they
 * need no existing record. Durations come in two units: minutes for starting an event,
 * milliseconds for moving the end of a running one.
 */
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/LeaderBoardOrder.h"
#include "playerdata/apicore/MoneyEventsUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "server/local/methods/Methods.h"

namespace game::methods {

// Turns a length into an end time on the player's clock. Fractions of a millisecond are cut off.
static int64_t After(const UserData& player, double milliseconds) {
    return TimeUtil::TimeNow(player) + static_cast<int64_t>(milliseconds);
}

static constexpr double Minute = 60'000;

// --- Live events

static APIMessage EventsChanged(RequestCall& call) {
    call.Save();
    return AnswerWith(call.player.userEvents);
}

// Two of the requests are answered with the record as a text.
static APIMessage EventsChangedAsText(RequestCall& call) {
    call.Save();
    return AnswerWith(engine::WriteJson(call.player.userEvents));
}

// The write-back through SetUserEvent is part of every change, so a function passed in only has to
// alter the event it is given.
template <class Change> static APIMessage ChangeEvent(RequestCall& call, const Change& change) {
    auto event = call.player.GetUserEvent(call.request.Text("eventId"));
    // An event the player has no record of is no error: the reply carries the events unchanged,
    // and nothing is saved.
    if (!event) return AnswerWith(call.player.userEvents);
    change(*event);
    call.player.SetUserEvent(*event);
    return EventsChanged(call);
}

APIMessage CheatEventsUpdate(RequestCall& call) {
    EventsUtil::UpdateEvents(EventsUtil::EventsData(), call.player, false);
    return EventsChangedAsText(call);
}

APIMessage CheatResetEvents(RequestCall& call) {
    // Replaces the whole record with a freshly constructed one, so progress in all live events is
    // gone.
    call.player.userEvents.emplace();
    return EventsChanged(call);
}

APIMessage CheatStartEvent(RequestCall& call) {
    const std::string& eventId = call.request.Text("eventId");
    double minutes = call.request.Double("duration");
    const EventData* event = EventsUtil::GetEvent(EventsUtil::EventsData(), eventId);
    // Without a duration the first entry of the schedule decides. It is multiplied by 60 to give
    // minutes: an entry of 24 becomes 1,440 minutes, which After receives as 86,400,000 ms.
    if (minutes == 0 && event && !event->schedule.empty()) minutes = event->schedule.front().duration * 60.0;
    EventsUtil::StartEvent(call.player, eventId, After(call.player, minutes * Minute));
    return EventsChangedAsText(call);
}

APIMessage CheatAddEventAmount(RequestCall& call) {
    return ChangeEvent(call, [&](UserEventData& event) {
        event.activeEventCounter += call.request.Int("amount");
        // Kept equal to the counter, as CheatSetEventPlace does too.
        event.shareCounter = event.activeEventCounter;
    });
}

APIMessage CheatSetEventDuration(RequestCall& call) {
    // Milliseconds, not minutes: 60000 ends the event one minute from now, and 0 ends it at once.
    return ChangeEvent(
        call, [&](UserEventData& event) { event.endTime = After(call.player, call.request.Double("duration")); });
}

// Spreads the opponents between the two scores and puts the player just above the one at the place.
APIMessage CheatSetEventPlace(RequestCall& call) {
    int place = call.request.Int("place");
    // Held in 64 bits so that the product with the opponent's index below is formed without
    // overflowing an int.
    int64_t most = call.request.Int("maxScore");
    return ChangeEvent(call, [&](UserEventData& event) {
        auto& opponents = event.eventOpponentsData;
        // Places count from 1 up to the number of opponents. Outside that range, or without
        // opponents, the event stays as it was, though it is still written back and saved.
        if (place < 1 || place > std::ssize(opponents)) return;
        for (int i = 0; i < std::ssize(opponents); ++i)
            opponents[i].counter =
                call.request.Int("minScore") + static_cast<int>(most * (i + 1) / std::ssize(opponents));
        // Must come before the place is read, since place - 1 is an index into the sorted rows.
        SortRows(opponents,
                 [&](const auto& x, const auto& y) { return EventOpponentsComparsion(x, y, call.player.id); });
        // One point more than the opponent at that place: if he has 500, the player gets 501.
        event.activeEventCounter = event.shareCounter = opponents[place - 1].counter + 1;
    });
}

// --- Treasure events

static APIMessage MoneyEventsChanged(RequestCall& call) {
    call.Save();
    return AnswerWith(call.player.userMoneyEvents);
}

// The counterpart of ChangeEvent for treasure events, with the same answer for an unknown event.
template <class Change> static APIMessage ChangeMoneyEvent(RequestCall& call, const Change& change) {
    auto event = call.player.GetUserMoneyEvent(call.request.Text("eventId"));
    if (!event) return AnswerWith(call.player.userMoneyEvents);
    change(*event);
    call.player.SetUserMoneyEvent(*event);
    return MoneyEventsChanged(call);
}

APIMessage CheatResetMoneyEvents(RequestCall& call) {
    call.player.userMoneyEvents.emplace();
    return MoneyEventsChanged(call);
}

// The duration is in minutes here, and there is no fallback to a schedule.
APIMessage CheatStartMoneyEvent(RequestCall& call) {
    MoneyEventsUtil::StartMoneyEvent(call.player, call.request.Text("eventId"),
                                     After(call.player, call.request.Double("duration") * Minute));
    return MoneyEventsChanged(call);
}

APIMessage CheatSetMoneyEventDuration(RequestCall& call) {
    // Milliseconds again, unlike the start above.
    return ChangeMoneyEvent(
        call, [&](UserMoneyEventData& event) { event.endTime = After(call.player, call.request.Double("duration")); });
}

APIMessage CheatSetMoneyEventRewardIndex(RequestCall& call) {
    return ChangeMoneyEvent(
        call, [&](UserMoneyEventData& event) { event.currentRewardIndex = call.request.Int("rewardIndex"); });
}

} // namespace game::methods

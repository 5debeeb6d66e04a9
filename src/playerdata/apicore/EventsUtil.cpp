/*
 * Carries a player's event records through their life: they are started by the schedule, joined,
 * fed with points, paid and closed. The helpers in the unnamed namespace hold the rules and work
 * on plain records. UpdateEvents, Count and their like change a local copy of the records and then
 * store it, so a change that is not stored is lost. A record has to be made Active by
 * ActivateEvent before its activeEventCounter can grow. Times are in milliseconds and the file's
 * durations in hours, hence the factor 3'600'000.
 */
#include "playerdata/apicore/EventsUtil.h"

#include <stdexcept>

#include "playerdata/apicore/EventsSchedule.h"
#include "playerdata/apicore/FindRecord.h"
#include "playerdata/apicore/GiveRewards.h"
#include "playerdata/apicore/LeaderBoardOrder.h"
#include "playerdata/apicore/Report.h"
#include "playerdata/apicore/XMLUtil.h"

namespace game {

namespace {

// The kind picks the branch in NeedsUser, CountAvailable and TakeAvailable. A new kind needs a
// decision in each of them: TakeAvailable applies the competition rule to whatever is left at its
// end.
enum class EventKind { Race, Competition, Track, CappedTrack };

struct KnownEvent {
    std::string_view id;
    EventKind kind;
    bool canBeRestarted; // within the window in which it was completed
    int conflictGroup;   // of one group only one event can be open
};

// UpdateEvents and Count pass over an id that has no row here, and KindOf throws for it. While
// PirateRace is open, HighSpeedExpress can't start, because both are in group 3.
constexpr KnownEvent knownEvents[] = {
    {"ReadyToTravel", EventKind::Track, false, 1},
    {"TreasureLibrary", EventKind::Track, false, 1},
    {"AirMail", EventKind::Track, false, 1},
    {"RocketShow", EventKind::Track, false, 1},
    {"TreasureOfTheDeep", EventKind::Competition, false, 2},
    {"AboveTheSkies", EventKind::Competition, false, 2},
    {"HighSpeedExpress", EventKind::Race, true, 3},
    {"PirateRace", EventKind::Race, true, 3},
    {"AncientTreasure", EventKind::CappedTrack, false, 4},
    {"DragonChest", EventKind::CappedTrack, false, 4},
    {"FunTime", EventKind::Competition, true, 5},
    {"RainbowMood", EventKind::Competition, true, 5},
};

// The result points into the static table, so it stays valid for the whole run. Null means that
// there are no rules for the id.
const KnownEvent* FindKnown(std::string_view id) {
    auto found = std::ranges::find(knownEvents, id, &KnownEvent::id);
    return found == std::end(knownEvents) ? nullptr : found;
}

EventKind KindOf(std::string_view id, const char* operation) {
    if (const KnownEvent* known = FindKnown(id)) return known->kind;
    throw std::runtime_error("Implement " + std::string(operation) + " for event " + std::string(id));
}

// For the lists that a whole request depends on: what the rules can't judge is told and passed over.
bool IsPlayable(std::string_view id) {
    if (FindKnown(id)) return true;
    ReportOnce("No rules for event " + std::string(id));
    return false;
}

int StepCount(const EventData& config) { return static_cast<int>(config.eventRewards.size()); }

// The amounts of the earlier steps come off first, since each step has its own. With steps of 10,
// 20 and 30 points, step 1 begins at 10 and is reached at 30. An index outside the list is never
// reached, which also ends the loop in GiveAllEventRewards after the last step.
bool IsStepReached(const UserEventData& record, const EventData& config, int index) {
    if (index < 0 || index >= StepCount(config)) return false;
    int points = record.activeEventCounter - EventsUtil::GetEventProgressBegin(index, config);
    return points >= config.eventRewards[index].targetAmount;
}

bool IsPlaceFree(const UserEventData& record, int place) {
    return std::ranges::find(record.eventOpponentsData, place, &UserEventOpponentData::savedPlace) ==
           record.eventOpponentsData.end();
}

// There are as many prize places as reward steps, counted from 1. With three steps and opponents
// saved at places 1 and 3, place 2 is still free.
bool IsAnyPlaceFree(const UserEventData& record, const EventData& config) {
    for (int place = 1; place <= StepCount(config); ++place)
        if (IsPlaceFree(record, place)) return true;
    return false;
}

// Tells whether the event must stay open for the player. A Complete event, or one that ran out
// while still Available, is settled before KindOf, which throws for an id without rules.
bool NeedsUser(const UserEventData& record, const EventData& config, int64_t now) {
    if (record.state == EventState::Complete) return false;
    bool ended = record.endTime < now;
    if (record.state == EventState::Available && ended) return false;
    switch (KindOf(record.id, "UserInteractionNeeded")) {
        case EventKind::Competition:
            // An ended competition that gets here was joined, so its result still waits for the
            // player.
            return ended;
        case EventKind::Track:
        case EventKind::CappedTrack:
            // The end time plays no part here: a reached step keeps even an ended track open until
            // it is taken.
            return record.state == EventState::Active && IsStepReached(record, config, record.currentRewardIndex);
        case EventKind::Race:
            break;
    }
    // A race calls for the player when the time is up, when the target is reached, or when the
    // opponents hold all the prize places. With no opponents in the record the places are not
    // looked at.
    if (ended || record.activeEventCounter >= config.targetAmount) return true;
    return !record.eventOpponentsData.empty() && !IsAnyPlaceFree(record, config);
}

// currentRewardIndex is the next step to take, so it equals the step count once the last one is
// taken.
bool AllTaken(const UserEventData& record, const EventData& config) {
    return record.currentRewardIndex >= StepCount(config);
}

void CompleteIfEnded(UserEventData& record, const EventsData& events, int64_t now) {
    bool ended = record.endTime < now;
    const EventData* config = EventsUtil::GetEvent(events, record.id);
    if (!config) {
        // The file has dropped the event, and with it everything the player could claim.
        if (ended) record.state = EventState::Complete;
        return;
    }
    // NeedsUser can throw for an id without rules, and a single such record would then stop the
    // whole request.
    if (!IsPlayable(record.id)) return;
    bool neverJoined = ended && record.state == EventState::Available;
    // An ended event closes unless the player is still needed; a running one closes early once its
    // last step is taken. A joined competition therefore stays open past its end until something
    // else closes it, such as TakeEventReward for a place.
    if (neverJoined || (!NeedsUser(record, *config, now) && (ended || AllTaken(record, *config))))
        record.state = EventState::Complete;
}

// An event that was started while the clock was wrong would last, and keep others away, until that time comes.
void EndInTime(UserEventData& record, const EventsData& events, int64_t now) {
    const EventData* config = EventsUtil::GetEvent(events, record.id);
    // std::ranges::max must not get an empty range.
    if (!config || config->schedule.empty()) return;
    int hours = std::ranges::max(config->schedule, {}, &EventSchedule::duration).duration;
    if (config->activeDuration) hours = std::max(hours, config->activeDuration->duration);
    // The end only moves closer, never further away. If 48 hours is the longest duration, it lies
    // at most 172'800'000 ms from now. The product needs int64_t, as an int would overflow from
    // 597 hours on.
    record.endTime = std::min(record.endTime, now + int64_t{hours} * 3'600'000);
}

// A restartable event may start again as soon as it is Complete. The others wait until their old
// endTime has passed, or they would come back in the window in which they were finished.
bool CanStart(const UserEventData& record, const EventData& config, int64_t now) {
    const KnownEvent* known = FindKnown(record.id);
    if (record.state == EventState::Complete && known && known->canBeRestarted) return true;
    return record.endTime < now && !NeedsUser(record, config, now);
}

// The event's own record is skipped, so that it can't block its own restart. Records that are
// Complete or have no rules block nothing.
bool HasConflict(std::string_view id, const std::vector<UserEventData>& records) {
    const KnownEvent* known = FindKnown(id);
    return known && std::ranges::any_of(records, [&](const UserEventData& record) {
               const KnownEvent* other = record.id == id ? nullptr : FindKnown(record.id);
               return other && other->conflictGroup == known->conflictGroup && record.state != EventState::Complete;
           });
}

void Start(std::vector<UserEventData>& records, std::string_view id, int64_t endTime) {
    if (HasConflict(id, records)) return;
    auto old = std::ranges::find(records, id, &UserEventData::id);
    UserEventData& record = old == records.end() ? records.emplace_back() : *old;
    // The fields not named here go back to their defaults, so the points, opponents and reward
    // index of the last run don't carry over.
    record = {.id = std::string(id), .endTime = endTime};
}

} // namespace

// Inside the class the plain name EventsData means this method, so the type has to be written with
// its namespace.
const game::EventsData& EventsUtil::EventsData() { return XMLUtil::LoadXmlData<game::EventsData>("eventsData"); }

const EventData* EventsUtil::GetEvent(const game::EventsData& events, std::string_view id) {
    return FindRecord(events.events, id, &EventData::id);
}

void EventsUtil::UpdateEvents(const game::EventsData& events, UserData& player, bool internetRequest) {
    int64_t now = TimeUtil::TimeNow(player);
    auto records = player.GetUserEvents();
    // Closing comes before starting, so that a group held by a finished event is free for the loop
    // below.
    for (UserEventData& record : records) {
        EndInTime(record, events, now);
        CompleteIfEnded(record, events, now);
    }
    // Each start goes into `records` at once, where HasConflict sees it. When two events of one
    // group are due together, the one listed first in the file wins.
    for (const EventData& event : events.events) {
        if (!internetRequest && !event.canWorkWithoutInternet) continue;
        if (!IsPlayable(event.id)) continue;
        auto record = std::ranges::find(records, event.id, &UserEventData::id);
        if (record != records.end() && !CanStart(*record, event, now)) continue;
        if (auto end = EventsSchedule::EventAvailable(event, player, now)) Start(records, event.id, *end);
    }
    player.SetUserEvents(std::move(records));
}

// Unlike UpdateEvents, this neither shortens end times nor starts anything.
void EventsUtil::CompleteEndedEvents(const game::EventsData& events, UserData& player) {
    auto records = player.GetUserEvents();
    for (UserEventData& record : records) CompleteIfEnded(record, events, TimeUtil::TimeNow(player));
    player.SetUserEvents(std::move(records));
}

bool EventsUtil::EventCanBeStarted(const UserData& player, const UserEventData& record,
                                   const game::EventsData& events) {
    const EventData* config = GetEvent(events, record.id);
    return config && CanStart(record, *config, TimeUtil::TimeNow(player));
}

// The schedule and CanStart are not asked here. Only a conflict stops the start, and then the
// records are stored as they were.
void EventsUtil::StartEvent(UserData& player, std::string_view id, int64_t endTime) {
    auto records = player.GetUserEvents();
    Start(records, id, endTime);
    player.SetUserEvents(std::move(records));
}

bool EventsUtil::EventConflict(std::string_view id, const UserData& player) {
    return HasConflict(id, player.GetUserEvents());
}

void EventsUtil::ActivateEvent(const game::EventsData& events, UserData& player, std::string_view id) {
    auto record = player.GetUserEvent(id);
    const EventData* config = GetEvent(events, id);
    // Only an Available record passes, so a second call doesn't grant the activation rewards
    // again.
    if (!record || !config || record->state != EventState::Available) return;
    record->state = EventState::Active;
    // With an activeDuration the time runs from joining and replaces the end that the schedule
    // gave: 2 hours make it now + 7'200'000 ms.
    if (config->activeDuration)
        record->endTime = TimeUtil::TimeNow(player) + int64_t{config->activeDuration->duration} * 3'600'000;
    player.SetUserEvent(*record);
    for (const RewardData& reward : config->activationRewards) UserDataUtil::GiveReward(player, reward);
}

bool EventsUtil::UserInteractionNeeded(const game::EventsData& events, const UserEventData& record,
                                       const UserData& player) {
    const EventData* config = GetEvent(events, record.id);
    return config && NeedsUser(record, *config, TimeUtil::TimeNow(player));
}

bool EventsUtil::AllRewardsTaken(const game::EventsData& events, const UserEventData& record) {
    const EventData* config = GetEvent(events, record.id);
    // An event that the file no longer lists counts as taken, since it has no step left to claim.
    return !config || AllTaken(record, *config);
}

bool EventsUtil::CountAvailable(const UserEventData& record, const EventData& config, const UserData& player) {
    if (record.state != EventState::Active) return false;
    // This comes before the time check, so an Active event without rules throws even after its
    // end.
    EventKind kind = KindOf(record.id, "CountAvailable");
    if (TimeUtil::TimeNow(player) >= record.endTime) return false;
    switch (kind) {
        case EventKind::Competition:
        case EventKind::Track:
            return true;
        case EventKind::CappedTrack:
            // The begin of the step after the last is the sum of all steps, 60 for steps of 10, 20
            // and 30.
            return record.activeEventCounter < GetEventProgressBegin(StepCount(config), config);
        case EventKind::Race:
            return !record.eventOpponentsData.empty() && record.activeEventCounter < config.targetAmount &&
                   IsAnyPlaceFree(record, config);
    }
    return false;
}

void EventsUtil::Count(const game::EventsData& events, UserData& player, const Counts& counts,
                       std::vector<EventEntitiesData>& entities, bool x2, bool saveEvents) {
    if (counts.empty()) return;
    int64_t now = TimeUtil::TimeNow(player);
    auto records = player.GetUserEvents();
    for (UserEventData& record : records) {
        const EventData* config = GetEvent(events, record.id);
        auto count = config ? counts.find(config->target) : counts.end();
        if (count == counts.end() || !IsPlayable(record.id)) continue;
        int amount = x2 ? count->second * 2 : count->second;
        // This is asked before anything is added, so a capped track takes in full the amount that
        // carries it over its cap: at 58 of 60 points a gain of 5 gives 63, and the next gain is
        // refused.
        bool counted = CountAvailable(record, *config, player);
        // shareCounter grows until the end whatever the state, so also while the event itself
        // takes no points.
        if (now < record.endTime) record.shareCounter += amount;
        if (!counted) continue;
        record.activeEventCounter += amount;
        entities.push_back({record.id, amount});
    }
    if (saveEvents) player.SetUserEvents(std::move(records));
}

// An index past the end is cut off, so the step count as index gives the total of all steps.
int EventsUtil::GetEventProgressBegin(int index, const EventData& config) {
    int begin = 0;
    for (int step = 0; step < index && step < StepCount(config); ++step)
        begin += config.eventRewards[step].targetAmount;
    return begin;
}

// With steps of 10, 20 and 30, a counter of 35 and 10 new points, the bar stood at 25 points: 15
// of 20 in step 1.
EventsUtil::Progress EventsUtil::GetCurrentAndTargetPoints(const UserEventData& record, const EventData& config,
                                                           int newAmount) {
    int points = record.activeEventCounter - newAmount;
    if (config.eventRewards.empty()) return {points, 0, 0};
    int step = 0;
    int begin = 0;
    // The walk stops at the last step, so there progress can exceed target: 70 points give 40 of
    // 30 in step 2.
    while (step + 1 < StepCount(config) && points >= begin + config.eventRewards[step].targetAmount)
        begin += config.eventRewards[step++].targetAmount;
    return {points - begin, config.eventRewards[step].targetAmount, step};
}

bool EventsUtil::EventRewardTakeAvailable(const UserEventData& record, const EventData& config, int index) {
    return record.state == EventState::Active &&
           IsStepReached(record, config, index == -1 ? record.currentRewardIndex : index);
}

bool EventsUtil::EventRewardTakeAvailable(const UserData& player, std::string_view id, const EventData& config,
                                          int index) {
    auto record = player.GetUserEvent(id);
    return record && EventRewardTakeAvailable(*record, config, index);
}

// Sorts the player into a copy of the opponents and looks at the resulting place, counted from 0.
// With three prizes, 50 points against 80, 50 and 20 give place 1 and win, since a tie goes to the
// player.
static bool WinsPlaceInCompetition(const UserEventData& record, const EventData& config, int playerId) {
    auto rows = record.eventOpponentsData;
    rows.push_back({.userId = playerId, .counter = record.activeEventCounter});
    SortRows(rows, [&](const auto& x, const auto& y) { return EventOpponentsComparsion(x, y, playerId); });
    auto place = std::ranges::find(rows, playerId, &UserEventOpponentData::userId) - rows.begin();
    return place < StepCount(config);
}

bool EventsUtil::TakeAvailable(const UserEventData& record, const EventData& config, const UserData& player) {
    EventKind kind = KindOf(config.id, "TakeAvailable");
    if (kind == EventKind::Track || kind == EventKind::CappedTrack) return EventRewardTakeAvailable(record, config);
    // Without opponents there is no one to be placed against, so neither a race nor a competition
    // has a prize waiting.
    if (record.eventOpponentsData.empty()) return false;
    if (kind == EventKind::Race)
        return record.activeEventCounter >= config.targetAmount && IsAnyPlaceFree(record, config);
    return record.endTime < TimeUtil::TimeNow(player) && WinsPlaceInCompetition(record, config, player.id);
}

// Pays from the next step on until one is not reached. With steps of 10, 20 and 30 and 35 points,
// a fresh record gets steps 0 and 1 and is left at index 2.
void EventsUtil::GiveAllEventRewards(UserData& player, UserEventData& record, const EventData& config,
                                     std::vector<EventRewardsData>& given) {
    // The entry is added even when no step is reached; GiveAllRewards counts on that when it calls
    // front().
    EventRewardsData& event = given.emplace_back(config.id);
    while (IsStepReached(record, config, record.currentRewardIndex)) {
        const auto& rewards = config.eventRewards[record.currentRewardIndex].rewards;
        for (const RewardData& reward : rewards) UserDataUtil::GiveReward(player, reward);
        // `rewards` was bound before the index moves on, so the index and the list stored here
        // belong to the same step.
        event.rewards.push_back({record.currentRewardIndex++, rewards});
    }
}

void EventsUtil::AutoGiveRewards(const game::EventsData& events, UserData& player,
                                 std::vector<EventRewardsData>& given) {
    auto records = player.GetUserEvents();
    for (UserEventData& record : records) {
        const EventData* config = GetEvent(events, record.id);
        if (config && config->autoGiveRewards && record.state == EventState::Active)
            GiveAllEventRewards(player, record, *config, given);
    }
    player.SetUserEvents(std::move(records));
}

void EventsUtil::GiveAllRewards(std::string_view id, UserData& player, const game::EventsData& events,
                                std::vector<RewardData>& given) {
    auto record = player.GetUserEvent(id);
    const EventData* config = GetEvent(events, id);
    if (!record || !config) return;
    std::vector<EventRewardsData> steps;
    GiveAllEventRewards(player, *record, *config, steps);
    for (const EventRewardsDataItem& step : steps.front().rewards)
        given.insert(given.end(), step.rewards.begin(), step.rewards.end());
    player.SetUserEvent(*record);
}

APITakeEventRewardMessage EventsUtil::TakeEventReward(const game::EventsData& events, UserData& player,
                                                      std::string_view id, int clientPlace) {
    using Reply = APITakeEventRewardMessage;
    auto record = player.GetUserEvent(id);
    if (!record) return Refuse<Reply>(APIMessageCodes::USER_EVENT_ISNT_EXIST);
    if (record->state == EventState::Complete) return Refuse<Reply>(APIMessageCodes::USER_EVENT_IS_COMPLETE);
    const EventData* config = GetEvent(events, id);
    if (!config) return Refuse<Reply>(APIMessageCodes::USER_EVENT_REWARD_IS_EMPTY);

    bool forPlace = config->players > 1;
    // Places count from 1 and steps from 0, so place 1 pays step 0. On a track the old index is
    // paid, while the record already points to the next step, which is what AllTaken then looks
    // at.
    int step = forPlace ? clientPlace - 1 : record->currentRewardIndex++;
    if (forPlace || AllTaken(*record, *config)) record->state = EventState::Complete;
    player.SetUserEvent(*record);

    Reply reply;
    // With three steps, place 4 or place 0 leads to no prize. The reply is still OK, with an empty
    // list, and the event is closed all the same.
    bool hasPrize = step >= 0 && step < StepCount(*config);
    GiveRewards(player, hasPrize ? config->eventRewards[step].rewards : std::vector<RewardData>{}, reply);
    // Copied after SetUserEvent, so that the reply shows the record as it is now.
    reply.userEvents = player.userEvents;
    return reply;
}

void EventsUtil::UpdateLossStatistics(UserData& player, std::string_view id, int place) {
    const EventData* config = GetEvent(EventsData(), id);
    if (!config) return;
    auto lost = player.userStat->GetEventsLostStat();
    // A first entry starts at 0. With three prizes, place 4 turns a row of 1 into 2, and place 3
    // sets it back to 0. The reference leads into the local `lost`, which therefore has to be
    // stored afterwards.
    int& inARow = lost[std::string(id)];
    inARow = place > StepCount(*config) ? inARow + 1 : 0;
    player.userStat->SetGetEventsLostStat(lost);
}

} // namespace game

/*
 * Reads and replaces the event lists of a player record, mends records that arrive with gaps or
 * unreadable text, and builds the copy meant for another account. Timed events and treasure events
 * share the same templates and differ just in the container passed in. Changing one event reads
 * the whole list, replaces or appends the entry, and stores the whole list again.
 */
#include "playerdata/apicore/player/UserData.h"

namespace game {

// An absent container reads as an empty list. `none` is static because the result is a reference
// that outlives the call, and both branches are lvalues of one type, so no temporary copy is made.
template <class Container> static const auto& ListOf(const std::optional<Container>& container) {
    static const Container none;
    return (container ? *container : none).userEventsJson.List();
}

// Gives a copy of the first event whose id matches, so changing it leaves the record alone. An
// absent container and an unknown id both end in nullopt.
template <class Container, class Event>
static std::optional<Event> FindEvent(const std::optional<Container>& container, std::string_view eventId,
                                      std::string Event::*id) {
    const auto& events = ListOf(container);
    auto found = std::ranges::find(events, eventId, id);
    if (found == events.end()) return std::nullopt;
    return *found;
}

// Works on its own list and keeps the order: with ids a and b, putting b overwrites the second
// entry, while putting c appends a third. If an id occurs twice, the first one is replaced.
template <class Event> static std::vector<Event> PutEvent(std::vector<Event> events, const Event& event) {
    auto found = std::ranges::find(events, event.id, &Event::id);
    if (found == events.end()) {
        events.push_back(event);
    } else {
        *found = event;
    }
    return events;
}

template <class Container, class Event>
static void SetEvents(std::optional<Container>& container, std::vector<Event> events) {
    // A container made here starts with ids of 0. One that exists keeps its ids, since just its
    // list is assigned.
    if (!container) container.emplace();
    container->userEventsJson = std::move(events);
}

std::vector<UserEventData> UserData::GetUserEvents() const { return ListOf(userEvents); }
std::optional<UserEventData> UserData::GetUserEvent(std::string_view eventId) const {
    return FindEvent(userEvents, eventId, &UserEventData::id);
}
void UserData::SetUserEvent(const UserEventData& userEventData) {
    SetUserEvents(PutEvent(GetUserEvents(), userEventData));
}
void UserData::SetUserEvents(std::vector<UserEventData> events) { SetEvents(userEvents, std::move(events)); }

std::vector<UserMoneyEventData> UserData::GetUserMoneyEvents() const { return ListOf(userMoneyEvents); }
std::optional<UserMoneyEventData> UserData::GetUserMoneyEvent(std::string_view eventId) const {
    return FindEvent(userMoneyEvents, eventId, &UserMoneyEventData::id);
}
void UserData::SetUserMoneyEvent(const UserMoneyEventData& userEventData) {
    SetUserMoneyEvents(PutEvent(GetUserMoneyEvents(), userEventData));
}
void UserData::SetUserMoneyEvents(std::vector<UserMoneyEventData> events) {
    SetEvents(userMoneyEvents, std::move(events));
}

void UserData::FillAbsent() {
    // Creates the parts that are empty and leaves the others as they are. Both branches are void
    // so that the fold accepts them.
    auto fill = [](auto&... parts) { ((parts ? void() : void(parts.emplace())), ...); };
    fill(settings, wallet, boosters, userMetaGameData, userCupsData, fortuneWheel, dailyBonus, userStat);
    gameLevel = std::max(gameLevel, 1); // before the first there is no place on the map
    // Must follow `fill`, which guarantees that there is a userMetaGameData to dereference.
    userMetaGameData->lastSeenPoint = std::max(userMetaGameData->lastSeenPoint, 1);
}

bool UserData::DropUnreadable() {
    bool dropped = false;
    // The read is made just to see whether it throws, and its result is thrown away. Exceptions
    // other than DataError pass through to the caller.
    auto check = [&](auto& text, auto&& read) {
        try {
            read();
        } catch (const engine::DataError&) {
            text = std::string();
            dropped = true;
        }
    };
    auto checkEvents = [&](auto& events) {
        if (events) check(events->userEventsJson, [&] { events->userEventsJson.List(); });
    };
    checkEvents(userEvents);
    checkEvents(userMoneyEvents);
    if (userCupsData) check(userCupsData->takenRewards, [&] { userCupsData->GetTakenRewardsList(); });
    if (userStat) check(userStat->eventsLostStat, [&] { userStat->GetEventsLostStat(); });
    if (auto& pass = userSeasonPass) {
        check(pass->takenFreeRewards, [&] { pass->GetTakenFreeRewardsList(); });
        check(pass->takenPaidRewards, [&] { pass->GetTakenPaidRewardsList(); });
    }
    // An emptied slotsState also lets UserOffer::CreateSlots build the slots anew, which it
    // refuses while there is text.
    for (UserOffer& offer : userOffers) check(offer.slotsState, [&] { offer.GetSlotsStates(); });
    return dropped;
}

// Starts from a new record, so whatever isn't assigned below, such as id, userId and asid, keeps
// its default. A field added to UserData has to be added here too if it is to travel.
UserData UserData::Copy() const {
    UserData copy;
    copy.userHash = userHash;
    copy.userName = userName;
    copy.avatarUrl = avatarUrl;
    copy.metaLevel = metaLevel;
    copy.gameLevel = gameLevel;
    // What is absent here stays as a new record has it.
    auto copyPart = [&](auto UserData::*part) {
        // An absent wallet thus becomes a default wallet in the copy, while absent events stay
        // absent.
        if (this->*part) copy.*part = (this->*part)->Copy();
    };
    copyPart(&UserData::settings);
    copyPart(&UserData::wallet);
    copyPart(&UserData::boosters);
    copyPart(&UserData::userMetaGameData);
    copyPart(&UserData::userCupsData);
    copyPart(&UserData::fortuneWheel);
    copyPart(&UserData::dailyBonus);
    copyPart(&UserData::userStat);
    copyPart(&UserData::userEvents);
    copyPart(&UserData::userMoneyEvents);
    copyPart(&UserData::userSeasonPass);
    for (const UserOffer& offer : userOffers) copy.userOffers.push_back(offer.Copy());
    for (const UserPaymentData& payment : paymentsData) copy.paymentsData.push_back(payment.Copy());
    return copy;
}

} // namespace game

#include "playerdata/apicore/player/UserData.h"

#include "playerdata/apicore/player/JsonInText.h"

namespace game {

template <class Event>
static std::optional<Event> FindEvent(const std::vector<Event>& events, std::string_view eventId) {
    auto found = std::ranges::find(events, eventId, &Event::id);
    if (found == events.end()) return std::nullopt;
    return *found;
}

template <class Event>
static std::vector<Event> PutEvent(std::vector<Event> events, const Event& event) {
    auto found = std::ranges::find(events, event.id, &Event::id);
    if (found == events.end()) {
        events.push_back(event);
    } else {
        *found = event;
    }
    return events;
}

template <class Event, class Container>
static std::vector<Event> ReadEvents(const std::optional<Container>& container) {
    if (!container) return {};
    return FromJsonText<std::vector<Event>>(container->userEventsJson, "UserEventsJson");
}

template <class Event, class Container>
static void WriteEvents(std::optional<Container>& container, const std::vector<Event>& events) {
    if (!container) container.emplace();
    container->userEventsJson = engine::WriteJson(events);
}

std::vector<UserEventData> UserData::GetUserEvents() const { return ReadEvents<UserEventData>(userEvents); }
std::optional<UserEventData> UserData::GetUserEvent(std::string_view eventId) const {
    return FindEvent(GetUserEvents(), eventId);
}
void UserData::SetUserEvent(const UserEventData& userEventData) {
    SetUserEvents(PutEvent(GetUserEvents(), userEventData));
}
void UserData::SetUserEvents(const std::vector<UserEventData>& events) { WriteEvents(userEvents, events); }

std::vector<UserMoneyEventData> UserData::GetUserMoneyEvents() const {
    return ReadEvents<UserMoneyEventData>(userMoneyEvents);
}
std::optional<UserMoneyEventData> UserData::GetUserMoneyEvent(std::string_view eventId) const {
    return FindEvent(GetUserMoneyEvents(), eventId);
}
void UserData::SetUserMoneyEvent(const UserMoneyEventData& userEventData) {
    SetUserMoneyEvents(PutEvent(GetUserMoneyEvents(), userEventData));
}
void UserData::SetUserMoneyEvents(const std::vector<UserMoneyEventData>& events) {
    WriteEvents(userMoneyEvents, events);
}

void UserData::FillAbsent() {
    auto fill = [](auto&... parts) { ((parts ? void() : void(parts.emplace())), ...); };
    fill(settings, wallet, boosters, userMetaGameData, userCupsData, fortuneWheel, dailyBonus, userStat);
}

UserData UserData::Copy() const {
    UserData copy;
    copy.userHash = userHash;
    copy.userName = userName;
    copy.avatarUrl = avatarUrl;
    copy.metaLevel = metaLevel;
    copy.gameLevel = gameLevel;
    // What is absent here stays as a new record has it.
    auto copyPart = [&](auto UserData::*part) {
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

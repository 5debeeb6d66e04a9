/*
 * Fetches the standings of an event and hands them to the derived class through Show. UpdateList
 * turns the indicator on and sends a request unless one is already under way; Response joins the
 * reply with the player's record and the configuration before anything is drawn.
 */
#include "events/live/EventLeaderboard.h"

#include "events/live/EventPopup.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/EventsUtil.h"
#include "server/client/EventsRequestManager.h"

namespace game {

std::string EventLeaderboard::EventId() const {
    auto* popup = Owner().GetInParents<EventPopup>();
    return popup ? popup->EventId() : "";
}

void EventLeaderboard::UpdateList() {
    SetActive(loadingIndicator, true);
    LeaderboardRequest();
}

void EventLeaderboard::LeaderboardRequest() {
    if (leaderboardRequestInProcess) return;
    leaderboardRequestInProcess = true;
    // The reply may come after this component is gone, so the callback holds a Ref and tests it.
    auto respond = [self = engine::Ref(*this)](const APIEventLeaderboardDataMessage& reply) {
        if (self) self->Response(reply);
    };
    EventsRequestManager::Instance().GetEventLeaderboard(EventId(), CompleteIfNeed(), respond);
}

void EventLeaderboard::Response(const APIEventLeaderboardDataMessage& reply) {
    // Cleared before the early return, otherwise one failed reply would block every later request.
    // The indicator stays on in that case.
    leaderboardRequestInProcess = false;
    const UserEventData* event = UserDataManager::Instance().GetUserEvent(EventId());
    const EventData* config = EventsUtil::GetEvent(EventsDataLoader::EventsData(), EventId());
    if (!IsLive() || !reply.Succeeded() || !event || !config) return;
    SetActive(loadingIndicator, false);
    Show(ParticipantsOf(reply.content, *event, UserDataManager::UserData().id, Places()), *config);
}

} // namespace game

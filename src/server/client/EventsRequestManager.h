#pragma once

#include <functional>
#include <map>

#include "engine/World.h"
#include "playerdata/apicore/api/SessionReplies.h"

namespace game {

// The leaderboards of live events. An answer is good for half a minute, so that screens opened one after the other
// don't ask again, unless the player's events change meanwhile.
class EventsRequestManager : public engine::Service {
public:
    using Received = std::function<void(const APIEventLeaderboardDataMessage& message)>;

    EventsRequestManager();
    static EventsRequestManager& Instance() { return engine::World::Current().Get<EventsRequestManager>(); }

    // After a failure the message has its code and no rows; unless it is NO_INTERNET_CONNECTION, the player is told,
    // too. `completeIfNeed` ends an event whose time is over.
    void GetEventLeaderboard(const std::string& eventId, bool completeIfNeed, Received onMessageReceived);
    void ResetEventsCache();

    // Live events go on without the player. Where the far server leads them it is asked behind the player's back, and
    // whoever asked may be gone by the time it answers.
    static void UpdateEvents();

private:
    struct EventLeaderboardCache {
        int64_t requestTime = 0; // 0: out of date
        bool cachedWithCompletedIfNeed = false;
        APIEventLeaderboardDataMessage message;
    };

    void AskServer(const std::string& eventId, bool completeIfNeed, const Received& onMessageReceived);

    std::map<std::string, EventLeaderboardCache> eventsCaches;
};

} // namespace game

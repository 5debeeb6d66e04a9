#pragma once

#include "engine/World.h"
#include "events/live/Participants.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "playerdata/apicore/files/EventsData.h"

namespace game {

// Base of everything that shows who takes part in an event. Whenever it is switched on it asks for the newest state;
// until that comes, a sign turns.
class EventLeaderboard : public engine::Component {
public:
    virtual void UpdateList();

    void OnEnable() { UpdateList(); }

    template <class V> static void Fields(V& v) { v("loadingIndicator", &EventLeaderboard::loadingIndicator); }

protected:
    // Of the popup around it.
    virtual std::string EventId() const;
    // An event whose prizes are all gone ends with this look at it.
    virtual bool CompleteIfNeed() const { return false; }
    virtual size_t Places() const { return 0; } // so many lines are filled
    virtual void Show(const std::vector<Participant>& participants, const EventData& config) = 0;

private:
    void LeaderboardRequest();
    void Response(const APIEventLeaderboardDataMessage& reply);

    engine::Ref<engine::Object> loadingIndicator;
    bool leaderboardRequestInProcess = false;
};

} // namespace game

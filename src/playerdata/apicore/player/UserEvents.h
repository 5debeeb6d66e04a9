#pragma once

#include "playerdata/apicore/player/JsonList.h"
#include "playerdata/apicore/player/UserEventData.h"
#include "playerdata/apicore/player/UserMoneyEventData.h"

namespace game {

// All timed events of a player in one text, as the server keeps them. UserData turns it into a list and back.
struct UserEvents {
    int id = 0;
    JsonList<UserEventData> userEventsJson;
    int userDataId = 0;

    UserEvents Copy() const { return {.userEventsJson = userEventsJson}; }

    template <class V> static void Fields(V& v) {
        v("Id", &UserEvents::id);
        v("UserEventsJson", &UserEvents::userEventsJson).NullWhenEmpty();
        v("UserDataId", &UserEvents::userDataId);
    }
};

// The same for the treasure events.
struct UserMoneyEvents {
    int id = 0;
    JsonList<UserMoneyEventData> userEventsJson;
    int userDataId = 0;

    UserMoneyEvents Copy() const { return {.userEventsJson = userEventsJson}; }

    template <class V> static void Fields(V& v) {
        v("Id", &UserMoneyEvents::id);
        v("UserEventsJson", &UserMoneyEvents::userEventsJson).NullWhenEmpty();
        v("UserDataId", &UserMoneyEvents::userDataId);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::UserEvents)
DESCRIBED_ELSEWHERE(game::UserMoneyEvents)

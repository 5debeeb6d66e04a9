#pragma once

#include "engine/World.h"

namespace game {

// Where the rewards of one kind fly to: the coin counter, the button of an event, a booster. Its key is the name of the
// reward ("Gold", "SpinPoint") or the id of the event. Whoever lets something fly asks for the place by key, and need
// not know who counts it.
//
//     <FlightTarget key="Gold"/>
class FlightTarget : public engine::Component {
public:
    // The last one that can be seen; null where nothing counts this kind.
    static FlightTarget* Find(std::string_view key);

    std::string key;
    engine::Signal<int, int> landed; // the amount and the id of the reward; each of its icons tells it

    template <class V> static void Fields(V& v) { v("key", &FlightTarget::key); }
};

} // namespace game

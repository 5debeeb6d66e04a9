#pragma once

#include <map>

#include "engine/fields/JsonFields.h"
#include "playerdata/apicore/files/EventsData.h"

namespace game {

// What a level has collected for the live events. Travels to the server as {"RocketInit": 3, "LevelComplete": 1}.
class EventsEntitiesCounter {
public:
    using Counts = std::map<EventEntityType, int>;

    const Counts& Counter() const { return counter; }
    void CountEventEntity(EventEntityType eventEntity, int amount) { counter[eventEntity] += amount; }
    void Clear() { counter.clear(); }
    // Of the kind that this event collects.
    int GetEventEntityAmount(std::string_view eventId) const;
    std::string ToJson() const { return engine::WriteJson(counter); }

private:
    Counts counter;
};

} // namespace game

#pragma once

#include "board/model/GameItem.h"
#include "engine/World.h"
#include "level/events/EventsEntitiesCounter.h"

namespace game {

// Counts in the running level what live events ask for: bonuses made, chips of a colour, chips gathered by a colour
// bomb.
class EventsController : public engine::Component {
public:
    static EventsController* Instance() { return instance.Get(); }

    EventsEntitiesCounter eventsEntitiesCounter;

    void CountGameItemInit(GameItem gameItem, int amount);
    void CountGameItemKill(GameItem gameItem, ItemColor itemColor, int amount);
    void CountGameItemAffectedByRainbow(int amount);

    // One of the player's events wants these now.
    static bool HasActiveEventForEntity(EventEntityType entityType);

    void Awake() { instance = *this; }

private:
    static inline engine::Ref<EventsController> instance;
};

} // namespace game

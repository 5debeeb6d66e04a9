#pragma once

#include "board/model/GameItem.h"
#include "foundation/base/Singleton.h"
#include "level/events/EventsEntitiesCounter.h"

namespace game {

// Counts in the running level what live events ask for: bonuses made, chips of a colour, chips gathered by a colour
// bomb.
class EventsController : public SceneController<EventsController> {
public:
    EventsEntitiesCounter eventsEntitiesCounter;

    void CountGameItemInit(GameItem gameItem, int amount);
    void CountGameItemKill(GameItem gameItem, ItemColor itemColor, int amount);
    void CountGameItemAffectedByRainbow(int amount);

    // One of the player's events wants these now.
    static bool HasActiveEventForEntity(EventEntityType entityType);
};

} // namespace game

/*
 * Looks up the collected amount for an event's target; an unlisted event and a target not counted
 * yet both give 0.
 */
#include "level/events/EventsEntitiesCounter.h"

#include "playerdata/apicore/EventsUtil.h"

namespace game {

int EventsEntitiesCounter::GetEventEntityAmount(std::string_view eventId) const {
    const EventData* event = EventsUtil::GetEvent(EventsUtil::EventsData(), eventId);
    auto found = event ? counter.find(event->target) : counter.end();
    return found == counter.end() ? 0 : found->second;
}

} // namespace game

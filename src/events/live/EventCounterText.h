#pragma once

#include "engine/animation/Animator.h"
#include "engine/text/Text.h"
#include "playerdata/apicore/files/EventsData.h"

namespace game {

// A "+2" with the picture of what an event collects, which rises over the board of a level and fades.
class EventCounterText : public engine::Component {
public:
    void Init(EventEntityType entityType, int amount);
    void InitCounter(EventEntityType entityType, int amount);
    // Adds up what comes in quick succession, and shows it bit by bit.
    void UpdateCounter(EventEntityType entityType, int amount, float waitTime);

    template <class V> static void Fields(V& v) {
        v("text", &EventCounterText::text);
        v("animator", &EventCounterText::animator);
    }

private:
    engine::Routine ShowTotal(EventEntityType entityType, float wait);

    engine::Ref<engine::Text> text;
    engine::Ref<engine::Animator> animator;
    int updateCounter = 0;
    int entitiesCounter = 0;
};

} // namespace game

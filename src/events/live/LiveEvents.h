#pragma once

#include "engine/scenes/Templates.h"

namespace game {

// Brings the live events to the map and to the popup before a level, which know nothing of them. It stands in the first
// scene of the game.
class LiveEvents : public engine::Component {
public:
    void Awake();

    template <class V> static void Fields(V& v) {
        v("mapButtons", &LiveEvents::mapButtons);
        v("levelCard", &LiveEvents::levelCard);
    }

private:
    engine::Template mapButtons;
    engine::Template levelCard;
};

} // namespace game

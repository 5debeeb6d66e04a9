#pragma once

#include "engine/scenes/Templates.h"

namespace game {

// Opens the shop when the game starts, and brings its offers to the map, which knows neither. It stands in the first
// scene.
class Shop : public engine::Component {
public:
    void Awake();

    template <class V> static void Fields(V& v) {
        v("mapButtons", &Shop::mapButtons);
        v("noAdsButton", &Shop::noAdsButton);
        v("coinTimer", &Shop::coinTimer);
    }

private:
    engine::Template mapButtons; // of the offers
    engine::Template noAdsButton;
    engine::Template coinTimer;
};

} // namespace game

#pragma once

#include "foundation/screens/ScreenBase.h"

namespace game {

// Sells a game without adverts.
class NoAdsPopup : public ScreenBase {
public:
    void Buy();

    template <class V> static void Operations(V& v) { v("Buy", &NoAdsPopup::Buy); }
};

} // namespace game

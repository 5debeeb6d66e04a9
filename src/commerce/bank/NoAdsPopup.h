#pragma once

#include "foundation/screens/ScreenBase.h"
#include "playerdata/UserDataUpdateListener.h"

namespace game {

// Sells a game without adverts.
class NoAdsPopup : public ScreenBase {
public:
    void Buy();

    template <class V> static void Operations(V& v) { v("Buy", &NoAdsPopup::Buy); }
};

// The way to it on the map. It is there as long as adverts come between levels, so it goes with the first purchase.
class NoAdsMetaButton : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;
};

} // namespace game

#pragma once

#include <map>

#include "engine/scenes/Templates.h"
#include "playerdata/UserDataUpdateListener.h"
#include "playerdata/apicore/files/OffersData.h"

namespace game {

// Gives the map a button for each running offer. Offers that share a popup share a button.
class OffersContainer : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;

    void Awake();

    template <class V> static void Fields(V& v) { v("button", &OffersContainer::button); }

private:
    void AddOffer(const Offer& offer);
    void CleanButtonsContainer();

    engine::Template button;
    std::map<std::string, engine::Ref<engine::Object>> existOffersButtons; // by the name of the popup
};

} // namespace game

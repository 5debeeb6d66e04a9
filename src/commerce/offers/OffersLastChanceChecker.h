#pragma once

#include "engine/World.h"
#include "playerdata/apicore/files/OffersData.h"

namespace game {

// Shows an offer once more shortly before it ends, while the player has nothing else to do on the map.
class OffersLastChanceChecker : public engine::Component {
public:
    void Update();

private:
    void UseLastChance(UserOffer& userOffer, const Offer& offer);
};

} // namespace game

#pragma once

#include <functional>
#include <string>

#include "engine/World.h"
#include "playerdata/apicore/files/OffersData.h"

namespace game {

// What the way from scene to scene asks of the folders above: the board, the map, the adverts. Each of them puts its
// own functions here when it starts; without them nothing has to be waited for.
struct LoadingPort : engine::Service {
    static LoadingPort& Instance() { return engine::World::Current().Get<LoadingPort>(); }

    // --- level
    // Reads a level and makes it the one that "GameScene" opens with. The reason of a failure is for the log.
    std::function<void(const std::string& levelId, std::function<void()> ready,
                       std::function<void(const std::string& reason)> failed)>
        prepareLevel = [](const auto&, const auto&, const auto& failed) { failed("there are no levels"); };
    // Brings the pictures of everything on that level's board; they are kept until the player is back on the map.
    std::function<void(std::function<void(float)> progress, std::function<void()> done)> bringLevelItems =
        [](const auto&, const auto& done) { done(); };
    std::function<void()> dropLevelItems = [] {};

    // --- map
    // Whether it knows all that it shows; the curtain stays closed until then.
    std::function<bool()> mapIsReady = [] { return true; };

    // --- shop
    // The offers that wait to be shown.
    std::function<std::vector<Offer>()> pendingOffers = [] { return std::vector<Offer>(); };

    // --- adverts
    // Shows one between two scenes and says when it is over, watched or not. False where there is none to show.
    std::function<bool(std::function<void()> ended)> showInterstitial = [](const auto&) { return false; };
};

} // namespace game

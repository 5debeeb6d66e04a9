#pragma once

#include "engine/World.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"

namespace game {

// Where products of the bank are bought with real money. Until a shop fills this in, there is none, and whoever wants
// to buy is told so.
//
//     StorePort::Instance().buy("seasonpass1", [](bool bought) { ... });
//
// What was bought is in the player's record, and everybody who shows it has been told, before `done` is called. Who
// need not know leaves it empty.
struct StorePort : engine::Service {
    static StorePort& Instance() { return engine::World::Current().Get<StorePort>(); }

    static constexpr const char* noPrice = "---";

    // It knows its products and their prices.
    std::function<bool()> isReady = [] { return false; };
    // From now on; prices that are shown have to be read again.
    engine::Signal<> connected;
    // As the player sees it: "$4.99".
    std::function<std::string(const std::string& productId)> priceText = [](const auto&) { return noPrice; };
    // One purchase at a time; until it has ended nothing else is sold, and what sells stays open.
    std::function<bool()> isPaying = [] { return false; };
    std::function<void(const std::string& productId, std::function<void(bool bought)> done)> buy =
        [](const auto&, const auto& done) {
            InfoWindow::Instance().Show(Localize("Error"), Localize("StoreClosed"));
            if (done) done(false);
        };
};

} // namespace game

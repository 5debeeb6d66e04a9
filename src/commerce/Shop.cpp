/*
 * On waking, ties the store's start to the startup port's `begin` and hands the shop's buttons and
 * coin timer to the map's guests.
 */
#include "commerce/Shop.h"

#include "commerce/store/StoreController.h"
#include "meta/flow/MapGuests.h"
#include "server/startup/StartupPort.h"

namespace game {

static const engine::Register<Shop> known;

void Shop::Awake() {
    StartupPort::Instance().begin.Connect(*this, [] { StoreController::Instance().Init(); });
    auto& guests = MapGuests::Instance();
    for (const engine::Template& button : {mapButtons, noAdsButton}) guests.AddToSidePanel(button);
    guests.coinsCounter = {coinTimer};
}

} // namespace game

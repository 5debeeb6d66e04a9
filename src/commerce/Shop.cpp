#include "commerce/Shop.h"

#include "commerce/store/StoreController.h"
#include "server/startup/StartupPort.h"

namespace game {

static const engine::Register<Shop> known;

void Shop::Awake() {
    StartupPort::Instance().begin.Connect(*this, [] { StoreController::Instance().Init(); });
}

} // namespace game

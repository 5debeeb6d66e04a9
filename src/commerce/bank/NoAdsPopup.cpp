#include "commerce/bank/NoAdsPopup.h"

#include "commerce/store/StoreController.h"

namespace game {

static const engine::Register<NoAdsPopup> known;

void NoAdsPopup::Buy() { StoreController::Instance().Purchase("noads"); }

} // namespace game

/*
 * Sets the timer at the start and again at each OffersActionsUpdateEvent, since offers can begin
 * or end while the counter is on the screen.
 */
#include "commerce/offers/CoinsUIStateChanger.h"

#include "commerce/offers/OffersManager.h"

namespace game {

static const engine::Register<CoinsUIStateChanger> known;

void CoinsUIStateChanger::Start() {
    UniversalEventBus::EventBus().Subscribe<OffersActionsUpdateEvent>(*this, [this](const auto&) { ShowTimer(); });
    ShowTimer();
}

void CoinsUIStateChanger::ShowTimer() {
    timer->SetActive(OffersManager::Instance().HasAction<offers::CoinUIModifyAction>());
}

} // namespace game

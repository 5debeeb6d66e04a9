/*
 * Switches one slot between its usual and its offer look, at the start and at each change of
 * offers, and tells BankItemUI the same answer so that look and price agree.
 */
#include "commerce/bank/BankItemStateChanger.h"

#include "commerce/offers/OffersManager.h"

namespace game {

static const engine::Register<BankItemStateChanger> known;

static constexpr const char* ChangingItem = "moneypack3";

void BankItemStateChanger::Start() {
    // BankItemUI::Init must have set the id by now; any other pack never subscribes.
    if (bankItem->BankSlotId() != ChangingItem) return;
    previousPrice->SetProduct(ChangingItem);
    UniversalEventBus::EventBus().Subscribe<OffersActionsUpdateEvent>(*this, [this](const auto&) { ShowState(); });
    ShowState();
}

void BankItemStateChanger::ShowState() {
    bool isOffer = OffersManager::Instance().HasAction<offers::BankSlotModifyAction>();
    generalSlot->SetActive(!isOffer);
    offerSlot->SetActive(isOffer);
    bankItem->MarkAsOfferSlot(isOffer);
}

} // namespace game

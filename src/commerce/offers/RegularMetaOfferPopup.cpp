#include "commerce/offers/RegularMetaOfferPopup.h"

#include "commerce/offers/OffersManager.h"

namespace game {

static const engine::Register<RegularMetaOfferPopup> known;

void RegularMetaOfferPopup::Fill(const Offer& offer) {
    offerData = offer;
    timer->SetOffer(offer.offerID);
    if (offerIdText) offerIdText->text = offer.offerID;

    const auto& packs = offer.offerPacks.offerPacks;
    const UserOffer* userOffer = OffersManager::FindUserOffer(offer.offerID);
    auto states = userOffer ? userOffer->GetSlotsStates() : std::vector<SpecialOfferSlotState>();
    for (size_t i = 0; i < slots.size(); ++i) {
        bool isOnSale = i < packs.size() && i < states.size() && states[i] == SpecialOfferSlotState::Available;
        slots[i]->Owner().SetActive(isOnSale);
        if (isOnSale) slots[i]->UpdateSlot(packs[i], static_cast<int>(i), i + 1 == packs.size());
    }
}

} // namespace game

/*
 * Lays one offer out over the popup's slots, matching pack, sale state and slot by index. Fill
 * keeps a copy of the offer, because a slot asks the popup for the offer's id when it buys. Update
 * then sizes the slots by which of them Fill left visible.
 */
#include "commerce/offers/RegularMetaOfferPopup.h"

#include "commerce/offers/OffersManager.h"
#include "foundation/widgets/PortraitPlace.h"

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
        // Packs come from the offer and states from the player's entry, so the shorter list
        // decides: 2 packs with 1 state fill slot 0 only, and without an entry no slot is seen.
        bool isThere = i < packs.size() && i < states.size();
        slots[i]->Owner().SetActive(isThere);
        if (!isThere) continue;
        slots[i]->UpdateSlot(packs[i], static_cast<int>(i), i + 1 == packs.size());
        // Has to follow UpdateSlot, which may switch on the discount and golden parts that a sold
        // pack must not show.
        slots[i]->UpdateActiveState(states[i] == SpecialOfferSlotState::Available);
    }
}

bool RegularMetaOfferPopup::IsAlone(const RegularMetaOfferSlot& slot) const {
    return std::ranges::none_of(slots, [&](const auto& other) { return other != &slot && other->Owner().IsActive(); });
}

// A tall window has room for two packs, which one alone fills too.
void RegularMetaOfferPopup::Update() {
    constexpr float Large = 1.5f;
    bool portrait = PortraitPlace::IsPortrait(GetWorld());
    for (const auto& slot : slots) slot->Owner().SetLocalScale(portrait && IsAlone(*slot) ? Large : 1);
}

} // namespace game

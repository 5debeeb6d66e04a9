#pragma once

#include "commerce/offers/OfferTimer.h"
#include "commerce/offers/RegularMetaOfferSlot.h"
#include "foundation/screens/ScreenArgument.h"

namespace game {

// The popup of an offer: a market stall with one or two packs. All offers have this one; a file for each says its title
// and its pictures.
class RegularMetaOfferPopup : public ScreenWith<Offer> {
public:
    void Fill(const Offer& offer) override;
    void Update();
    const Offer& OfferData() const { return offerData; }

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("timer", &RegularMetaOfferPopup::timer);
        v("slots", &RegularMetaOfferPopup::slots);
        v("offerIdText", &RegularMetaOfferPopup::offerIdText);
    }

private:
    bool IsAlone(const RegularMetaOfferSlot& slot) const;

    Offer offerData;
    engine::Ref<OfferTimer> timer;
    std::vector<engine::Ref<RegularMetaOfferSlot>> slots;
    engine::Ref<engine::Text> offerIdText; // for developers
};

} // namespace game

#pragma once

#include "commerce/offers/OfferTimer.h"
#include "foundation/buttons/ButtonComponent.h"

namespace game {

// Opens the popup of a running offer, and goes when the offer is over.
class RegularMetaOfferButton : public ButtonComponent {
public:
    void Init(const std::string& id, const std::string& sceneName);
    const std::string& OfferId() const { return offerId; }

    void OnClick() override;
    void Update();

    template <class V> static void Fields(V& v) {
        v("offerId", &RegularMetaOfferButton::offerId);
        v("timer", &RegularMetaOfferButton::timer);
        v("icon", &RegularMetaOfferButton::icon);
    }

private:
    std::string offerId;
    engine::Ref<OfferTimer> timer;
    engine::Ref<engine::Image> icon;
};

} // namespace game

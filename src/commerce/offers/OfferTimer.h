#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Image.h"

namespace game {

// The time that is left of an offer. Its plate turns red in the last hour.
class OfferTimer : public engine::Component {
public:
    void SetOffer(std::string id);

    void Awake();
    void Update();

    template <class V> static void Fields(V& v) {
        v("offerId", &OfferTimer::offerId);
        v("text", &OfferTimer::text);
        v("plate", &OfferTimer::plate);
        v("lastHour", &OfferTimer::lastHour);
    }

private:
    std::string offerId;
    engine::Ref<engine::Text> text;
    engine::Ref<engine::Image> plate;
    engine::Sprite lastHour;
    engine::Sprite earlier;
};

} // namespace game

#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "playerdata/apicore/RewardData.h"

namespace game {

// A reward in an offer, where there is little room: times are written as hours.
class OfferRewardItem : public engine::Component {
public:
    void Init(const RewardData& reward);

    template <class V> static void Fields(V& v) {
        v("text", &OfferRewardItem::text);
        v("icon", &OfferRewardItem::icon);
        v("alwaysShowAmount", &OfferRewardItem::alwaysShowAmount);
    }

private:
    engine::Ref<engine::Text> text;
    engine::Ref<engine::Image> icon;
    bool alwaysShowAmount = false;
};

} // namespace game

#pragma once

#include "commerce/bank/PackContents.h"
#include "commerce/bank/StorePriceText.h"
#include "playerdata/apicore/files/OffersData.h"

namespace game {

// One pack of an offer: what it holds, by how much it is cheaper, and its price.
class RegularMetaOfferSlot : public engine::Component {
public:
    // The last pack of an offer is the one to look at.
    void UpdateSlot(const offers::Pack& pack, int index, bool isLast);
    // What is sold already stays, with a tick in place of its price.
    void UpdateActiveState(bool isOnSale);
    void Buy();

    template <class V> static void Fields(V& v) {
        v("price", &RegularMetaOfferSlot::price);
        v("discountContainer", &RegularMetaOfferSlot::discountContainer);
        v("discountText", &RegularMetaOfferSlot::discountText);
        v("coinsContainer", &RegularMetaOfferSlot::coinsContainer);
        v("commonContainer", &RegularMetaOfferSlot::commonContainer);
        v("itemsContainer", &RegularMetaOfferSlot::itemsContainer);
        v("coinsTexts", &RegularMetaOfferSlot::coinsTexts);
        v("contents", &RegularMetaOfferSlot::contents);
        v("noAdIcon", &RegularMetaOfferSlot::noAdIcon);
        v("goldenLook", &RegularMetaOfferSlot::goldenLook);
        v("buyButton", &RegularMetaOfferSlot::buyButton);
        v("completeMark", &RegularMetaOfferSlot::completeMark);
        v("productIdText", &RegularMetaOfferSlot::productIdText);
    }
    template <class V> static void Operations(V& v) { v("Buy", &RegularMetaOfferSlot::Buy); }

private:
    void ShowRewards(const std::vector<RewardData>& rewards);

    engine::Ref<StorePriceText> price;
    engine::Ref<engine::Object> discountContainer;
    engine::Ref<engine::Text> discountText;
    // One of these is seen: nothing but coins, coins and more, no coins at all.
    engine::Ref<engine::Object> coinsContainer;
    engine::Ref<engine::Object> commonContainer;
    engine::Ref<engine::Object> itemsContainer;
    std::vector<engine::Ref<engine::Text>> coinsTexts;
    engine::Ref<PackContents> contents;
    engine::Ref<engine::Object> noAdIcon;
    std::vector<engine::Ref<engine::Object>> goldenLook;
    engine::Ref<engine::Object> buyButton;
    engine::Ref<engine::Object> completeMark;
    engine::Ref<engine::Text> productIdText; // for developers
    int slotID = 0;
};

} // namespace game

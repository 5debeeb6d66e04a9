#pragma once

#include "commerce/bank/PackContents.h"
#include "commerce/bank/StorePriceText.h"
#include "engine/animation/Animator.h"
#include "playerdata/apicore/files/BankData.h"

namespace game {

// One pack of the bank, with its price. During an offer that asks for it, a pack may become the offer's slot: then it
// shows and sells that one's product.
class BankItemUI : public engine::Component {
public:
    void Init(const BankDataItem& item);
    void Buy();
    void MarkAsOfferSlot(bool on);
    const std::string& BankSlotId() const { return bankSlotId; }

    void Show() { animator->SetBool("Show", true); }
    void Hide() { animator->SetBool("Show", false); }

    template <class V> static void Fields(V& v) {
        v("iconPlace", &BankItemUI::iconPlace);
        v("contentText", &BankItemUI::contentText);
        v("price", &BankItemUI::price);
        v("animator", &BankItemUI::animator);
        v("bestPriceLabel", &BankItemUI::bestPriceLabel);
        v("mostPopularLabel", &BankItemUI::mostPopularLabel);
        v("goldenLook", &BankItemUI::goldenLook);
        v("contents", &BankItemUI::contents);
    }
    template <class V> static void Operations(V& v) { v("Buy", &BankItemUI::Buy); }

private:
    static constexpr const char* offerItemId = "onetimeoffer";

    std::string bankSlotId;
    bool isActiveOfferSlot = false;
    engine::Ref<engine::Object> iconPlace;
    engine::Ref<engine::Text> contentText; // its coins
    engine::Ref<StorePriceText> price;
    engine::Ref<engine::Animator> animator;

    // --- of large packs
    engine::Ref<engine::Object> bestPriceLabel;
    engine::Ref<engine::Object> mostPopularLabel;
    std::vector<engine::Ref<engine::Object>> goldenLook; // comes with either label
    engine::Ref<PackContents> contents;
};

} // namespace game

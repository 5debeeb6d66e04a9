/*
 * Shows one pack of an offer and starts its purchase. UpdateSlot fills in price, discount and
 * rewards and remembers the index; UpdateActiveState then takes away what a sold pack shouldn't
 * show. Buy joins that index with the offer id held by the popup above it.
 */
#include "commerce/offers/RegularMetaOfferSlot.h"

#include "commerce/offers/OffersManager.h"
#include "commerce/offers/RegularMetaOfferPopup.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"

namespace game {

static const engine::Register<RegularMetaOfferSlot> known;

void RegularMetaOfferSlot::UpdateSlot(const offers::Pack& pack, int index, bool isLast) {
    slotID = index;
    price->SetProduct(pack.productID);
    for (const auto& part : goldenLook) part->SetActive(isLast);
    if (productIdText) productIdText->text = pack.productID;
    if (!contents) return; // developers see no more
    discountContainer->SetActive(pack.discount > 0);
    Say(*discountText, "OfferDiscount", pack.discount);
    noAdIcon->SetActive(pack.noAdIcon);
    ShowRewards(pack.rewards);
}

void RegularMetaOfferSlot::UpdateActiveState(bool isOnSale) {
    if (!completeMark) return Owner().SetActive(isOnSale); // developers see only what is left
    completeMark->SetActive(!isOnSale);
    buyButton->SetActive(isOnSale);
    // From here on parts are only switched off. A pack that comes back on sale gets its discount
    // and golden look from UpdateSlot, not from here.
    if (isOnSale) return;
    discountContainer->SetActive(false);
    noAdIcon->SetActive(false);
    for (const auto& part : goldenLook) part->SetActive(false);
}

void RegularMetaOfferSlot::ShowRewards(const std::vector<RewardData>& rewards) {
    auto gold = std::ranges::find(rewards, RewardType::Gold, &RewardData::reward);
    bool hasGold = gold != rewards.end();
    // A list of just 500 gold shows the coins container and the text x500; gold with one more
    // reward picks the common container; no gold, or an empty list, picks the items.
    bool isAlone = rewards.size() == 1;
    coinsContainer->SetActive(hasGold && isAlone);
    commonContainer->SetActive(hasGold && !isAlone);
    itemsContainer->SetActive(!hasGold);
    for (const auto& text : coinsTexts) text->text = hasGold ? "x" + std::to_string(gold->rewardAmount) : "";
    contents->Show(rewards);
}

void RegularMetaOfferSlot::Buy() {
    // The slot has to sit somewhere below the popup, which holds the offer's id.
    auto* popup = Owner().GetInParents<RegularMetaOfferPopup>();
    OffersManager::Instance().BuyOfferSlot(popup->OfferData().offerID, slotID);
    Screens::Instance().ClosePopup();
}

} // namespace game

/*
 * Fills a pack's card from the bank's data and starts its purchase. Init stores the slot's own
 * product, which MarkAsOfferSlot and Buy fall back on, so it has to come first. The offer's
 * product takes its place only while the slot is marked.
 */
#include "commerce/bank/BankItemUI.h"

#include "commerce/offers/OffersManager.h"
#include "commerce/store/StoreController.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/ui/Image.h"
#include "foundation/format/StringExtend.h"
#include "foundation/registries/Registries.h"
#include "playerdata/apicore/OffersUtil.h"

namespace game {

static const engine::Register<BankItemUI> known;

static void ShowIcon(engine::Object& place, const std::string& name) {
    // Clears the place first, so that another Init doesn't pile one icon on the other.
    place.DestroyChildrenNow();
    engine::Object* icon = BankResources::Instance().GetPackIcon(name).Make(place.GetWorld(), &place);
    if (icon) icon->GetBelow<engine::Image>()->sprite = engine::Sprites().Find("shop/" + name);
}

void BankItemUI::Init(const BankDataItem& item) {
    bankSlotId = item.itemId;
    price->SetProduct(item.itemId);
    ShowIcon(*iconPlace, item.icon);
    // Without a Gold reward the text stays as it was; with several, the last one wins.
    for (const RewardData& reward : item.rewards)
        if (reward.reward == RewardType::Gold) contentText->text = StringExtend::FormatThousands(reward.rewardAmount);
    // `contents` also stands for the labels: a pack without it leaves before they are touched.
    if (!contents) return;
    bestPriceLabel->SetActive(item.bestPrice);
    mostPopularLabel->SetActive(item.mostPopular);
    for (const auto& part : goldenLook) part->SetActive(item.bestPrice || item.mostPopular);
    contents->Show(item.rewards);
}

void BankItemUI::MarkAsOfferSlot(bool on) {
    isActiveOfferSlot = on;
    price->SetProduct(on ? offerItemId : bankSlotId);
}

void BankItemUI::Buy() {
    const UserData& player = UserDataManager::UserData();
    // The offer is checked again at the press: if it has ended since the slot was marked, the
    // slot's own pack is bought.
    bool fromOffer = isActiveOfferSlot && OffersUtil::IsOfferActive(player, 0, OffersManager::oneTimeOffer);
    StoreController::Instance().Purchase(fromOffer ? offerItemId : bankSlotId);
}

} // namespace game

#pragma once

#include "commerce/bank/BankItemUI.h"
#include "commerce/bank/BankRow.h"
#include "foundation/screens/ScreenBase.h"

namespace game {

// Small packs stand two by two, one above the other.
struct BankSmallItemGroup : engine::Component {};

// The bank, where packs of coins are sold for money. First it shows a few; a last card in the row brings all others.
class BankPopup : public ScreenBase {
public:
    void Show() override;
    void Hide() override;
    void ShowAll();
    void Close();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("smallItem", &BankPopup::smallItem);
        v("bigItem", &BankPopup::bigItem);
        v("smallItemsGroup", &BankPopup::smallItemsGroup);
        v("showAllCard", &BankPopup::showAllCard);
        v("defaultPacks", &BankPopup::defaultPacks);
        v("defaultForPayPacks", &BankPopup::defaultForPayPacks);
        v("forPayAllPacks", &BankPopup::forPayAllPacks);
        v("oneTimeOfferPack", &BankPopup::oneTimeOfferPack);
        v("packs", &BankPopup::packs);
        v("row", &BankPopup::row);
        v("startAnimationDelay", &BankPopup::startAnimationDelay);
        v("showDelay", &BankPopup::showDelay);
    }
    template <class V> static void Operations(V& v) {
        v("ShowAll", &BankPopup::ShowAll);
        v("Close", &BankPopup::Close);
    }

private:
    using Items = std::vector<engine::Ref<BankItemUI>>;

    void InitDefaultItems();
    Items InitAllItems();
    BankItemUI* AddPack(const std::string& itemId);
    engine::Object& GetFreeGroup();
    std::vector<BankItemUI*> AllItems() const { return packs->GetAllBelow<BankItemUI>(true); }

    void SetShowAll(bool on);
    void TakeOut(engine::Object& leaving);
    void Clear();
    void ClearGroups();
    void Appear(const Items& items, bool showAll);
    engine::Routine AppearanceAnimation(Items items, bool showAll);

    engine::Template smallItem; // for a pack with coins only
    engine::Template bigItem;
    engine::Template smallItemsGroup;
    engine::Ref<engine::Animator> showAllCard;

    // Products of the bank.
    std::vector<std::string> defaultPacks;
    std::vector<std::string> defaultForPayPacks; // for who has paid before
    std::vector<std::string> forPayAllPacks;     // these come first in their full row
    std::string oneTimeOfferPack;                // takes the first place while an offer asks for it

    engine::Ref<engine::Object> packs;
    engine::Ref<BankRow> row;
    float startAnimationDelay = 1;
    float showDelay = 0.5f;
    engine::Ref<engine::Job> appearance;
};

} // namespace game

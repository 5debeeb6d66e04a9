/*
 * Builds the bank's row of packs: a short choice at first, the rest after ShowAll. Show empties
 * the row, fills it through AddPack and lets Appear bring the packs in one by one, with the
 * show-all card last. ShowAll sends two packs and the card away, adds what is missing and brings
 * in only the new ones. While a payment runs, neither Close nor ShowAll does anything.
 */
#include "commerce/bank/BankPopup.h"

#include "commerce/offers/OffersManager.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/ports/MapPort.h"
#include "foundation/ports/StorePort.h"
#include "foundation/screens/Screens.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/apicore/BankUtil.h"
#include "playerdata/apicore/PaymentsUtils.h"

namespace game {

static const engine::Register<BankPopup, BankSmallItemGroup> known;

static constexpr float LeavingTime = 0.5f;

static bool HasPaid() { return PaymentsUtils::HasPayments(UserDataManager::UserData()); }

// Facebook's page says late where it runs, and on one kind of device nothing may be sold.
static bool MaySell() {
    if (BuildConfiguration::Instance().platformMode != PlatformMode::FB) return true;
    std::string host = OffersManager::FacebookHost();
    return !host.empty() && host != "IOS";
}

void BankPopup::Show() {
    ScreenBase::Show();
    if (!MaySell()) return;
    // The card may still sit in a small group from the last time, and Clear would destroy it
    // together with that group.
    showAllCard->Owner().SetParent(&row->Owner(), engine::KeepPlace::Local);
    Clear();
    row->Center();
    InitDefaultItems();
    auto items = AllItems();
    Appear({items.begin(), items.end()}, true);
}

void BankPopup::Hide() {
    // Asked before the base class hides the screen, so hiding a bank that isn't open posts
    // nothing.
    if (IsShow() && MapPort::Instance().exists()) UniversalEventBus::EventBus().Post(CloseBankEvent());
    ScreenBase::Hide();
    // Otherwise the routine would go on showing packs, and at its end the card, after everything
    // was hidden.
    if (appearance) appearance->Stop();
    for (BankItemUI* item : AllItems()) item->Hide();
    SetShowAll(false);
}

void BankPopup::Close() {
    if (!StorePort::Instance().isPaying()) Screens::Instance().CloseCurrentScreen();
}

// --- what is in the row

BankItemUI* BankPopup::AddPack(const std::string& itemId) {
    const BankDataItem* item = BankUtil::GetBankItem(itemId);
    // The null may end up in a list of new packs; AppearanceAnimation skips it.
    if (!item) {
        engine::LogError("The bank has no ", itemId);
        return nullptr;
    }
    // A pack with exactly one reward is small and shares a group; any other stands directly in the
    // row.
    bool isSmall = item->rewards.size() == 1;
    engine::Object* made =
        isSmall ? smallItem.Make(GetWorld(), &GetFreeGroup()) : bigItem.Make(GetWorld(), packs.Get());
    auto* shown = made ? made->Get<BankItemUI>() : nullptr;
    if (shown) shown->Init(*item);
    return shown;
}

engine::Object& BankPopup::GetFreeGroup() {
    constexpr size_t Places = 2;
    // The first group with room is taken: three small packs fill one group and half of a second.
    for (auto* group : packs->GetAllBelow<BankSmallItemGroup>(true))
        if (group->Owner().ChildCount() < Places) return group->Owner();
    return *smallItemsGroup.Make(GetWorld(), packs.Get());
}

void BankPopup::InitDefaultItems() {
    // A copy, so that putting the offer in front doesn't change the list for the next Show.
    auto chosen = HasPaid() ? defaultForPayPacks : defaultPacks;
    if (OffersManager::Instance().HasAction<offers::BankSlotModifyAction>()) chosen.front() = oneTimeOfferPack;
    for (const std::string& itemId : chosen) AddPack(itemId);
    // After the packs, so the card gets the place left over, or a group of its own if all are
    // full.
    showAllCard->Owner().SetParent(&GetFreeGroup(), engine::KeepPlace::Local);
}

BankPopup::Items BankPopup::InitAllItems() {
    Items added;
    // Payers get a fresh row in the order of their own list; for others only the small packs are
    // built again.
    if (HasPaid()) {
        Clear();
        for (const std::string& itemId : forPayAllPacks) added.emplace_back(AddPack(itemId));
    } else {
        ClearGroups(); // the large ones stay where they are
    }
    // Has to come after the clearing: small packs that are gone must not count as there, while the
    // payer's packs just added must, or they would appear twice.
    auto before = AllItems();
    auto isThere = [&](const BankDataItem& item) {
        return std::ranges::any_of(before, [&](const auto* shown) { return shown->BankSlotId() == item.itemId; });
    };
    // Special items are left out here; they get in only when a list names them.
    for (const BankDataItem& item : BankDataLoader::BankData().items)
        if (!item.special && !isThere(item)) added.emplace_back(AddPack(item.itemId));
    return added;
}

void BankPopup::Clear() {
    for (BankItemUI* item : AllItems()) item->Owner().DestroyNow();
    ClearGroups();
}

void BankPopup::ClearGroups() {
    // At once, not at the end of the frame: GetFreeGroup and AllItems look at the row right
    // afterwards.
    for (auto* group : packs->GetAllBelow<BankSmallItemGroup>(true)) group->Owner().DestroyNow();
}

// --- how it changes

// Out of the row, which closes up at once, to vanish where it stands.
void BankPopup::TakeOut(engine::Object& leaving) { leaving.SetParent(&row->Owner(), engine::KeepPlace::World); }

void BankPopup::ShowAll() {
    if (StorePort::Instance().isPaying()) return;
    constexpr size_t Leaving = 2;
    auto items = AllItems();
    // The last two packs: of five, those at 3 and 4. The min keeps the unsigned subtraction from
    // wrapping when there are fewer.
    for (size_t i = items.size() - std::min(Leaving, items.size()); i < items.size(); ++i) {
        // Must happen before InitAllItems, which destroys the groups at once and would cut short
        // the half second the pack has to vanish.
        TakeOut(items[i]->Owner());
        items[i]->Hide();
        items[i]->Owner().Destroy(LeavingTime);
    }
    // The card isn't destroyed, only moved out of its group; the next Show uses it again.
    TakeOut(showAllCard->Owner());
    SetShowAll(false);
    Appear(InitAllItems(), false);
    row->SlideToEdge();
}

void BankPopup::SetShowAll(bool on) {
    // The button works only while the card is shown, so it can't be pressed on its way out.
    showAllCard->Owner().GetBelow<engine::Button>(true)->interactable = on;
    showAllCard->SetBool("Show", on);
}

void BankPopup::Appear(const Items& items, bool showAll) {
    // Two runs at once would mix their packs, and an older one could still bring the card back.
    if (appearance) appearance->Stop();
    appearance = Run(AppearanceAnimation(items, showAll));
}

// Takes the list by value, because the routine goes on after the caller's list is gone.
engine::Routine BankPopup::AppearanceAnimation(Items items, bool showAll) {
    co_await engine::Seconds(startAnimationDelay);
    for (const auto& item : items) {
        if (item) item->Show();
        // An empty entry still costs its delay. Four entries bring the card after
        // `startAnimationDelay` plus four times `showDelay`.
        co_await engine::Seconds(showDelay);
    }
    if (showAll) SetShowAll(true);
}

} // namespace game

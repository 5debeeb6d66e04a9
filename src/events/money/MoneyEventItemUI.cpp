/*
 * Runs one pack of a treasure chain from filling it to removing it. Taking it merely starts a
 * request or a purchase; the pack goes on when UserDataUpdated sees the player's record beyond its
 * own step. Then come the reward animation and the checkmark, and after a pause the popup's
 * MoveItems, which hides this pack, moves the others up and unlocks the next. TreasureColor is a
 * separate component that fades a pack from one coloured sprite to another as it changes its
 * point.
 */
#include "events/money/MoneyEventItemUI.h"

#include "events/money/MoneyEventPopup.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/ports/StorePort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "meta/rewards/ChestRewardItem.h"
#include "meta/rewards/RewardChest.h"
#include "meta/rewards/TakenRewardAnimation.h"
#include "playerdata/RewardsResources.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<MoneyEventItemUI, TreasureColor> known;

MoneyEventPopup& MoneyEventItemUI::Popup() const { return *Owner().GetInParents<MoneyEventPopup>(); }

// Holds only after Init and for an event that the popup finds, as neither the index nor the
// pointer is checked here.
const MoneyEventRewards& MoneyEventItemUI::Step() const { return Popup().Event()->eventRewards[dataIndex]; }

// --- what is in it

void MoneyEventItemUI::Init(int index, bool firstItem) {
    dataIndex = index;
    lockImage->SetActive(!firstItem);
    checkmarkImage->SetActive(false);
    SetOpen(firstItem);
    // The price may not be known before the store is connected, so the text is written again then.
    if (!Step().purchaseItemId.empty()) StorePort::Instance().connected.Connect(*this, [this] { ShowPrice(); });
    ShowPrice();
    CreateRewards();
}

void MoneyEventItemUI::ShowPrice() {
    const std::string& product = Step().purchaseItemId;
    Say(*buttonText, product.empty() ? "Button_Free" : "{0}", StorePort::Instance().priceText(product));
}

void MoneyEventItemUI::SetOpen(bool open) {
    interactable = open;
    openButton->SetActive(open);
}

void MoneyEventItemUI::CreateRewards() {
    constexpr float HintScale = 1.4f;
    constexpr size_t Few = 4;
    engine::Object& container = rewardsContainer->Owner();
    const auto& rewards = Step().GetRewards();
    // A step with a chest shows the chest alone, which gets the whole list of rewards; -1 stands
    // for no chest.
    if (Step().chestId != -1) {
        RewardChest* chest = RewardChest::Make(container, "Chest" + std::to_string(Step().chestId), rewards);
        if (!chest) return;
        chest->Owner().SetLocalScale(chestScale);
        chest->HintButton().ScaleHint(HintScale);
        return;
    }
    const bool isSingle = rewards.size() == 1;
    const bool isCrowd = rewards.size() > Few;
    const float scale = isSingle ? singleRewardScale : isCrowd ? crowdScale : multiRewardScale;
    // Closes the gaps that smaller icons would leave: a cell height of 100 and a crowdScale of 0.8
    // give a spacing of -20.
    if (isCrowd) rewardsContainer->spacing.y = rewardsContainer->cellSize.y * (crowdScale - 1);
    for (const RewardData& reward : rewards) {
        auto look = RewardsResources::Instance().GetEventRewardTemplate(reward.reward);
        // Each new item goes in front of the earlier ones, so the first reward ends up as the last
        // child.
        if (auto* item = ChestRewardItem::Make(look, container, reward, {scale, scale}))
            item->Owner().SetSiblingIndex(0);
    }
    rewardsContainer->padding.bottom = isSingle ? singlePadding : multiPadding;
}

// --- taking it

void MoneyEventItemUI::TakeReward() {
    auto& store = StorePort::Instance();
    if (!interactable || store.isPaying()) {
        lockAnimator->SetTrigger("Animate");
        SoundSheduler::Play("m3_wrong_match_snd");
        return;
    }
    if (Step().purchaseItemId.empty()) return TakeRequest();
    // Nothing waits for the result here; a finished purchase shows itself through UserDataUpdated.
    store.buy(Step().purchaseItemId, {});
}

void MoneyEventItemUI::TakeRequest() {
    interactable = false;
    Popup().SetInteractable(false);
    const Request request{APIPaths::MONEY_EVENT_TAKE_REWARD, {{"eventId", Popup().EventId()}}};
    // Success needs no handler, since the changed record arrives in UserDataUpdated. A failure has
    // to unlock both the pack and the popup, or the player could neither try again nor close it.
    Ask<APITakeMoneyEventRewardMessage>(request, *this, {}, [this](const APIReply& reply) {
        interactable = true;
        Popup().SetInteractable(true);
        ShowFailure(reply);
    });
}

// The chain has moved on, by a gift or by a purchase.
void MoneyEventItemUI::UserDataUpdated(const UserData& userData) {
    // Before Init there is no step to compare. `taken` keeps later updates from playing the
    // animation twice.
    if (dataIndex == -1 || taken) return;
    auto record = userData.GetUserMoneyEvent(Popup().EventId());
    // For the pack of step 2, a record at 2 changes nothing, 3 means that this pack was taken, and
    // 4 or more makes the popup build its packs anew. That destroys this one, so nothing may
    // follow the call to Init.
    if (!record || record->currentRewardIndex <= dataIndex) return;
    taken = true;
    if (record->currentRewardIndex == dataIndex + 1)
        ItemTaken();
    else
        Popup().Init(); // an answer was lost on the way, and the next one tells of several steps
}

void MoneyEventItemUI::ItemTaken() {
    constexpr float Look = 1;
    interactable = false;
    engine::Object& cards = *Owner().Parent();
    cards.Add<TakenRewardAnimation>().ShowRewards(Step().GetRewards(), cards, Owner().Center());
    ShowCheckmark();
    // Leaves the checkmark in sight for a second before the row moves.
    Invoke<&MoneyEventItemUI::MoveItems>(Look);
}

void MoneyEventItemUI::MoveItems() { Popup().MoveItems(); }

void MoneyEventItemUI::ShowCheckmark() {
    constexpr float Time = 0.2f;
    Animate(Time, [this](float t) { button->SetLocalScale(1 - t); });
    checkmarkImage->SetActive(true);
    checkmarkImage->SetLocalScale(0);
    Animate(Time, [this](float t) { checkmarkImage->SetLocalScale(t); }).Delay(Time);
}

void MoneyEventItemUI::OnDisable() {
    UserDataUpdateListener::OnDisable();
    // A pending MoveItems or AnimateUnlock must not fire once the pack is disabled.
    CancelInvokes();
}

// --- its place

void MoneyEventItemUI::PutAt(engine::Object& point, float scale) {
    place = point;
    itemScale = scale;
    FollowPlace();
}

void MoneyEventItemUI::FollowPlace() {
    // A running movement sets position and scale itself; following the place as well would pull
    // against it.
    if (movement || !place) return;
    Owner().SetLocalPosition(Popup().PlaceAt(*place));
    Owner().SetLocalScale(place->LocalScale() * itemScale);
}

void MoneyEventItemUI::MoveTo(engine::Object& point, float time, engine::Ease ease) {
    const engine::Vec2 from = Owner().LocalPosition(), size = Owner().LocalScale();
    place = point;
    auto move = [this, from, size](float t) {
        // The target is worked out anew at each step, because PlaceAt shifts while the popup's
        // emptyPoints glide.
        Owner().SetLocalPosition(engine::Lerp(from, Popup().PlaceAt(*place), t));
        Owner().SetLocalScale(engine::Lerp(size, place->LocalScale() * itemScale, t));
    };
    movement = Animate(time, move).By(ease);
}

// --- it comes, opens and goes

static constexpr float GrowTime = 0.25f;

void MoneyEventItemUI::Show() {
    Owner().SetLocalScale(0);
    auto grow = [this](float t) { Owner().SetLocalScale(place->LocalScale() * itemScale * t); };
    movement = Animate(GrowTime, grow).By(engine::Ease::QuadInOut);
}

// Meanwhile the padlock slides from the gap between the packs onto this one.
void MoneyEventItemUI::AnimateUnlockWithDelay(float delay) {
    auto slide = [this, from = lockImage->AnchoredPosition()](float t) {
        // Only x goes to 0: a padlock that starts at x = -60 is at -30 halfway, and its height
        // stays.
        lockImage->SetAnchoredPosition({from.x * (1 - t), from.y});
    };
    Animate(delay, slide).By(engine::Ease::QuadInOut);
    Invoke<&MoneyEventItemUI::AnimateUnlock>(delay);
}

void MoneyEventItemUI::AnimateUnlock() {
    constexpr float OpenTime = 0.25f;
    lockImage->SetActive(false);
    unlockAnimation->AnimateUnlock(0);
    Invoke<&MoneyEventItemUI::SetInteractable>(OpenTime);
}

void MoneyEventItemUI::SetInteractable() { SetOpen(true); }

// Out of the row, so that it no longer counts as one of the packs.
void MoneyEventItemUI::Hide() {
    const bool isLast = dataIndex + 1 == std::ssize(Popup().Event()->eventRewards);
    // The popup collects its packs from below the container, so its next look at the row begins
    // with the following pack. Popup() still works from here, as it searches the parents.
    Owner().SetParent(Owner().Parent()->Parent());
    const engine::Vec2 size = Owner().LocalScale();
    auto shrink = [this, size](float t) { Owner().SetLocalScale(size * (1 - t)); };
    movement = Animate(GrowTime, shrink).By(engine::Ease::QuadInOut).Then([this, isLast] {
        if (isLast) Screens::Instance().HidePopup(Popup().Type());
        // Must stay last: it destroys the pack whose members the lines above use.
        Owner().DestroyNow();
    });
}

// --- colours

void TreasureColor::SetColor(size_t point) {
    // More points than colours start over: with 3 colours, point 4 gets the second one.
    main->sprite = colors[point % colors.size()];
    main->color.a = 1;
    next->color.a = 0;
}

void TreasureColor::ChangeColor(size_t point) {
    constexpr float Time = 0.5f;
    next->sprite = colors[point % colors.size()];
    auto fade = [this](float t) { next->color.a = t; };
    // By now `next` covers `main` fully, so changing the sprite below and hiding the upper one
    // isn't seen.
    Animate(Time, fade).Then([this, point] { SetColor(point); });
}

} // namespace game

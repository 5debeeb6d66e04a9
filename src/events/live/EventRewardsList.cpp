/*
 * Lays out an event's reward steps as a scrolling track and brings the step in progress into view.
 * UpdateList takes the rules and a copy of the player's record from the popup around it; Scroll
 * then reloads the list, which gets its stops through CellCount and MakeCell, and places the line
 * and its rider. Update repeats this when the window turns between tall and wide. Steps count from
 * 0 in the code and from 1 on the screen.
 */
#include "events/live/EventRewardsList.h"

#include "events/live/EventPopup.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/widgets/PortraitPlace.h"
#include "meta/rewards/ChestRewardItem.h"
#include "meta/rewards/RewardChest.h"
#include "playerdata/RewardsResources.h"
#include "playerdata/apicore/EventsUtil.h"

namespace game {

static const engine::Register<EventRewardsListItemUI, EventRewardsLine, EventRewardsList> known;

// Which side of a track that leads upwards a step is on: 1 is left, -1 right.
static float SideOf(int step) { return step % 2 ? 1.f : -1.f; }

// On a track that leads upwards there is room at both sides: what is on it steps aside, upright and larger.
static void PutAside(engine::Object& object, float side, bool upwards) {
    // The track itself is turned, so a shift along its y moves the object sideways on the screen,
    // and the -90 degrees undo the turn. Step 1 goes to +155 on the left, step 0 to -155 on the
    // right.
    constexpr float Aside = 155, Larger = 1.2f;
    engine::Anchors anchors = object.GetAnchors();
    anchors.position.y = upwards ? side * Aside : 0;
    object.SetAnchors(anchors);
    object.SetLocalRotation(upwards ? -90.f : 0);
    object.SetLocalScale(upwards ? Larger : 1);
}

// --- one stop

void EventRewardsListItemUI::Init(const UserEventData& userEvent, const EventData& config, int number) {
    // With currentRewardIndex 2, steps 0 and 1 get the tick and no reward, step 2 gets the light,
    // and step 3 the lock, unless its reward can be taken already: then it has the light too.
    const int step = number - 1;
    const int current = userEvent.currentRewardIndex;
    const bool done = step < current;
    const bool available = EventsUtil::EventRewardTakeAvailable(userEvent, config, step);
    numberText->text = std::to_string(number);
    highlight->SetActive(!done && (available || step == current));
    lockIcon->Owner().SetActive(step > current && !available);
    defaultNumberBg->SetActive(!done && step != current);
    nextNumberBg->SetActive(step == current);
    completeNumberBg->SetActive(done);
    checkmark->SetActive(done);
    rewardContainer->DestroyChildrenNow();
    if (!done) CreateReward(config.eventRewards[step]);
}

void EventRewardsListItemUI::Stand(int index, bool upwards) {
    PutAside(*body, SideOf(index), upwards);
    way->SetActive(upwards && index > 0);
    way->SetLocalScale({-SideOf(index), 1});
}

void EventRewardsListItemUI::CreateReward(const EventRewards& step) {
    constexpr float HintScale = 1.4f;
    if (step.chestId != -1) {
        auto* chest = RewardChest::Make(*rewardContainer, "Chest" + std::to_string(step.chestId), step.rewards);
        if (!chest) return;
        chest->Owner().SetLocalScale(chestScale);
        chest->HintButton().ScaleHint(HintScale);
        return;
    }
    const float scale = step.rewards.size() == 1 ? singleRewardScale : multiRewardScale;
    for (const RewardData& reward : step.rewards)
        ChestRewardItem::Make(RewardsResources::Instance().GetEventRewardTemplate(reward.reward), *rewardContainer,
                              reward, {scale, scale});
}

void EventRewardsListItemUI::Click() {
    // A locked chest still shows its contents after the lock's animation; any other locked reward
    // does nothing more. A done stop has an empty container, so its tick hops instead.
    const bool isLocked = lockIcon->Owner().IsActiveSelf();
    if (isLocked) {
        lockIcon->SetTrigger("Animate");
        SoundSheduler::Play("m3_wrong_match_snd");
    }
    if (auto* chest = rewardContainer->GetBelow<RewardsInfoPanelShowButton>()) return chest->ShowRewards();
    if (!isLocked) Hop(checkmark->IsActive() ? *checkmark : *rewardContainer);
}

void EventRewardsListItemUI::Hop(engine::Object& thing) {
    static const engine::Curve Size("0:1 0.4:1.15 1:1");
    // The hop ends at scale 1, so it suits parts that rest at 1. The part is held by reference and
    // must outlive the quarter second.
    Animate(0.25f, [&thing](float t) { thing.SetLocalScale(Size.At(t)); });
}

// --- the way

void EventRewardsLine::UpdateFirstRewardPosition(int itemsAmount, float cellSize) {
    Owner().SetSize({cellSize * static_cast<float>(itemsAmount - 1), Owner().Size().y});
    Update();
}

// Who travels waits clear of the rewards: between two of them, or across from the one ahead.
void EventRewardsLine::PutRider(int step, float progress, float cellSize, bool upwards) {
    if (!rider) return;
    // Counted in cells. On a wide track at step 2, half done, with cells of 250, it is 0.51, so x
    // is 1.49 * 250 = 372.5. On a tall track the rider ends 0.06 past the stop, on the opposite
    // side.
    const float behind = upwards ? engine::Lerp(0.12f, -0.06f, progress) : engine::Lerp(0.6f, 0.42f, progress);
    PutAside(*rider, -SideOf(step), upwards);
    engine::Anchors anchors = rider->GetAnchors();
    anchors.position.x = (static_cast<float>(step) - behind) * cellSize;
    rider->SetAnchors(anchors);
}

void EventRewardsLine::Update() {
    // The position is copied afresh before the offset is added, so the offset doesn't pile up from
    // frame to frame.
    Owner().SetPosition(scrollRect->content->Position());
    Owner().SetAnchoredPosition(Owner().AnchoredPosition() + scrollRectOffset);
}

// --- the list

int EventRewardsList::CellCount(engine::ListView&) {
    return data && userEvent ? static_cast<int>(data->eventRewards.size()) : 0;
}

engine::ListCell& EventRewardsList::MakeCell(engine::ListView& list, int index) {
    auto& stop = list.TakeCell<EventRewardsListItemUI>(itemPrefab);
    if (!stops.empty()) stop.SetStop(stops[index % stops.size()]);
    stop.Init(*userEvent, *data, index + 1);
    stop.Stand(index, upwards);
    return stop;
}

// The window may be turned.
void EventRewardsList::Update() {
    if (upwards != PortraitPlace::IsPortrait(GetWorld())) UpdateList();
}

void EventRewardsList::UpdateList() {
    // Set before the early return, or Update would call this again every frame while there is no
    // record.
    upwards = PortraitPlace::IsPortrait(GetWorld());
    auto* popup = Owner().GetInParents<EventPopup>();
    const UserEventData* record = popup ? popup->Record() : nullptr;
    data = popup ? popup->Config() : nullptr;
    if (!data || !record) return;
    userEvent = *record;
    Run(Scroll());
}

engine::Routine EventRewardsList::Scroll() {
    constexpr float Settle = 0.25f;
    auto& view = *scroller->Get<engine::ScrollView>();
    view.horizontal = false;
    scroller->Reload();
    const auto steps = std::ssize(data->eventRewards);
    const auto [progress, target, step] = EventsUtil::GetCurrentAndTargetPoints(*userEvent, *data, 0);
    line->UpdateFirstRewardPosition(static_cast<int>(steps), cellSize);
    const float part = target > 0 ? engine::Clamp01(static_cast<float>(progress) / static_cast<float>(target)) : 0;
    line->PutRider(step, part, cellSize, upwards);

    const float window = view.ViewSize().x;
    const float way = scroller->Length() - window;
    // The middle of the step goes to the middle of the window: with a length of 2500, a window of
    // 1000 and a middle at 1375, (1375 - 500) / 1500 is about 0.58. Near the ends the value is
    // clamped, and a track that fits the window is not moved.
    const float current = scroller->PlaceOf(step) + cellSize / 2;
    if (way > 0) view.SetNormalizedPosition({engine::Clamp01((current - window / 2) / way), 0});
    co_await engine::Seconds(Settle);
    view.horizontal = true;
}

} // namespace game

#include "events/live/EventRewardsList.h"

#include "events/live/EventPopup.h"
#include "foundation/sound/SoundSheduler.h"
#include "meta/rewards/ChestRewardItem.h"
#include "meta/rewards/RewardChest.h"
#include "playerdata/RewardsResources.h"
#include "playerdata/apicore/EventsUtil.h"

namespace game {

static const engine::Register<EventRewardsListItemUI, EventRewardsLine, EventRewardsList> known;

// --- one stop

void EventRewardsListItemUI::Init(const UserEventData& userEvent, const EventData& config, int number) {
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
    if (lockIcon->Owner().IsActiveSelf()) {
        lockIcon->SetTrigger("Animate");
        SoundSheduler::Play("m3_wrong_match_snd");
    }
    if (auto* chest = rewardContainer->GetBelow<RewardsInfoPanelShowButton>()) chest->ShowRewards();
}

// --- the way

void EventRewardsLine::UpdateFirstRewardPosition(int itemsAmount, float cellSize) {
    Owner().SetSize({cellSize * static_cast<float>(itemsAmount - 1), Owner().Size().y});
    Update();
}

void EventRewardsLine::PutRider(float place, float cellSize) {
    if (!rider) return;
    engine::Anchors anchors = rider->GetAnchors();
    anchors.position.x = place * cellSize;
    rider->SetAnchors(anchors);
}

void EventRewardsLine::Update() {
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
    return stop;
}

void EventRewardsList::UpdateList() {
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
    // Who travels waits clear of the reward ahead.
    constexpr float Nearest = 0.42f, Farthest = 0.6f;
    const float part = target > 0 ? engine::Clamp01(static_cast<float>(progress) / static_cast<float>(target)) : 0;
    line->PutRider(static_cast<float>(step) - engine::Lerp(Farthest, Nearest, part), cellSize);

    const float window = view.ViewSize().x;
    const float way = scroller->Length() - window;
    const float current = scroller->PlaceOf(step) + cellSize / 2;
    if (way > 0) view.SetNormalizedPosition({engine::Clamp01((current - window / 2) / way), 0});
    co_await engine::Seconds(Settle);
    view.horizontal = true;
}

} // namespace game

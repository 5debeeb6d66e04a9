/*
 * Draws how far the player is towards an event's next reward, as a bar and as a ring, leaving out
 * what is still flying to the button. The bar takes the pending amount into newAmount once, in
 * Start, and uses it up step by step after AnimateNewProgress; the ring asks PendingRewards again
 * each time it works out its value. Both get progress, target and step from
 * EventsUtil::GetCurrentAndTargetPoints. The animations run as coroutines, and a flag in each
 * class keeps a second landing from starting another on top.
 */
#include "events/live/EventProgressButtons.h"

#include <algorithm>

#include "engine/graphics/SpriteCatalogue.h"
#include "events/live/EventPopup.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/tweens/TweenUtil.h"
#include "meta/rewards/ChestRewardItem.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "playerdata/RewardsResources.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/EventsUtil.h"

namespace game {

static const engine::Register<EventMetaButtonProgressbar, EventMetaButtonRoundProgressbar> known;

static constexpr float Half = 0.5f; // seconds: the pace of these animations

// --- the bar

void EventMetaButtonProgressbar::Start() {
    if (eventId.empty())
        if (auto* popup = Owner().GetInParents<EventPopup>()) eventId = popup->EventId();
    // Set before the two calls below: UserDataUpdated draws the bar only when nothing is pending,
    // and ShowProgress leaves this amount out.
    newAmount = PendingRewards::Instance().GetEventEntityAmount(eventId);
    UserDataUpdated(UserDataManager::UserData());
    ShowProgress();
}

// The animation has ended with it; what it had still to give is counted without.
void EventMetaButtonProgressbar::OnDisable() {
    EventMetaButton::OnDisable();
    // With newAmount at 0, UserDataUpdated may draw the bar again. progressAnimated counts too,
    // because the animation lowers newAmount before the reward has been given.
    const bool givesRewards = std::exchange(newAmount, 0) > 0 || progressAnimated;
    if (!givesRewards || !PendingRewards::Instance().RemoveEventRewards(eventId)) return;
    // The counters of the screen that has taken the map's place. Nothing is left to tell when the whole map goes.
    if (auto& screens = Screens::Instance(); screens.IsLive())
        screens.After(0, [] { UserDataManager::Instance().SendDataUpdatedEvent(); });
}

void EventMetaButtonProgressbar::UserDataUpdated(const UserData& userData) {
    EventMetaButton::UserDataUpdated(userData);
    // While an amount waits the bar keeps its old state, or it would jump ahead of the animation.
    if (newAmount == 0 && !eventId.empty()) ShowProgress();
}

void EventMetaButtonProgressbar::ShowProgress() {
    const EventData* config = Config();
    const UserEventData* record = Record();
    if (!config || !record || config->eventRewards.empty()) return;
    if (collected) collected->sprite = engine::Sprites().Find("events/entity/" + eventId);
    const auto [progress, target, step] = EventsUtil::GetCurrentAndTargetPoints(*record, *config, newAmount);
    SetProgress(static_cast<float>(std::max(progress, 0)), target);
    rewardContainer->DestroyChildrenNow();
    if (newAmount == 0 && step < record->currentRewardIndex) return; // it was the last one
    if (engine::Object* reward = CreateReward(step)) reward->SetLocalScale(ScaleOf(step));
}

void EventMetaButtonProgressbar::SetProgress(float progress, int target) {
    // The text stops at the target and drops fractions: 3.9 of 10 reads 3/10 while the bar stands
    // at 0.39, and 12 of 10 reads 10/10.
    progressText->text = std::to_string(std::min(static_cast<int>(progress), target)) + "/" + std::to_string(target);
    progressbar->SetValue(target > 0 ? progress / static_cast<float>(target) : 0);
}

float EventMetaButtonProgressbar::ScaleOf(int step) const {
    // A chestId of -1 means loose rewards without a chest. The step must be a valid index and
    // Config() not null.
    return Config()->eventRewards[step].chestId == -1 ? rewardScale : chestScale;
}

engine::Object* EventMetaButtonProgressbar::CreateReward(int step) {
    const EventRewards& reward = Config()->eventRewards[step];
    if (reward.chestId != -1) {
        auto* chest = RewardChest::Make(*rewardContainer, "Chest" + std::to_string(reward.chestId), reward.rewards);
        if (!chest) return nullptr;
        chest->DisableHint();
        return &chest->Owner();
    }
    if (reward.rewards.empty()) return nullptr;
    const RewardData& first = reward.rewards.front();
    auto* item = ChestRewardItem::Make(RewardsResources::Instance().GetEventRewardTemplate(first.reward),
                                       *rewardContainer, first);
    if (item && !showAmount) item->HideTape();
    return item ? &item->Owner() : nullptr;
}

// --- it grows

// The first to land brings everything; the others of the same flight find it done.
void EventMetaButtonProgressbar::AnimateNewProgress() {
    if (progressAnimated) return;
    progressAnimated = true;
    Run(AnimateProgress());
}

// Each pass fills the bar to the target, or as far as the amount goes. At 8 of 10 with 5 new, end
// is 10 and newAmount drops to 3; the reward is given, and the next pass spends the 3 on the
// following step. Record and Config are looked up again on each pass, since they may change during
// the waits.
engine::Routine EventMetaButtonProgressbar::AnimateProgress() {
    while (newAmount > 0 && Record() && Config()) {
        const auto [progress, target, step] = EventsUtil::GetCurrentAndTargetPoints(*Record(), *Config(), newAmount);
        const int end = std::min(target, progress + newAmount);
        newAmount -= end - progress;
        co_await Grow(static_cast<float>(progress), static_cast<float>(end), target);
        if (end < target) co_return;
        co_await GiveReward(step);
        if (step + 1 == std::ssize(Config()->eventRewards)) co_return;
    }
    // Reached when the amount runs out exactly on a target, as with 8 of 10 and 2 new: the bar is
    // still full and has to turn to the next step.
    ShowProgress();
}

engine::Routine EventMetaButtonProgressbar::Grow(float from, float to, int target) {
    SoundSheduler::Play("m3_chest_scale_snd");
    Animate(Half, [this, from, to, target](float t) {
        SetProgress(engine::Lerp(from, to, t), target);
    }).By(engine::Ease::QuadInOut);
    co_await engine::Seconds(Half + 0.05f);
}

// The reward comes to the middle of the screen, where its contents take off; the next one takes its place.
engine::Routine EventMetaButtonProgressbar::GiveReward(int step) {
    constexpr float Large = 2, ShrinkTime = 0.25f;
    if (rewardContainer->ChildCount() > 0) {
        engine::Ref<engine::Object> reward = rewardContainer->Child(0);
        if (auto* item = reward->Get<ChestRewardItem>()) item->Init(item->RewardData()); // large, it has room for all
        const engine::Vec2 from = reward->Position();
        const float scale = reward->LocalScale().x;
        TweenUtil::CreateTween(*reward, Half, [reward, from, scale](float t) {
            reward->SetPosition(Lerp(from, {}, t));
            reward->SetLocalScale(engine::Lerp(scale, Large, t));
        }).By(engine::Ease::QuadInOut);
        co_await engine::Seconds(Half);
        // The reward may have been destroyed during the wait, so the Ref is tested again before
        // use.
        if (reward) TweenUtil::ScaleTween(*reward, 0, ShrinkTime, [reward] { reward->Destroy(); });
        co_await engine::Seconds(ShrinkTime);
    }
    RewardItemsAnimationController::Instance().ShowEventRewards(eventId, step);
    // The last step has no successor: CreateReward(step + 1) would read past the end of
    // eventRewards.
    if (step + 1 == std::ssize(Config()->eventRewards)) co_return;
    if (engine::Object* next = CreateReward(step + 1)) {
        next->SetLocalScale(0);
        TweenUtil::ScaleTween(*next, ScaleOf(step + 1), Half);
    }
    co_await engine::Seconds(Half);
}

// --- the ring

void EventMetaButtonRoundProgressbar::Init(std::string id) {
    EventMetaButton::Init(std::move(id));
    ShowProgress();
}

// An animation has ended with the last look at the map.
void EventMetaButtonRoundProgressbar::OnEnable() {
    EventMetaButton::OnEnable();
    animationInProcess = false;
    ShowProgress();
}

void EventMetaButtonRoundProgressbar::ShowProgress() {
    animatedValue = Progress();
    roundProgressBar->SetProgress(animatedValue);
}

float EventMetaButtonRoundProgressbar::Progress() const {
    const EventData* config = Config();
    const UserEventData* record = Record();
    if (!config || !record) return 0;
    int flying = PendingRewards::Instance().GetEventEntityAmount(eventId);
    const auto [progress, target, step] = EventsUtil::GetCurrentAndTargetPoints(*record, *config, flying);
    return target > 0 ? engine::Clamp01(static_cast<float>(progress) / static_cast<float>(target)) : 0;
}

void EventMetaButtonRoundProgressbar::AnimateNewProgress() {
    if (!animationInProcess) Run(Grow(Progress()));
}

engine::Routine EventMetaButtonRoundProgressbar::Grow(float to) {
    animationInProcess = true;
    // From 0.8 to 0.3 the ring runs up to 1, restarts at 0 and grows to 0.3, one second
    // altogether. An equal value also takes the full round.
    if (to <= animatedValue) { // a step was completed: the ring begins anew
        co_await GrowTo(1);
        animatedValue = 0;
    }
    co_await GrowTo(to);
    animationInProcess = false;
}

engine::Routine EventMetaButtonRoundProgressbar::GrowTo(float to) {
    // The start is captured as a copy, because each frame overwrites animatedValue. After the wait
    // the exact end value is stored, as the next call starts from there.
    Animate(Half, [this, from = animatedValue, to](float t) {
        animatedValue = engine::Lerp(from, to, t);
        roundProgressBar->SetProgress(animatedValue);
    }).By(engine::Ease::QuadInOut);
    co_await engine::Seconds(Half);
    animatedValue = to;
}

} // namespace game

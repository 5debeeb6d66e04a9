/*
 * Takes pending rewards one by one and sends their icons flying, then does the same for event
 * entities, and finally posts the completion event. Continue is the hub of this chain: it looks at
 * what is left and schedules the next step, which calls Continue again. Event and building rewards
 * are started outside the chain and post nothing at the end. The icons of one reward are spread
 * over time by routines, so flights of several rewards can overlap.
 */
#include "meta/rewards/RewardItemsAnimationController.h"

#include "engine/ui/Canvas.h"
#include "foundation/events/Events.h"
#include "foundation/sound/AnySound.h"
#include "playerdata/RewardsResources.h"

namespace game {

static const engine::Register<RewardItemsAnimationController> known;

static constexpr float showDelay = 0.25f; // from one reward to the next
static constexpr float IconDelay = 0.1f;  // from one icon of a reward to the next

// --- one after the other

void RewardItemsAnimationController::ShowReward(float delay, std::optional<engine::Vec2> at) {
    // Replaced by every call, so leaving it out brings back the middle of the screen.
    wonAt = at;
    Continue(delay);
}

void RewardItemsAnimationController::Continue(float delay) {
    auto& pending = PendingRewards::Instance();
    if (pending.NextPlainReward())
        Invoke<&RewardItemsAnimationController::ShowNextReward>(delay);
    else if (!pending.eventEntities.empty())
        Invoke<&RewardItemsAnimationController::ShowNextEntity>(delay);
    else
        DispatchRewardsAnimationComplete();
}

void RewardItemsAnimationController::ShowNextReward() {
    // Nothing is left when the list was emptied meanwhile; whoever waits for the end hears of it all the same.
    if (const RewardElement* next = PendingRewards::Instance().NextPlainReward()) Show(*next);
    Continue(showDelay);
}

void RewardItemsAnimationController::ShowNextEntity() {
    auto& entities = PendingRewards::Instance().eventEntities;
    if (!entities.empty()) {
        // Copied, because the next line removes it from the list.
        EventEntitiesData next = entities.front();
        entities.erase(entities.begin());
        PlayAnySound("map_reward_appear_0{0}_snd", 3);
        Run(FlyEntities(next));
    }
    Continue(showDelay);
}

void RewardItemsAnimationController::DispatchRewardsAnimationComplete() {
    UniversalEventBus::EventBus().Post(RewardsAnimationCompletedEvent{});
}

void RewardItemsAnimationController::ShowEventRewards(std::string_view eventId, int eventRewardIndex) {
    float delay = 0;
    for (const RewardElement& reward : PendingRewards::Instance().GetEventRewards(eventId, eventRewardIndex)) {
        // The first starts at once, the third after 0.5 s. Each routine gets its own copy of the
        // reward, as it outlives this loop.
        Run(ShowLater(reward, delay));
        delay += showDelay;
    }
}

void RewardItemsAnimationController::ShowBuildingReward(int buildingIndex) {
    for (const RewardElement& reward : PendingRewards::Instance().GetBuildingRewards(buildingIndex)) Show(reward);
}

engine::Routine RewardItemsAnimationController::ShowLater(RewardElement reward, float delay) {
    if (delay > 0) co_await engine::Seconds(delay);
    Show(reward);
}

// --- rewards

void RewardItemsAnimationController::Show(const RewardElement& reward) {
    // The reward may lie in the list of PendingRewards, which StartFlight is about to work on; the
    // copy stays valid.
    RewardElement shown = reward;
    PendingRewards::Instance().StartFlight(shown.rewardId);
    PlayAnySound("map_reward_appear_0{0}_snd", 3);
    Run(FlyReward(shown));
}

engine::Routine RewardItemsAnimationController::FlyReward(RewardElement reward) {
    constexpr int MostIcons = 6;
    const auto& resources = RewardsResources::Instance();
    engine::Template icon = Screens::Instance().CurrentScreen() == ScreenType::GameLevelComplete
                                ? resources.LevelCompleteTemplate()
                                : resources.GetMetaAnimatedRewardTemplate(reward.rewardType);
    // Held as a Ref because the loop below waits between icons and the target may go meanwhile.
    engine::Ref<FlightTarget> target = FlightTarget::FindForReward(engine::EnumName(reward.rewardType));
    // Read once, so all icons of a reward leave from the same spot even if wonAt changes while
    // they start.
    engine::Vec2 start = Center();
    // 300 gold flies as six icons, 2 boosters as two; a negative amount counts by its size.
    int count = std::min(std::abs(reward.rewardAmount), MostIcons);
    for (int i = 0; i < count; ++i) {
        engine::Object* made = icon.IsSet() ? icon.Make(GetWorld(), &Sky()) : nullptr;
        auto* item = made ? made->Get<RewardItemAnimated>() : nullptr;
        if (!item) break;
        item->Init(reward, target.Get(), start);
        co_await engine::Seconds(IconDelay);
    }
    // What can't be shown isn't held back either.
    if (count == 0 || !icon.IsSet()) PendingRewards::Instance().RemoveReward(reward.rewardId);
}

// --- what was collected for events

RewardItemsAnimationController::Way RewardItemsAnimationController::WayOf(const std::string& eventId) {
    FlightTarget* target = FlightTarget::Find(eventId);
    // Without a target the entities stay in the middle of this object.
    if (!target) return {Owner().Center(), Owner()};
    engine::Vec2 offset = target->EntitiesStart();
    // An offset of zero stands for the middle of the screen; another one is measured from the
    // target.
    return {offset == engine::Vec2{} ? Owner().Center() : target->Place().Center() + offset, target->Place()};
}

engine::Routine RewardItemsAnimationController::FlyEntities(EventEntitiesData entity) {
    constexpr int MostIcons = 5;
    constexpr float X2Delay = 0.8f;
    const Way way = WayOf(entity.eventId);
    const bool doubled = PendingRewards::Instance().x2WasActive && entity.eventId != "CupItem";
    // Up to five entities fly as single icons without a number; 12 fly as one icon that says
    // "+12".
    const int count = entity.amount > MostIcons ? 1 : entity.amount;
    const int number = entity.amount > MostIcons ? entity.amount : 0;
    for (int i = 0; i < count; ++i) {
        EventEntityAnimated* icon = MakeEntity(entity.eventId);
        if (!icon) co_return;
        // The first half waits until the star that doubles it has flown into the last of them.
        if (doubled && (count == 1 || i < count / 2)) icon->AddFlyToGoalDelay(X2Delay);
        icon->Init(entity.eventId, way.target.Get(), way.start, doubled ? number / 2 : number);
        if (doubled && (count == 1 || i + 1 == count / 2)) {
            ShowX2(*icon);
            if (count == 1) icon->SetX2Amount(X2Delay);
            // A second pause parts the doubled half from the rest: 0.2 s instead of 0.1 s.
            co_await engine::Seconds(IconDelay);
        }
        co_await engine::Seconds(IconDelay);
    }
}

EventEntityAnimated* RewardItemsAnimationController::MakeEntity(const std::string& id) {
    engine::Template icon = EventResources::Instance().GetMetaEntityTemplate(id);
    engine::Object* made = icon.IsSet() ? icon.Make(GetWorld(), &Sky()) : nullptr;
    return made ? made->Get<EventEntityAnimated>() : nullptr;
}

void RewardItemsAnimationController::ShowX2(EventEntityAnimated& doubled) {
    // The star flies to the icon itself, from a little to its upper right; the amount of 0 keeps
    // its number hidden.
    if (EventEntityAnimated* star = MakeEntity("X2"))
        star->Init("X2", &doubled.Owner(), doubled.Owner().Position() + engine::Vec2{1, 0.3f}, 0);
}

engine::Object& RewardItemsAnimationController::Sky() {
    // Made at the first flight, and again if it has been destroyed.
    if (!sky) {
        sky = Owner().AddChild("Flights");
        sky->SetAnchors({.min = {0, 0}, .max = {1, 1}});
        auto& canvas = sky->Add<engine::Canvas>();
        canvas.SetOverrideSorting(true);
        canvas.SetSorting({engine::SortingLayer::OverUIEffects, 10});
    }
    // Repeated at each use, since siblings may have been added after it.
    sky->SetLastSibling();
    return *sky;
}

} // namespace game

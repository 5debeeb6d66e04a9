#include "events/live/EventButtonsContainer.h"

#include "engine/platform/Log.h"
#include "events/live/EventMetaButton.h"
#include "foundation/events/EventBus.h"
#include "foundation/events/Events.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

static const engine::Register<EventButtonsContainer> known;

void EventButtonsContainer::Awake() {
    CountForgottenRewards();
    StaticEventBus::Instance().Subscribe<StateUpdatedEvent>(*this, [this](const auto&) { CleanButtonsContainer(); });
}

void EventButtonsContainer::CountForgottenRewards() {
    auto& pending = PendingRewards::Instance();
    for (const EventData& event : EventsDataLoader::EventsData().events) {
        if (pending.GetEventEntityAmount(event.id) > 0) continue;
        for (int step = 0; step < std::ssize(event.eventRewards); ++step)
            for (const RewardElement& reward : pending.GetEventRewards(event.id, step))
                pending.RemoveReward(reward.rewardId);
    }
}

bool EventButtonsContainer::NeedsButton(const UserEventData& event, const EventData& config) {
    const bool isOpen =
        event.state != EventState::Complete && event.currentRewardIndex < std::ssize(config.eventRewards);
    return isOpen || PendingRewards::Instance().GetEventEntityAmount(event.id) > 0;
}

void EventButtonsContainer::UserDataUpdated(const UserData&) {
    for (const UserEventData& event : UserDataManager::Instance().Events()) {
        const EventData* config = EventsUtil::GetEvent(EventsDataLoader::EventsData(), event.id);
        if (!config)
            engine::LogError("Can't find event ", event.id);
        else if (!existButtons.contains(event.id) && NeedsButton(event, *config))
            AddButton(*config);
    }
}

void EventButtonsContainer::AddButton(const EventData& config) {
    const engine::Template& look = config.players > 1       ? contestButton
                                   : config.autoGiveRewards ? trackButton
                                                            : targetsButton;
    engine::Object* made = look.Make(GetWorld(), Owner().Parent());
    if (!made) return;
    existButtons[config.id] = made;
    made->name = config.id + "EventButton(Clone)"; // tutorials find it by this
    made->Get<EventMetaButton>()->Init(config.id);
}

// Another player has signed in; the next change brings new ones.
void EventButtonsContainer::CleanButtonsContainer() {
    for (auto& [id, button] : existButtons)
        if (button) button->DestroyNow();
    existButtons.clear();
}

} // namespace game

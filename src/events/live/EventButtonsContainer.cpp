/*
 * Keeps one map button per live event. Each user data update walks the player's events, matches
 * them to their configuration and adds a button where one is needed and none exists yet. Awake
 * first clears the pending rewards of events that have no entities waiting, so the pending amount
 * read later in NeedsButton speaks only for events with something still to land.
 */
#include "events/live/EventButtonsContainer.h"

#include "engine/platform/Log.h"
#include "events/live/EventMetaButton.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

static const engine::Register<EventButtonsContainer> known;

void EventButtonsContainer::Awake() {
    MetaButtonsContainer::Awake();
    CountForgottenRewards();
}

void EventButtonsContainer::CountForgottenRewards() {
    auto& pending = PendingRewards::Instance();
    for (const EventData& event : EventsDataLoader::EventsData().events)
        if (pending.GetEventEntityAmount(event.id) == 0) pending.RemoveEventRewards(event.id);
}

// The index must lie below the number of rewards: with three rewards, index 2 is still open and
// index 3 is not. A finished event passes only through its pending amount.
bool EventButtonsContainer::NeedsButton(const UserEventData& event, const EventData& config) {
    const bool isOpen =
        event.state != EventState::Complete && event.currentRewardIndex < std::ssize(config.eventRewards);
    return isOpen || PendingRewards::Instance().GetEventEntityAmount(event.id) > 0;
}

bool EventButtonsContainer::HasEvent(const UserData&, const std::string& id) const {
    return UserDataManager::Instance().GetUserEvent(id) != nullptr;
}

void EventButtonsContainer::UserDataUpdated(const UserData& userData) {
    MetaButtonsContainer::UserDataUpdated(userData);
    for (const UserEventData& event : UserDataManager::Instance().Events()) {
        const EventData* config = EventsUtil::GetEvent(EventsDataLoader::EventsData(), event.id);
        if (!config)
            engine::LogError("Can't find event ", event.id);
        else if (!existButtons.contains(event.id) && NeedsButton(event, *config))
            AddButton(*config);
    }
}

// The number of players is tested first, so an event for several players gets contestButton even
// if autoGiveRewards is set. When no object is made, nothing enters existButtons and the next user
// data update tries again.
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

} // namespace game

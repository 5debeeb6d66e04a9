/*
 * Ties a map button to one event id and keeps its icon, timer and notification in step with the
 * user data. Init stores the id, makes the button the target of that event's flights and draws it
 * at once; later updates come through UserDataUpdated, which reaches the timer by way of the base
 * class. A click passes the tutorial check before ShowPopup decides what to open.
 */
#include "events/live/EventMetaButton.h"

#include "engine/graphics/SpriteCatalogue.h"
#include "events/live/EventPopup.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/UIUtils.h"
#include "meta/flow/MetaStates.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/rewards/FlightTarget.h"

namespace game {

static const engine::Register<EventBaseMetaButton, EventMetaButton> known;

void EventBaseMetaButton::Init(std::string id) {
    // Set before the update below, since EventMetaButton draws nothing while the id is empty.
    eventId = std::move(id);
    if (auto* target = Owner().GetBelow<FlightTarget>()) {
        target->key = eventId;
        target->landed.Connect(*this, [this](int, int) { AnimateNewProgress(); });
    }
    UserDataUpdated(UserDataManager::UserData());
}

void EventBaseMetaButton::ButtonClick() {
    if (TutorialPort::Instance().AllowsHighlighted(Owner())) ShowPopup();
}

const EventData* EventMetaButton::Config() const {
    return EventsUtil::GetEvent(EventsDataLoader::EventsData(), eventId);
}
const UserEventData* EventMetaButton::Record() const { return UserDataManager::Instance().GetUserEvent(eventId); }

// Something can still be played for or taken.
static bool IsOpen(const UserEventData* record, const EventData* config) {
    // A missing record or configuration counts as closed. With two rewards, indexes 0 and 1 are
    // open and 2 is closed.
    return record && config && record->state != EventState::Complete &&
           record->currentRewardIndex < std::ssize(config->eventRewards);
}

void EventMetaButton::ShowPopup() {
    if (!IsOpen(Record(), Config())) return;
    // An open event that can't be shown now answers the click with the connection message instead
    // of its popup.
    if (!MetaShowEventsState::CanBeShown(EventsDataLoader::EventsData(), eventId))
        return PlayerDataPorts::Instance().showNoInternetConnection();
    UIUtils::ShowEventPopup(eventId);
}

void EventMetaButton::UpdateTimer() {
    const UserEventData* record = Record();
    const EventData* config = Config();
    if (!timer) return;
    if (!IsOpen(record, config)) return timer->SetCompleteText();
    const UserData& player = UserDataManager::UserData();
    // The order matters: something to take goes before the other cases that need the player, and
    // the time left is shown only when neither applies.
    if (EventsUtil::TakeAvailable(*record, *config, player)) return timer->SetTakeAvailable();
    if (EventsUtil::UserInteractionNeeded(EventsDataLoader::EventsData(), *record, player))
        return timer->SetCompleteText();
    timer->SetEndTime(record->endTime);
}

void EventMetaButton::UserDataUpdated(const UserData& userData) {
    // User data can be updated before Init has given the button its event.
    if (eventId.empty()) return;
    EventBaseMetaButton::UserDataUpdated(userData);
    if (icon) icon->sprite = engine::Sprites().Find("events/" + eventId);
    const UserEventData* record = Record();
    SetActive(notification, record && record->state != EventState::Complete &&
                                EventsUtil::UserInteractionNeeded(EventsDataLoader::EventsData(), *record, userData));
}

} // namespace game

/*
 * Draws an event popup from the player's record and the event's configuration, and lets the player
 * join. Draw chooses between the available and the active content, and Update draws again when the
 * event passes its end while the popup is open. Joining runs from ActivateEvent through the state
 * keeper to EventActivate, whose reply queues the rewards and redraws; activateInProcess spans the
 * whole way.
 */
#include "events/live/EventPopup.h"

#include "engine/platform/Log.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/EventsUtil.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "playerdata/requests/Ask.h"
#include "server/client/UserStateKeeper.h"

namespace game {

static const engine::Register<ActivateEventButton> known;

std::string EventPopup::EventId() const {
    // The event id is the screen's name up to its last "Popup": a screen named "RacePopup" belongs
    // to event "Race". A name without that word is used whole.
    std::string_view screen = engine::EnumName(Type());
    return std::string(screen.substr(0, screen.rfind("Popup")));
}

const EventData* EventPopup::Config() const { return EventsUtil::GetEvent(EventsDataLoader::EventsData(), EventId()); }
const UserEventData* EventPopup::Record() const { return UserDataManager::Instance().GetUserEvent(EventId()); }

bool EventPopup::IsOver() const {
    const UserEventData* record = Record();
    // An event without a record counts as over, and so does one whose end time is exactly now.
    return !record || record->endTime <= TimeUtil::TimeNow(UserDataManager::UserData());
}

// --- what it shows

void EventPopup::Show() {
    ScreenBase::Show();
    Draw();
}

void EventPopup::Draw() {
    const EventData* config = Config();
    const UserEventData* record = Record();
    const bool available = record && record->state == EventState::Available;
    // Remembered so that Update redraws once when the answer changes, not in every frame.
    shownAsOver = IsOver();
    SetActive(availableContent, available);
    // Switched off and on, everything in it is drawn anew.
    SetActive(activeContent, false);
    SetActive(activeContent, record && !available);
    if (config && available && config->autoActivation) ActivateEvent();
}

void EventPopup::Update() {
    if (IsShow() && shownAsOver != IsOver()) Draw();
}

// --- joining

void EventPopup::ActivateEvent() {
    // Draw can call this again while an automatic activation is still running, and that must not
    // send a second request.
    if (activateInProcess) return;
    activateInProcess = true;
    UserDataManager::Instance().UserEventResetCache();
    auto activate = [self = engine::Ref(*this)] {
        if (self) self->EventActivate();
    };
    // The same callback is given for both arguments, so joining goes on whichever of them is
    // called.
    UserStateKeeper::Instance().SendStateIfNeed(activate, activate);
}

void EventPopup::EventActivate() {
    auto joined = [this](const APIEventActivateMessage&) {
        // Cleared before Draw, which may itself start an activation if the event is still
        // available.
        activateInProcess = false;
        const EventData* config = Config();
        if (config && !config->activationRewards.empty()) {
            for (const RewardData& reward : config->activationRewards) PendingRewards::Instance().AddReward(reward);
            RewardItemsAnimationController::Instance().ShowReward(0.5f);
        }
        Draw();
    };
    // The button is still there for another try.
    auto failed = [this](const APIReply&) { activateInProcess = false; };
    Ask<APIEventActivateMessage>({APIPaths::EVENT_ACTIVATION, {{"eventId", EventId()}}}, *this, joined, failed);
}

void ActivateEventButton::OnClick() {
    auto* popup = Owner().GetInParents<EventPopup>();
    if (!popup) return engine::LogError("Event popup doesn't exist");
    if (!popup->Config()) return engine::LogError("Event ", popup->EventId(), " doesn't exist");
    const UserEventData* record = popup->Record();
    if (!record) return engine::LogError("User event ", popup->EventId(), " doesn't exist");
    // Only an available event that isn't over is joined; in other states the click does what the
    // base button does.
    if (record->state == EventState::Available && !popup->IsOver()) return popup->ActivateEvent();
    ClosePopupShowPlayButton::OnClick();
}

} // namespace game

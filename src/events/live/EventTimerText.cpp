/*
 * Shows the time left until eventEndTime, counted in milliseconds against TimeUtil::TimeNow, and
 * turns to the finished text once that has passed. EventTimer hands on the end time of the popup's
 * record when the player's data changes.
 */
#include "events/live/EventTimerText.h"

#include "events/live/EventPopup.h"
#include "foundation/format/StringExtend.h"
#include "foundation/localization/LocalizationService.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/TimeUtil.h"

namespace game {

static const engine::Register<EventTimerText, EventTimer> known;

void EventTimerText::SetEndTime(int64_t endTime) {
    eventEndTime = endTime;
    Localize();
}

void EventTimerText::StopAndSay(std::string_view key) {
    eventEndTime = 0;
    Say(*timerText, key);
}

void EventTimerText::SetTakeAvailable() { StopAndSay("TakeButtonLabel"); }
void EventTimerText::SetCompleteText() { StopAndSay("Event_1_text_3"); }

void EventTimerText::Localize() {
    // No count of seconds equals -1, so Update writes the text even if the second is still the
    // same.
    lastSeconds = -1;
    Update();
}

void EventTimerText::Update() {
    if (eventEndTime == 0) return;
    int64_t left = eventEndTime - TimeUtil::TimeNow(UserDataManager::UserData());
    if (left < 0) return SetCompleteText();
    // Rounded down, so 1999 gives 1. The text is written when the second changes, not every frame.
    int seconds = static_cast<int>(left / 1000);
    if (seconds == lastSeconds) return;
    lastSeconds = seconds;
    Say(*timerText, "{0}", StringExtend::GetTimerString(seconds));
}

void EventTimer::UserDataUpdated(const UserData&) {
    auto* popup = Owner().GetInParents<EventPopup>();
    if (const UserEventData* record = popup ? popup->Record() : nullptr) timerText->SetEndTime(record->endTime);
}

} // namespace game

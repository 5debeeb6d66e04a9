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
    lastSeconds = -1;
    Update();
}

void EventTimerText::Say(std::string_view key) {
    eventEndTime = 0;
    timerText->text = Localize(key);
}

void EventTimerText::SetTakeAvailable() { Say("TakeButtonLabel"); }
void EventTimerText::SetCompleteText() { Say("Event_1_text_3"); }

void EventTimerText::Update() {
    if (eventEndTime == 0) return;
    int64_t left = eventEndTime - TimeUtil::TimeNow(UserDataManager::UserData());
    if (left < 0) return SetCompleteText();
    int seconds = static_cast<int>(left / 1000);
    if (seconds == lastSeconds) return;
    lastSeconds = seconds;
    timerText->text = StringExtend::GetTimerString(seconds);
}

void EventTimer::UserDataUpdated(const UserData&) {
    auto* popup = Owner().GetInParents<EventPopup>();
    if (const UserEventData* record = popup ? popup->Record() : nullptr) timerText->SetEndTime(record->endTime);
}

} // namespace game

#pragma once

#include "engine/text/Text.h"
#include "foundation/localization/ILocalizer.h"
#include "playerdata/UserDataUpdateListener.h"

namespace game {

// Counts down to the end of an event, and says afterwards that it is finished.
class EventTimerText : public engine::Component, public ILocalizer {
public:
    void SetEndTime(int64_t endTime);
    void SetTakeAvailable();
    void SetCompleteText();
    void Localize() override;

    void Update();

    template <class V> static void Fields(V& v) { v("timerText", &EventTimerText::timerText); }

private:
    void StopAndSay(std::string_view key);

    engine::Ref<engine::Text> timerText;
    int lastSeconds = -1;
    int64_t eventEndTime = 0; // 0: there is nothing to count
};

// The countdown in the popup of an event.
class EventTimer : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;

    template <class V> static void Fields(V& v) { v("timerText", &EventTimer::timerText); }

private:
    engine::Ref<EventTimerText> timerText;
};

} // namespace game

#pragma once

#include "engine/text/Text.h"
#include "playerdata/UserDataUpdateListener.h"

namespace game {

// Counts down to the next day of the daily bonus, or names the level from which there is one. The one with
// `sendUpdateEvent` asks the server for it when the time has run out.
class DailyBonusTimer : public engine::Component {
public:
    void UpdateTimer();

    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("timerText", &DailyBonusTimer::timerText);
        v("sendUpdateEvent", &DailyBonusTimer::sendUpdateEvent);
        v("content", &DailyBonusTimer::content);
    }

private:
    void ShowTime(int64_t remaining);
    void WaitToRepeat();
    void Repeat() { updateInProcess = false; }

    engine::Ref<engine::Text> timerText; // its parent goes when the time has run out
    engine::Ref<engine::Object> content; // moves down then
    bool sendUpdateEvent = false;
    bool updateInProcess = false;
    bool failureShown = false; // one message is enough
};

// A badge with the number of days that are ready.
class DailyBonusNotification : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;

    template <class V> static void Fields(V& v) { v("textLabel", &DailyBonusNotification::textLabel); }

private:
    engine::Ref<engine::Text> textLabel;
};

} // namespace game

#pragma once

#include "engine/ui/Image.h"
#include "events/live/EventTimerText.h"
#include "meta/rewards/RewardChest.h"
#include "playerdata/UserDataUpdateListener.h"
#include "playerdata/apicore/files/EventsData.h"
#include "playerdata/apicore/player/UserEventData.h"

namespace game {

// Base of the map's buttons for what runs for a time. What levels collected for it flies here.
class EventBaseMetaButton : public UserDataUpdateListener, public HintPressTaker {
public:
    virtual void Init(std::string id);
    const std::string& EventId() const { return eventId; }

    void UserDataUpdated(const UserData&) override { UpdateTimer(); }
    // While a tutorial runs, only where it points.
    void ButtonClick() override;

    template <class V> static void Operations(V& v) { v("ButtonClick", &EventBaseMetaButton::ButtonClick); }

protected:
    virtual void UpdateTimer() {}
    virtual void ShowPopup() {}
    // Something has landed.
    virtual void AnimateNewProgress() {}

    std::string eventId;
};

// The button of a live event: how long it runs, and whether something is to be taken there.
class EventMetaButton : public EventBaseMetaButton {
public:
    void UserDataUpdated(const UserData& userData) override;

    template <class V> static void Fields(V& v) {
        v("icon", &EventMetaButton::icon);
        v("notification", &EventMetaButton::notification);
        v("timer", &EventMetaButton::timer);
    }

protected:
    const EventData* Config() const;
    const UserEventData* Record() const;

    void UpdateTimer() override;
    void ShowPopup() override;

private:
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Object> notification;
    engine::Ref<EventTimerText> timer;
};

} // namespace game

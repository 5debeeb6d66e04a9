#pragma once

#include "engine/scenes/Templates.h"
#include "events/live/EventTimerText.h"
#include "foundation/widgets/RoundProgressBar.h"
#include "playerdata/UserDataUpdateListener.h"

namespace game {

// The way to the season pass on the map: the time that is left, a ring that leads to the next step, and a badge when
// something can be taken. Wands that still fly to it are not counted yet.
class SeasonPassMetaButton : public UserDataUpdateListener {
public:
    void ButtonClick();
    void UserDataUpdated(const UserData& userData) override;
    // Something has landed.
    void AnimateNewProgress();

    void Start();

    template <class V> static void Fields(V& v) {
        v("progressBar", &SeasonPassMetaButton::progressBar);
        v("notification", &SeasonPassMetaButton::notification);
        v("timer", &SeasonPassMetaButton::timer);
    }
    template <class V> static void Operations(V& v) { v("ButtonClick", &SeasonPassMetaButton::ButtonClick); }

private:
    void UpdateProgress(bool animated);
    void Turn(float to, std::function<void()> then);

    engine::Ref<RoundProgressBar> progressBar;
    engine::Ref<engine::Object> notification;
    engine::Ref<EventTimerText> timer;
    float animatedValue = 0; // what the ring shows
    int lastTarget = 0;      // the wands of the step it shows
    bool animationInProcess = false;
};

// Stands on the map and puts the button there while a season is running. The season's screens come with it.
class SeasonPassMetaButtonContainer : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;

    void Awake();

    template <class V> static void Fields(V& v) { v("button", &SeasonPassMetaButtonContainer::button); }

private:
    void CreateButton();
    engine::Routine AnnouncePopup();
    void CleanButtonsContainer();

    engine::Template button;
    bool seasonPassButtonCreated = false;
    engine::Ref<engine::Object> seasonPassButton;
};

} // namespace game

#pragma once

#include "foundation/screens/ScreenBase.h"
#include "meta/hud/PlayButtons.h"
#include "playerdata/apicore/files/EventsData.h"
#include "playerdata/apicore/player/UserEventData.h"

namespace game {

// The popup of a live event: what to do, how long it runs, how far the player is. It has one face for those who may
// still join and one for those who play. There is a class for each kind of event, and a scene for each event: the popup
// FunTimePopup shows the event FunTime.
class EventPopup : public ScreenBase {
public:
    std::string EventId() const;
    // Null for an event that the rules or the player don't have.
    const EventData* Config() const;
    const UserEventData* Record() const;
    bool IsOver() const;

    using ScreenBase::Show;
    void Show() override;
    // Shows what has changed.
    void UpdatePopupState() { Draw(); }
    // Joins the event.
    void ActivateEvent();

    void Update();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("availableContent", &EventPopup::availableContent);
        v("activeContent", &EventPopup::activeContent);
    }
    template <class V> static void Operations(V& v) { v("UpdatePopupState", &EventPopup::UpdatePopupState); }

protected:
    virtual void Draw();

    engine::Ref<engine::Object> availableContent;
    engine::Ref<engine::Object> activeContent;

private:
    void EventActivate();

    bool shownAsOver = false;
    bool activateInProcess = false;
};

// The green button of an event's popup: joins the event, and from then on leads to the next level.
class ActivateEventButton : public ClosePopupShowPlayButton {
public:
    void OnClick() override;
};

// Switches something that a popup may do without.
inline void SetActive(const engine::Ref<engine::Object>& part, bool on) {
    if (part) part->SetActive(on);
}

} // namespace game

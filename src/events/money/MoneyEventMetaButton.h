#pragma once

#include "engine/scenes/Templates.h"
#include "events/live/EventMetaButton.h"
#include "events/live/MetaButtonsContainer.h"

// The treasure chains on the map.
namespace game {

// The way to a treasure chain, with the time that is left for it.
class MoneyEventMetaButton : public EventBaseMetaButton {
public:
    void Init(std::string id) override;

    template <class V> static void Fields(V& v) {
        v("icon", &MoneyEventMetaButton::icon);
        v("timer", &MoneyEventMetaButton::timer);
    }

protected:
    void ShowPopup() override;
    void UpdateTimer() override;

private:
    engine::Ref<engine::Image> icon;
    engine::Ref<EventTimerText> timer;
};

// Stands on the map and puts a button there for each chain that the player hasn't finished.
class MoneyEventsButtonsContainer : public MetaButtonsContainer {
public:
    void UserDataUpdated(const UserData& userData) override;

    template <class V> static void Fields(V& v) { v("button", &MoneyEventsButtonsContainer::button); }

protected:
    bool HasEvent(const UserData& userData, const std::string& id) const override;

private:
    void AddButton(const std::string& eventId);

    engine::Template button;
};

} // namespace game

#pragma once

#include "engine/scenes/Templates.h"
#include "events/live/MetaButtonsContainer.h"
#include "playerdata/apicore/files/EventsData.h"
#include "playerdata/apicore/player/UserEventData.h"

namespace game {

// Gives the map a button for each live event of the player. An event that has ended keeps its button as long as
// something still flies to it.
class EventButtonsContainer : public MetaButtonsContainer {
public:
    void UserDataUpdated(const UserData& userData) override;

    void Awake();

    template <class V> static void Fields(V& v) {
        v("contestButton", &EventButtonsContainer::contestButton);
        v("targetsButton", &EventButtonsContainer::targetsButton);
        v("trackButton", &EventButtonsContainer::trackButton);
    }

protected:
    bool HasEvent(const UserData& userData, const std::string& id) const override;

private:
    static bool NeedsButton(const UserEventData& event, const EventData& config);
    void AddButton(const EventData& config);
    // Rewards whose flight was cut short by a level are counted without one.
    static void CountForgottenRewards();

    engine::Template contestButton; // of races and competitions
    engine::Template targetsButton;
    engine::Template trackButton;
};

} // namespace game

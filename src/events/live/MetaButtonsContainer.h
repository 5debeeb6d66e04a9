#pragma once

#include <map>

#include "playerdata/UserDataUpdateListener.h"

namespace game {

// Base of what stands in the side panel of the map and puts a button there for each event of the player. A button stays
// until the map closes, or the player no longer has the event.
class MetaButtonsContainer : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;

    void Awake();

protected:
    virtual bool HasEvent(const UserData& userData, const std::string& id) const = 0;

    std::map<std::string, engine::Ref<engine::Object>> existButtons;

private:
    void CleanButtonsContainer();
};

} // namespace game

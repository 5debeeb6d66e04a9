#pragma once

#include "engine/Component.h"
#include "playerdata/apicore/player/UserData.h"

namespace game {

// The base of every component that draws itself from the player record. While it is enabled it hears of each change;
// when it is enabled it hears at once. A class that has an OnEnable or OnDisable of its own calls these from it.
class UserDataUpdateListener : public engine::Component {
public:
    void OnEnable();
    void OnDisable();

    virtual void UserDataUpdated(const UserData& userData) = 0;
};

} // namespace game

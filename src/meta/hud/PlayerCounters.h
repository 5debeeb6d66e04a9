#pragma once

#include "playerdata/UserStatAnimated.h"

// The numbers at the edges of the map. Each shows what the player has without the rewards that still fly to it, and
// counts up when one lands.
namespace game {

class CurrentPlayerCoinsText : public UserStatAnimated {
private:
    int GetCurrentUserStat() const override;
};

// On the button of the fortune wheel.
class CurrentPlayerSpinsText : public UserStatAnimated {
public:
    template <class V> static void Fields(V& v) { v("notificationBack", &CurrentPlayerSpinsText::notificationBack); }

private:
    int GetCurrentUserStat() const override;
    void SetText(int statAmount) override;

    engine::Ref<engine::Object> notificationBack; // a badge that goes with the last spin
};

// The lives that are left until the next fall: as many as the hero has balloons.
class CurrentLivesText : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;
};

class CurrentGameLevelText : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;
};

class CurrentMetaLevelText : public UserDataUpdateListener {
public:
    void UserDataUpdated(const UserData& userData) override;
};

} // namespace game

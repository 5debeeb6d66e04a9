#pragma once

#include <set>

#include "engine/text/Text.h"
#include "playerdata/UserDataUpdateListener.h"

namespace game {

// A number of the player's, such as the coins, that counts up when a reward for it arrives. Below a `FlightTarget` it
// hears of that by itself.
class UserStatAnimated : public UserDataUpdateListener {
public:
    void Start();
    void UserDataUpdated(const UserData&) override { SetText(GetCurrentUserStat()); }

    // Each reward is counted once, however often it is told.
    void AnimateCount(int rewardAmount, int rewardId);

protected:
    virtual int GetCurrentUserStat() const { return 0; }
    virtual void SetText(int statAmount);

private:
    // The layout around would jump with every digit.
    void HoldLayout(bool hold);

    std::set<int> animatedRewards;
    engine::Ref<engine::Tween> lastTween;
};

} // namespace game

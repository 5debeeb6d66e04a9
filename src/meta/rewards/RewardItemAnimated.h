#pragma once

#include "engine/ui/Image.h"
#include "meta/rewards/UIFLyItem.h"
#include "playerdata/rewards/FlightTarget.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

// One of the icons as which a reward flies to its counter. Each carries the whole reward: counters count it once,
// however many of its icons arrive.
class RewardItemAnimated : public UIFLyItem {
public:
    void Init(const RewardElement& reward, FlightTarget* target, engine::Vec2 start);

    void FlyDone() override;
    // Its way has ended early, with the scene: nothing is held back any longer.
    void OnDisable() { PendingRewards::Instance().RemoveReward(rewardId); }

    template <class V> static void Fields(V& v) {
        UIFLyItem::Fields(v);
        v("icon", &RewardItemAnimated::icon);
    }

private:
    engine::Ref<engine::Image> icon; // gets the picture of the reward, where it has none of its own
    int rewardId = 0;
    int rewardAmount = 0;
    std::string counter; // the key of the target
};

} // namespace game

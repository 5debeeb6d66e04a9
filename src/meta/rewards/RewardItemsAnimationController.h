#pragma once

#include "foundation/screens/Screens.h"
#include "meta/rewards/EventEntityAnimated.h"
#include "meta/rewards/RewardItemAnimated.h"

namespace game {

// Lets what was granted fly to the counters (see `PendingRewards`), one reward every quarter of a second, then what the
// last level collected for events. It belongs to the screens of a scene and is there as soon as it is asked for:
//
//     PendingRewards::Instance().AddReward(reward);                              // when the reply comes
//     RewardItemsAnimationController::Instance().ShowReward(0.5f, takeButton.Center());  // now the player sees it
//
// `RewardsAnimationCompletedEvent` tells when the last one has taken off.
class RewardItemsAnimationController : public engine::Component {
public:
    static RewardItemsAnimationController& Instance() {
        return Screens::Instance().Owner().GetOrAdd<RewardItemsAnimationController>();
    }

    // They start where they were won; by default in the middle of the screen.
    void ShowReward(float delay, std::optional<engine::Vec2> wonAt = {});
    void MetaRewardShow() { ShowReward(0.25f); }
    // What one step of an event paid, which otherwise waits for its button.
    void ShowEventRewards(std::string_view eventId, int eventRewardIndex);
    void ShowBuildingReward(int buildingIndex);
    void DispatchRewardsAnimationComplete();

private:
    void Continue(float delay);
    void ShowNextReward();
    void ShowNextEntity();

    void Show(const RewardElement& reward);
    engine::Routine FlyReward(RewardElement reward);
    engine::Routine ShowLater(RewardElement reward, float delay);

    // Where an entity flies from and to.
    struct Way {
        engine::Vec2 start;
        engine::Ref<engine::Object> target;
    };
    Way WayOf(const std::string& eventId);
    engine::Routine FlyEntities(EventEntitiesData entity);
    EventEntityAnimated* MakeEntity(const std::string& id);
    void ShowX2(EventEntityAnimated& doubled);

    engine::Vec2 Center() const { return wonAt.value_or(Owner().Center()); }
    // Above all screens, so that none hides them and none takes them away when it closes.
    engine::Object& Sky();

    std::optional<engine::Vec2> wonAt;
    engine::Ref<engine::Object> sky;
};

} // namespace game

#pragma once

#include "engine/ui/CanvasGroup.h"
#include "playerdata/apicore/RewardData.h"

namespace game {

// Where something is taken from a track, small pictures of it pop up in rows, rise and fade. Made anew for each time:
//
//     cell.Owner().Add<TakenRewardAnimation>().ShowRewards(rewards, cell.Owner(), takeButton->Center());
class TakenRewardAnimation : public engine::Component {
public:
    // What the caller has made itself comes first.
    void ShowRewards(const std::vector<RewardData>& rewards, engine::Object& parent, engine::Vec2 startPosition,
                     std::vector<engine::Ref<engine::Object>> additionalItems = {});

private:
    void Animate(engine::Object& item, size_t index, bool isLast);
};

} // namespace game

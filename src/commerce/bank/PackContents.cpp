/*
 * Builds the children of the grid anew at each call, one for each reward that isn't gold, in the
 * order given.
 */
#include "commerce/bank/PackContents.h"

#include "engine/Object.h"
#include "meta/rewards/OfferRewardItem.h"

namespace game {

static const engine::Register<PackContents> known;

void PackContents::Show(const std::vector<RewardData>& rewards) {
    Owner().DestroyChildrenNow();
    auto amount = std::ranges::count_if(rewards, [](const auto& reward) { return reward.reward != RewardType::Gold; });
    // The last step whose from is reached wins, so steps must rise and may not be empty. With
    // steps from 0, 3 and 6, four things take the one from 3.
    const PackContentsStep* step = &steps.front();
    for (const auto& next : steps)
        if (amount >= next.from) step = &next;

    auto& grid = *Get<engine::GridLayout>();
    grid.count = step->columns;
    grid.cellSize = step->cellSize;
    grid.spacing = step->spacing;
    for (const RewardData& reward : rewards) {
        if (reward.reward == RewardType::Gold) continue;
        engine::Object* made = item.Make(GetWorld(), &Owner());
        if (!made) return;
        made->GetBelow<OfferRewardItem>(true)->Init(reward);
        made->SetLocalScale(step->scale);
    }
}

} // namespace game

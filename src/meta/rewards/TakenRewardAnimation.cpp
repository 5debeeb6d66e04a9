/*
 * Turns rewards into bare pictures, lays them out in a grid around a point and gives each its own
 * chain of tweens. ShowRewards makes and places them, Animate lets them pop up, rise and fade one
 * after another. The component removes itself with the last picture, or at once when there is
 * none.
 */
#include "meta/rewards/TakenRewardAnimation.h"

#include "foundation/sound/AnySound.h"
#include "foundation/tweens/TweenUtil.h"
#include "meta/rewards/ChestRewardItem.h"
#include "playerdata/RewardsResources.h"

namespace game {

static const engine::Register<TakenRewardAnimation> known;

static constexpr float Column = 80, Row = 70;

// From the first item.
static engine::Vec2 PlaceOf(size_t index) {
    constexpr size_t Columns = 3;
    // Index 4 is column 1 of row 1: 80 to the right and 70 down.
    return {static_cast<float>(index % Columns) * Column, -static_cast<float>(index / Columns) * Row};
}

void TakenRewardAnimation::ShowRewards(const std::vector<RewardData>& rewards, engine::Object& parent,
                                       engine::Vec2 startPosition, std::vector<engine::Ref<engine::Object>> items) {
    for (const RewardData& reward : rewards) {
        auto look = RewardsResources::Instance().GetRewardTemplate(reward.reward);
        ChestRewardItem* item = ChestRewardItem::Make(look, parent, reward);
        if (!item) continue;
        items.emplace_back(item->Owner());
        Destroy(*item); // only its look stays
    }
    if (items.empty()) return Destroy(*this);

    // The point is set as a position and read back in anchored coordinates, in which the grid is
    // reckoned. The items should therefore share parent and anchors.
    items[0]->SetPosition(startPosition);
    engine::Vec2 first = items[0]->AnchoredPosition();
    // Centres the top row on the point: two items stand 40 to either side, three or more have
    // their middle column on it.
    if (items.size() > 1) first.x -= items.size() > 2 ? Column : Column / 2;
    for (size_t i = 0; i < items.size(); ++i) {
        items[i]->SetAnchoredPosition(first + PlaceOf(i));
        Animate(*items[i], i, i + 1 == items.size());
    }
}

void TakenRewardAnimation::Animate(engine::Object& item, size_t index, bool isLast) {
    // Stay counts from the start of the pop-up, not its end. Item 2 starts at 0.2, fades from 1.0
    // and is destroyed at 1.25.
    constexpr float Scale = 0.5f, Time = 0.25f, Stay = 0.8f, RiseTime = 1, Rise = 50;
    auto& group = item.GetOrAdd<engine::CanvasGroup>();
    auto show = [&item, &group](float size) {
        item.SetLocalScale(Scale * size);
        group.alpha = size;
    };
    auto rise = [&item] {
        engine::Vec2 start = item.AnchoredPosition();
        auto step = [&item, start](float t) { item.SetAnchoredPosition(start + engine::Vec2{0, Rise * t}); };
        TweenUtil::CreateTween(item, RiseTime, step).By(engine::Ease::QuadInOut);
    };
    // The component may be gone before the tween ends, hence the Ref. Delays grow with the index,
    // so the last item is also the last to finish.
    auto end = [self = engine::Ref(*this), &item, isLast] {
        item.Destroy();
        if (self && isLast) Destroy(*self);
    };
    float delay = 0.1f * static_cast<float>(index);
    // The tween waits for its delay; until then the item would be seen at full size.
    show(0);
    TweenUtil::CreateTween(item, Time, show)
        .Delay(delay)
        .By(engine::Ease::QuadInOut)
        .First([] { PlayAnySound("m3_item_fly_out_0{0}_snd", 4); })
        .Then(rise);
    TweenUtil::CreateTween(item, Time, [show](float t) { show(1 - t); })
        .Delay(delay + Stay)
        .By(engine::Ease::QuadInOut)
        .Then(end);
}

} // namespace game

/*
 * Shows a number of the player's and runs it up to its current value when a reward lands. Start
 * connects the target's signal to AnimateCount, which drives SetText from a tween while HoldLayout
 * keeps wrapping and layout switched off.
 */
#include "playerdata/UserStatAnimated.h"

#include "engine/ui/layout/ContentFitter.h"
#include "engine/ui/layout/LineLayout.h"
#include "foundation/format/StringExtend.h"
#include "playerdata/rewards/FlightTarget.h"
#include "playerdata/rewards/PendingRewards.h"

namespace game {

void UserStatAnimated::Start() {
    auto* target = Owner().GetInParents<FlightTarget>();
    if (target) target->landed.Connect(*this, [this](int amount, int rewardId) { AnimateCount(amount, rewardId); });
}

void UserStatAnimated::SetText(int statAmount) {
    auto* label = Get<engine::Text>();
    if (label) label->text = StringExtend::FormatThousands(std::max(statAmount, 0));
}

void UserStatAnimated::AnimateCount(int rewardAmount, int rewardId) {
    // Done before the check for repeats, so the pending entry goes even when the reward was
    // already counted.
    PendingRewards::Instance().RemoveReward(rewardId);
    if (!animatedRewards.insert(rewardId).second) return;
    if (lastTween) lastTween->Stop();

    // The stat is taken to include the reward already: 120 with a reward of 20 counts from 100.
    int end = GetCurrentUserStat(), start = end - rewardAmount;
    // A change of 3 takes 0.3, and 6 or more takes 0.6.
    float duration = std::min(std::abs(end - start) * 0.1f, 0.6f);
    HoldLayout(true);
    auto step = [this, start, end](float f) { SetText(start + static_cast<int>(f * static_cast<float>(end - start))); };
    lastTween = Animate(duration > 0 ? duration : 0.1f, step).Then([this] {
        HoldLayout(false);
        // Read afresh, as the stat may have changed during the count.
        SetText(GetCurrentUserStat());
    });
}

template <class T> static void Switch(const engine::Object* object, bool on) {
    if (T* component = object ? object->Get<T>() : nullptr) component->SetEnabled(on);
}

void UserStatAnimated::HoldLayout(bool hold) {
    if (auto* label = Get<engine::Text>()) label->wrap = !hold;
    Switch<engine::ContentFitter>(&Owner(), !hold);
    Switch<engine::ContentFitter>(Owner().Parent(), !hold);
    Switch<engine::RowLayout>(Owner().Parent(), !hold);
}

} // namespace game

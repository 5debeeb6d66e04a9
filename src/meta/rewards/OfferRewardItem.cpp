/*
 * Writes a reward's amount in the form offers use and borrows its picture from ChestRewardItem.
 */
#include "meta/rewards/OfferRewardItem.h"

#include "foundation/format/StringExtend.h"
#include "meta/rewards/ChestRewardItem.h"

namespace game {

static const engine::Register<OfferRewardItem> known;

static std::string AmountText(const RewardData& reward, bool alwaysShowAmount) {
    if (reward.reward == RewardType::MaxLiveEnergy) return "MAX";
    // An amount of 0 gives no text, or "x0" if alwaysShowAmount is set; 1 is written as "x1".
    if (reward.rewardAmount <= 0 && !alwaysShowAmount) return "";
    // Goes by the name of the enumerator, so renaming one can change how its amount is written.
    if (engine::EnumName(reward.reward).find("Endless") != std::string_view::npos)
        return StringExtend::GetTimeString(reward.rewardAmount, true, true);
    return "x" + std::to_string(reward.rewardAmount);
}

void OfferRewardItem::Init(const RewardData& reward) {
    if (text) text->text = AmountText(reward, alwaysShowAmount);
    if (icon) icon->sprite = ChestRewardItem::PictureOf(reward);
}

} // namespace game

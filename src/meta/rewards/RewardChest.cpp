/*
 * Builds a chest from a template, puts its icon in and hands its rewards to the hint bubble. A
 * press on the hint button opens that bubble, unless a parent takes presses over.
 */
#include "meta/rewards/RewardChest.h"

#include "engine/graphics/SpriteCatalogue.h"
#include "engine/ui/Image.h"
#include "foundation/registries/Registries.h"
#include "playerdata/RewardsResources.h"

namespace game {

static const engine::Register<RewardsInfoPanelShowButton, RewardChest> known;

void RewardsInfoPanelShowButton::OnClick() {
    if (auto* taker = Owner().GetInParents<HintPressTaker>()) return taker->ButtonClick();
    ShowRewards();
}

void RewardsInfoPanelShowButton::ScaleHint(float scale) {
    // Multiplies the present scale, so calls add up: 0.5 twice leaves a quarter.
    infoPanel->Owner().SetLocalScale(infoPanel->Owner().LocalScale() * scale);
}

RewardChest* RewardChest::Make(engine::Object& parent, const std::string& chestId,
                               const std::vector<RewardData>& rewards) {
    engine::Object* made = RewardsResources::Instance().RewardChestTemplate().Make(parent.GetWorld(), &parent);
    auto* chest = made ? made->Get<RewardChest>() : nullptr;
    if (chest) chest->Init(chestId, rewards);
    return chest;
}

void RewardChest::Init(const std::string& chestId, const std::vector<RewardData>& rewards) {
    // Comes before the icon, so the bubble is filled even if the chest has no icon template.
    hintButton->InfoPanel().Init(rewards, true);
    engine::Template look = ChestsResources::Instance().GetChestIcon(chestId);
    engine::Object* icon = look.IsSet() ? look.Make(GetWorld(), &Owner()) : nullptr;
    if (!icon) return;
    // As the first child it is drawn behind the others.
    icon->SetSiblingIndex(0);
    auto* image = icon->GetBelow<engine::Image>();
    // A picture set in the template takes precedence over the one found by id.
    if (image && !image->sprite) image->sprite = engine::Sprites().Find("chests/" + chestId);
}

} // namespace game

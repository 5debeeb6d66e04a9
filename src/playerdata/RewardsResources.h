/*
 * Holds the templates that draw rewards: six tables keyed by RewardType, one for each place, and
 * three single templates that depend on no type. Fields ties names in the config to the members,
 * and the getters for the tables all pass through Find. A new place for rewards therefore needs a
 * table, a row in Fields and a getter.
 */
#pragma once

#include "foundation/base/ConfigAssets.h"
#include "foundation/registries/TemplateEntry.h"
#include "playerdata/apicore/RewardData.h"

namespace game {

// How each kind of reward looks in each place that shows rewards.
class RewardsResources : public ResourcesManager<RewardsResources> {
public:
    static constexpr const char* sheet = "config/Rewards";

    // Returns the template by value, like the other getters that take a type. The getters of
    // single templates return references, which are good only as long as this object lives.
    engine::Template GetRewardTemplate(RewardType type) const { return Find(rewardTemplates, type); }
    engine::Template GetEventRewardTemplate(RewardType type) const { return Find(eventRewardTemplates, type); }
    engine::Template GetOfferRewardTemplate(RewardType type) const { return Find(offerRewardTemplates, type); }
    engine::Template GetCupsRewardTemplate(RewardType type) const { return Find(cupsRewardsTemplates, type); }
    engine::Template GetSeasonPassRewardTemplate(RewardType type) const {
        return Find(seasonPassRewardsTemplates, type);
    }
    engine::Template GetMetaAnimatedRewardTemplate(RewardType type) const {
        return Find(metaAnimatedRewardTemplates, type);
    }
    // What every reward flies as while the screen of a won level is open.
    const engine::Template& LevelCompleteTemplate() const { return levelComplete; }
    const engine::Template& RewardChestTemplate() const { return rewardChest; }
    const engine::Template& SeasonPassAvatarTemplate() const { return seasonPassAvatar; }

    // The config's names are singular and differ from the members', for example "cupsReward" for
    // cupsRewardsTemplates. Renaming a member is harmless, but changing a string here cuts the tie
    // to the data.
    template <class V> static void Fields(V& v) {
        v("reward", &RewardsResources::rewardTemplates);
        v("eventReward", &RewardsResources::eventRewardTemplates);
        v("offerReward", &RewardsResources::offerRewardTemplates);
        v("cupsReward", &RewardsResources::cupsRewardsTemplates);
        v("seasonPassReward", &RewardsResources::seasonPassRewardsTemplates);
        v("metaAnimatedReward", &RewardsResources::metaAnimatedRewardTemplates);
        v("levelComplete", &RewardsResources::levelComplete);
        v("rewardChest", &RewardsResources::rewardChest);
        v("seasonPassAvatar", &RewardsResources::seasonPassAvatar);
    }

private:
    using Entries = TemplateTable<RewardType>;
    static engine::Template Find(const Entries& entries, RewardType type) {
        // An empty table stands in for type None, so None is treated like a type without an entry,
        // even if the config has a row for it. Being static, it is built once and shared by all
        // lookups.
        static const Entries nothing;
        return FindTemplate(type == RewardType::None ? nothing : entries, type, "reward template",
                            engine::EnumName(type));
    }

    Entries rewardTemplates;
    Entries eventRewardTemplates;
    Entries offerRewardTemplates;
    Entries cupsRewardsTemplates;
    Entries seasonPassRewardsTemplates;
    Entries metaAnimatedRewardTemplates;
    engine::Template levelComplete;
    engine::Template rewardChest;
    engine::Template seasonPassAvatar;
};

} // namespace game

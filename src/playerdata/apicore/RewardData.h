#pragma once

#include <string>

#include "engine/fields/Values.h"

namespace game {

// The kinds of good a player can be given. Files name them, replies number them. Kinds that no rule grants any more
// still stand in old files and can be shown.
ENUM(RewardType, None = -1, Gold, BuildingPoint, BoosterHand = 3, BoosterHammer, BoosterRandom, Star = 7,
     StartBonuses1 = 9, StartBonuses2, StartBonuses3, AttackPoints, StealPoints, StartBonusesRandom, AttackStealRandom,
     EndlessLives, Shield, BoosterRandomAll, SpinPoint, BoosterHorizontalLine = 21, BoosterVerticalLine,
     StartBonuses1Endless, StartBonuses2Endless, StartBonuses3Endless, MultiplierX2, MaxLiveEnergy, ChestKey, CupItem)

// So much of one good. Every reward list of the game, in files and in replies, is a list of these.
struct RewardData {
    RewardType reward = RewardType::Gold;
    int rewardAmount = 0; // minutes for the endless kinds

    bool operator==(const RewardData&) const = default;
    std::string ToString() const { return std::string(engine::EnumName(reward)) + ", " + std::to_string(rewardAmount); }

    template <class V> static void Fields(V& v) {
        v("reward", &RewardData::reward).Xml("Reward");
        v("rewardAmount", &RewardData::rewardAmount).Xml("Amount");
    }
};

} // namespace game

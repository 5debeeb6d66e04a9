#pragma once

#include <cstdint>
#include <optional>

#include "playerdata/apicore/RewardData.h"

namespace game {

ENUM(ChestsState, Available, Active, Complete)

// What the three chests at the end of the chest levels hold.
struct ChestsRewardsData {
    std::vector<RewardData> chest1Reward;
    std::vector<RewardData> chest2Reward;
    std::vector<RewardData> chest3Reward;

    template <class V> static void Fields(V& v) {
        v("chest1Reward", &ChestsRewardsData::chest1Reward).NullWhenEmpty();
        v("chest2Reward", &ChestsRewardsData::chest2Reward).NullWhenEmpty();
        v("chest3Reward", &ChestsRewardsData::chest3Reward).NullWhenEmpty();
    }
};

// The player's way through the chest levels: keys collected there open one of three chests.
struct UserChestLevels {
    int id = 0;
    int userDataId = 0;
    ChestsState state = ChestsState::Available;
    int levelGroup = 0;
    int lastMaxGroup = 0;
    int level = 0;
    int keysAmount = 0;
    std::string chestsRewards;  // JSON of ChestsRewardsData
    std::string rewardForGiven; // JSON list of the rewards that wait to be given
    int64_t endTime = 0;

    ChestsRewardsData GetChestsRewards() const;
    void SetChestsRewards(const std::vector<RewardData>& chest1Reward, const std::vector<RewardData>& chest2Reward,
                          const std::vector<RewardData>& chest3Reward);
    // Nothing when no reward waits.
    std::optional<std::vector<RewardData>> GetRewardForGiven() const;
    void SetRewardForGiven(const std::vector<RewardData>& rewards);
    bool RewardTakeAvailable() const { return GetRewardForGiven().has_value(); }

    // The chest that the collected keys point at.
    int GetNextChestIndex() const;
    bool ChestLevelsIsActive() const { return state != ChestsState::Complete; }

    UserChestLevels Copy() const;

    template <class V> static void Fields(V& v) {
        v("Id", &UserChestLevels::id);
        v("UserDataId", &UserChestLevels::userDataId);
        v("State", &UserChestLevels::state);
        v("LevelGroup", &UserChestLevels::levelGroup);
        v("LastMaxGroup", &UserChestLevels::lastMaxGroup);
        v("Level", &UserChestLevels::level);
        v("KeysAmount", &UserChestLevels::keysAmount);
        v("ChestsRewards", &UserChestLevels::chestsRewards).NullWhenEmpty();
        v("RewardForGiven", &UserChestLevels::rewardForGiven).NullWhenEmpty();
        v("EndTime", &UserChestLevels::endTime);
    }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::ChestsRewardsData)
DESCRIBED_ELSEWHERE(game::UserChestLevels)

/*
 * Draws prizes from a pool of remaining counts, one for each pack in file order, kept as text in
 * the player's fortune wheel record. A spin reads the text, refills it if it is used up or doesn't
 * fit the file, picks an index with a count left, and writes the lowered counts back.
 */
#include "playerdata/apicore/FortuneWheelPool.h"

#include "playerdata/apicore/RandomExtension.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/files/FortuneWheelsRewardsData.h"

namespace game {

static const std::vector<FortuneWheelsRewardPack>& Packs() {
    return XMLUtil::LoadXmlData<FortuneWheelsRewardsData>("fortuneWheelRewardsData").packs;
}

int FortuneWheelPool::GetSpinRewardIndex(UserData& player) {
    std::vector<int> pool = GetSpinsRewardsPool(player.fortuneWheel->spinsRewardsPool);
    // An index is listed once whatever its count: "2,0,1" gives 0 and 2, and winning 0 leaves
    // "1,0,1".
    std::vector<int> available = GetAvailableIndexes(pool);
    // A pool of another length was drawn from an earlier file.
    if (available.empty() || pool.size() != Packs().size()) {
        FillSpinsRewardsPool(player);
        pool = GetSpinsRewardsPool(player.fortuneWheel->spinsRewardsPool);
        available = GetAvailableIndexes(pool);
    }
    // Still empty after a refill means that no pack has a positive poolAmount. Then any pack is
    // drawn and the pool stays as it is.
    if (available.empty()) return RandomExtension::GetRandomInRange(0, static_cast<int>(Packs().size()));
    int won = available[RandomExtension::GetRandomInRange(0, static_cast<int>(available.size()))];
    --pool[won];
    SetSpinsRewardsPool(player, pool);
    return won;
}

void FortuneWheelPool::FillSpinsRewardsPool(UserData& player) {
    std::vector<int> pool;
    for (const FortuneWheelsRewardPack& pack : Packs()) pool.push_back(pack.poolAmount);
    SetSpinsRewardsPool(player, pool);
}

std::vector<int> FortuneWheelPool::GetSpinsRewardsPool(std::string_view text) {
    std::vector<int> pool;
    for (std::string_view part : engine::Split(text, ',')) {
        // A part that can't be read still takes its slot, so the later counts stay with their
        // packs.
        int count = 0;
        engine::ParseNumber(part, count);
        pool.push_back(count);
    }
    return pool;
}

std::vector<int> FortuneWheelPool::GetAvailableIndexes(const std::vector<int>& pool) {
    std::vector<int> indexes;
    for (int i = 0; i < static_cast<int>(pool.size()); ++i)
        if (pool[i] > 0) indexes.push_back(i);
    return indexes;
}

void FortuneWheelPool::SetSpinsRewardsPool(UserData& player, const std::vector<int>& pool) {
    // This is a reference, so the player's own text is rewritten.
    std::string& text = player.fortuneWheel->spinsRewardsPool;
    text.clear();
    for (int count : pool) {
        if (!text.empty()) text += ',';
        engine::PrintNumber(count, text);
    }
}

} // namespace game

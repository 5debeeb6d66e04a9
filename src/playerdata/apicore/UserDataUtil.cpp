/*
 * Changes the player record in place: rewards, boosters, timers and the map's lives. GiveReward
 * picks the field by the kind of reward and hands boosters and timers to the Add methods, which
 * packs from the bank reach the same way. Counts pass through Sum and timers through Extend, so
 * the limits are kept in these two. Timers are compared with TimeUtil::TimeNow, so the player's
 * time lapse moves them too.
 */
#include "playerdata/apicore/UserDataUtil.h"

#include <limits>

#include "playerdata/apicore/LevelsUtils.h"
#include "playerdata/apicore/MoneyEventsUtil.h"
#include "playerdata/apicore/RandomExtension.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/api/GameConstants.h"
#include "playerdata/apicore/files/MaxMetaLevelData.h"

namespace game {

// A count that stops at the ends of its range instead of turning over.
static int Sum(int64_t a, int64_t b, int least = std::numeric_limits<int>::min()) {
    // Added in 64 bits, so two ints cannot overflow before the clamp: 2,147,483,000 + 1,000 stops
    // at 2,147,483,647. Boosters pass 0 as `least`, so 2 held and 5 taken leaves 0.
    return static_cast<int>(std::clamp<int64_t>(a + b, least, std::numeric_limits<int>::max()));
}

static void Extend(int64_t& endTime, int64_t now, int minutes) {
    // With now at 1,000,000 and 5 minutes, an end at 1,600,000 moves to 1,900,000, while one at
    // 400,000 gives 1,300,000. The 64-bit factor matters from 35,792 minutes on, where an int
    // product would overflow.
    endTime = std::max(endTime, now) + int64_t{minutes} * 60'000;
}

void UserDataUtil::GiveReward(UserData& player, const RewardData& reward) {
    // A count for most kinds, but minutes for the endless ones and the x2 multiplier.
    int amount = reward.rewardAmount;
    switch (reward.reward) {
        case RewardType::Gold:
            player.wallet->moneyAmount = Sum(player.wallet->moneyAmount, amount);
            break;
        case RewardType::SpinPoint:
            player.fortuneWheel->spinsAmount = Sum(player.fortuneWheel->spinsAmount, amount);
            break;
        case RewardType::BoosterHand:
            return AddBooster(player, BoosterType::Hand, amount);
        case RewardType::BoosterHammer:
            return AddBooster(player, BoosterType::Hammer, amount);
        case RewardType::BoosterHorizontalLine:
            return AddBooster(player, BoosterType::HorizontalLine, amount);
        case RewardType::BoosterVerticalLine:
            return AddBooster(player, BoosterType::VerticalLine, amount);
        case RewardType::StartBonuses1:
            // Reward kinds count the start bonuses from 1, the boosters' lookups from 0.
            return AddStartBonusesAmount(player, 0, amount);
        case RewardType::StartBonuses2:
            return AddStartBonusesAmount(player, 1, amount);
        case RewardType::StartBonuses3:
            return AddStartBonusesAmount(player, 2, amount);
        case RewardType::StartBonuses1Endless:
            return AddEndlessStartBooster(player, 0, amount);
        case RewardType::StartBonuses2Endless:
            return AddEndlessStartBooster(player, 1, amount);
        case RewardType::StartBonuses3Endless:
            return AddEndlessStartBooster(player, 2, amount);
        case RewardType::MultiplierX2:
            return AddEndlessMultiplierX2(player, amount);
        default:
            break; // a good of earlier versions
    }
}

void UserDataUtil::GiveBankDataItem(UserData& player, const BankDataItem& item) {
    // Entries are given one by one, so a pack that names a booster twice, with 3 and 2, adds 5.
    for (const RewardData& reward : item.rewards) GiveReward(player, reward);
    MoneyEventsUtil::UpdateMoneyEventIndex(player, item.itemId);
}

void UserDataUtil::AddBooster(UserData& player, BoosterType type, int amount) {
    // A type without a count gives null and changes nothing.
    if (int* count = player.boosters->AmountOf(type)) *count = Sum(*count, amount, 0);
}

void UserDataUtil::AddStartBonusesAmount(UserData& player, int index, int amount) {
    int* count = player.boosters->StartBonusAmount(index);
    if (!count) return;
    // Holds back spending only; a gain is still added while the timer runs. An end equal to now
    // counts as run out.
    if (amount < 0 && *player.boosters->EndlessTimeEnd(index) > TimeUtil::TimeNow(player)) return;
    *count = Sum(*count, amount, 0);
}

void UserDataUtil::AddEndlessStartBooster(UserData& player, int index, int minutes) {
    if (int64_t* end = player.boosters->EndlessTimeEnd(index)) Extend(*end, TimeUtil::TimeNow(player), minutes);
}

void UserDataUtil::AddEndlessMultiplierX2(UserData& player, int minutes) {
    Extend(player.boosters->endlessMultiplierX2, TimeUtil::TimeNow(player), minutes);
}

bool UserDataUtil::HasGoldAvatar(const UserData& player) {
    const auto& pass = player.userSeasonPass;
    // The first test keeps a player without a pass from being read further. The moment of endTime
    // itself still counts as running.
    return pass && pass->purchased && pass->endTime >= TimeUtil::TimeNow(player);
}

bool UserDataUtil::StackBonusesAvailable(const UserData& player, bool cheatOverride) {
    return player.gameLevel >= GameConstants::stackUnlockLevel || cheatOverride;
}

bool UserDataUtil::NextMetaLevelAvailable(const UserData& player) {
    // False once the highest level is reached. Throws if "maxMetaLevel" was not put in the cache
    // before.
    return XMLUtil::LoadXmlData<MaxMetaLevelData>("maxMetaLevel").maxMetaLevel > player.metaLevel;
}

std::string UserDataUtil::GetLevelIdToRun(const UserData& player) {
    int level = player.gameLevel;
    // Without the file, or with an empty list, the level stays uncapped; a count of 0 would
    // otherwise give level "0". With 500 entries, level 501 runs "500".
    if (XMLUtil::ExistInCache("movesData"))
        if (auto count = std::ssize(LevelsUtils::MovesData().moves)) level = std::min(level, static_cast<int>(count));
    return std::to_string(level);
}

void UserDataUtil::OnLevelWin(UserMetaGameData& meta) {
    // Stops at 3, and a higher number is left as it is.
    if (meta.lives <= 2) ++meta.lives;
}

// No floor here: 0 would become -1, so checking for a life is up to the caller.
void UserDataUtil::OnLevelStart(UserMetaGameData& meta) { --meta.lives; }

bool UserDataUtil::ConvertCrystals(UserData& player) {
    int crystals = player.wallet->crystalsAmount;
    if (crystals == -1) return false;
    // -1 marks the wallet as converted. It is set before the amount is looked at, so a wallet with
    // 0 crystals is done as well and later calls return at once.
    player.wallet->crystalsAmount = -1;
    if (crystals <= 0) return false;
    player.wallet->moneyAmount = Sum(int64_t{crystals} * 100, 0);
    return true;
}

int UserDataUtil::GetStealSum(const UserData& player, float percent) {
    // `percent` runs in hundredths, not as a fraction: 50 at meta level 4 gives 0.5 * 1000 = 500.
    // Fractions of a coin are dropped.
    return static_cast<int>(percent / 100 * static_cast<float>(player.metaLevel * 200 + 200));
}

std::string UserDataUtil::GetRandomUsername() {
    // Nothing here looks for a name already in use, so two players may get the same one.
    return "User" + std::to_string(RandomExtension::GetRandomInRange(100000, 1000000));
}

} // namespace game

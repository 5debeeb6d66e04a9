/*
 * Checks the rules that change a player's state, such as rewards, boosters, wheel spins, lives and
 * meta levels, along with the helpers for time, checkpoints, cached files and random draws. Tests
 * on the fixture start from a new player at a fixed moment, so expected end times are written as
 * offsets from now. Rules that depend on a file get a small text through XMLUtil::AddToCache
 * first. The plain tests have no fixture and must arrange and clear shared state themselves.
 */
#include <gmock/gmock.h>

#include "engine/fields/JsonFields.h"
#include "playerdata/apicore/FortuneWheelPool.h"
#include "playerdata/apicore/LevelsUtils.h"
#include "playerdata/apicore/MetaDataUtils.h"
#include "playerdata/apicore/RandomExtension.h"
#include "playerdata/apicore/RulesFixture.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/UserDataUtil.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/files/MaxMetaLevelData.h"

namespace {

using namespace game;
using testing::ElementsAre;

class Rules : public RulesFixture {};

TEST_F(Rules, TheClockFollowsThePlayersTimeLapse) {
    EXPECT_EQ(TimeUtil::TimeNowString(player), "2025-03-05T12:00:00");
    // The lapse is in seconds and is added to the clock, so this puts the player one day back;
    // TimeWithoutTimeLapse ignores it.
    player.settings->timeLapse = -86400;
    EXPECT_EQ(TimeUtil::TimeNow(player), now - 86'400'000);
    EXPECT_EQ(TimeUtil::TimeToString(int64_t{0}), "1970-01-01T00:00:00");
    EXPECT_EQ(TimeUtil::TimeToString(TimeUtil::TimeWithoutTimeLapse()), "2025-03-05T12:00:00");
}

TEST(TimeUtil, WeeksStartOnMondayAndTheCountOnNewYearsDay) {
    using namespace std::chrono;
    // Week 1 begins on 1 January whatever the weekday, and each Monday after it adds one. 2012
    // began on a Sunday, so its first week had one day; being a leap year it ended on a Monday,
    // which opened week 54.
    std::pair<sys_days, int> cases[] = {
        {2025y / January / 1, 1},    {2025y / January / 5, 1},    {2025y / January / 6, 2}, {2025y / March / 5, 10},
        {2023y / December / 25, 53}, {2024y / January / 1, 1},    {2024y / January / 8, 2}, {2023y / January / 1, 1},
        {2023y / January / 2, 2},    {2012y / December / 31, 54}, {2013y / January / 1, 1}};
    for (auto [day, week] : cases) EXPECT_EQ(TimeUtil::GetWeekOfYear(day), week) << day.time_since_epoch().count();
}

TEST_F(Rules, RewardsReachTheirCounters) {
    // Gold may go below zero: 3000 - 3050 = -50. Boosters stop at 0 instead.
    UserDataUtil::GiveReward(player, {RewardType::Gold, -3050});
    EXPECT_EQ(player.wallet->moneyAmount, -50);
    UserDataUtil::GiveReward(player, {RewardType::BoosterHammer, -5});
    EXPECT_EQ(player.boosters->hammerBooster, 0);
    UserDataUtil::GiveReward(player, {RewardType::StartBonuses3, 2});
    EXPECT_EQ(player.boosters->startBonuses3Amount, 5);
    // For endless rewards the amount is a time in minutes, not a count.
    UserDataUtil::GiveReward(player, {RewardType::MultiplierX2, 60});
    EXPECT_EQ(player.boosters->endlessMultiplierX2, now + 60 * minute);
    // Comparing the whole player as JSON shows that a Star reward touches no field that is
    // written.
    std::string before = engine::WriteJson(player);
    UserDataUtil::GiveReward(player, {RewardType::Star, 7});
    EXPECT_EQ(engine::WriteJson(player), before);
}

TEST_F(Rules, BoughtSpinsAreGiven) {
    UserDataUtil::GiveBankDataItem(player, {.itemId = "pack", .rewards = {{RewardType::SpinPoint, 3}}});
    EXPECT_EQ(player.fortuneWheel->spinsAmount, 3);
}

TEST_F(Rules, EndlessTimeIsExtendedAndKeepsTheStock) {
    // A running time is extended from its end, 10 + 60 = 70 minutes; one that has run out counts
    // from now, giving 60.
    player.boosters->endlessStartBooster1EndTime = now + 10 * minute;
    player.boosters->endlessStartBooster2EndTime = now - 10 * minute;
    for (int i : {0, 1}) {
        // Must come before the extension: the first booster is endless already and keeps its stock
        // of 3, while the second pays one and drops to 2. After the extension neither would pay.
        UserDataUtil::AddStartBonusesAmount(player, i, -1);
        UserDataUtil::AddEndlessStartBooster(player, i, 60);
    }
    EXPECT_EQ(player.boosters->startBonuses1Amount, 3);
    EXPECT_EQ(player.boosters->startBonuses2Amount, 2);
    EXPECT_EQ(player.boosters->endlessStartBooster1EndTime, now + 70 * minute);
    EXPECT_EQ(player.boosters->endlessStartBooster2EndTime, now + 60 * minute);
    UserDataUtil::AddEndlessMultiplierX2(player, 100'000); // more than 32 bits of milliseconds
    EXPECT_EQ(player.boosters->endlessMultiplierX2, now + 100'000 * minute);
}

TEST_F(Rules, TheWheelPlaysEveryPrizeBeforeANewRound) {
    // The amounts add up to 3, so three spins empty the pool and the wins must be 2, 0 and 1 in
    // whatever order they are drawn.
    XMLUtil::AddToCache("fortuneWheelRewardsData", R"(<WheelRewards><Pack><PoolAmount>2</PoolAmount></Pack>
        <Pack><PoolAmount>0</PoolAmount></Pack><Pack><PoolAmount>1</PoolAmount></Pack></WheelRewards>)");
    std::vector<int> won(3);
    for (int i = 0; i < 3; ++i) ++won[FortuneWheelPool::GetSpinRewardIndex(player)];
    EXPECT_THAT(won, ElementsAre(2, 0, 1));
    // The empty pool stays stored as it is; it is filled again by the next spin, not by the last
    // one.
    EXPECT_EQ(player.fortuneWheel->spinsRewardsPool, "0,0,0");

    // A pool of an earlier file with more prizes never wins what is no longer there.
    player.fortuneWheel->spinsRewardsPool = "0,0,0,9";
    EXPECT_LT(FortuneWheelPool::GetSpinRewardIndex(player), 3);
    EXPECT_EQ(FortuneWheelPool::GetSpinsRewardsPool(player.fortuneWheel->spinsRewardsPool).size(), 3u);
    // An entry that is not a number counts as 0, while a negative one is kept.
    EXPECT_THAT(FortuneWheelPool::GetSpinsRewardsPool("2,x,-1"), ElementsAre(2, 0, -1));
}

TEST_F(Rules, LivesLevelsAndCrystals) {
    // A win gives a life back to a player with none, but adds nothing at 3.
    UserMetaGameData meta{.lives = 0};
    UserDataUtil::OnLevelWin(meta);
    EXPECT_EQ(meta.lives, 1);
    meta.lives = 3;
    UserDataUtil::OnLevelWin(meta);
    EXPECT_EQ(meta.lives, 3);

    player.wallet = {.moneyAmount = 300, .crystalsAmount = 7};
    // The first call turns all crystals into 400 gold; the second finds none left, returns false
    // and leaves the gold alone.
    EXPECT_TRUE(UserDataUtil::ConvertCrystals(player));
    EXPECT_FALSE(UserDataUtil::ConvertCrystals(player));
    EXPECT_EQ(player.wallet->moneyAmount, 700);

    XMLUtil::AddToCache("maxMetaLevel", R"(<MaxMetaLevelData MaxMetaLevel="2"/>)");
    EXPECT_TRUE(UserDataUtil::NextMetaLevelAvailable(player));
    // The maximum itself is the last level, so no next one is available at 2.
    player.metaLevel = 2;
    EXPECT_FALSE(UserDataUtil::NextMetaLevelAvailable(player));

    MovesData moves{.moves = {{.levelId = "1", .hard = 1, .score = 50}}};
    EXPECT_TRUE(LevelsUtils::LevelIsHard("1", moves));
    // A level the file does not list is not hard, and its score falls back to 10000.
    EXPECT_FALSE(LevelsUtils::LevelIsHard("2", moves));
    EXPECT_EQ(LevelsUtils::GetLevelScores("2", moves), 10000);
}

// Checkpoints stand on every third level from 1 to 9997, which makes 3333. A level on a checkpoint
// belongs to the stretch it opens, so 4 aims at 7. Where no full stretch and next point can be
// given, as for 0 and 9994, previous is 9991 and the rest are 0.
TEST(MetaDataUtils, CheckpointsStandAroundALevel) {
    struct {
        int level, previous, current, target, next;
    } cases[] = {{1, 0, 1, 4, 7},      {3, 0, 1, 4, 7},    {4, 1, 4, 7, 10},
                 {5, 1, 4, 7, 10},     {0, 9991, 0, 0, 0}, {9993, 9988, 9991, 9994, 9997},
                 {9994, 9991, 0, 0, 0}};
    for (auto [level, previous, current, target, next] : cases) {
        auto around = MetaDataUtils::GetCheckPoints(level);
        EXPECT_THAT(std::vector({around.previous, around.current, around.target, around.next}),
                    ElementsAre(previous, current, target, next))
            << level;
    }
    EXPECT_EQ(MetaDataUtils::CheckPoints().size(), 3333u);
    // Both ends are left out.
    EXPECT_THAT(MetaDataUtils::GetLevelBetweenPoints(4, 7), ElementsAre(5, 6));
}

TEST(XMLUtil, ParsesAFileOnceUntilItsTextIsReplaced) {
    EXPECT_THROW(XMLUtil::LoadXmlData<MaxMetaLevelData>("maxMetaLevel"), std::runtime_error);
    XMLUtil::AddToCache("maxMetaLevel", R"(<MaxMetaLevelData MaxMetaLevel="2"/>)");
    // The same address on the second call shows that the text was not parsed again. The pointer is
    // not used once the text is replaced.
    const auto* first = &XMLUtil::LoadXmlData<MaxMetaLevelData>("maxMetaLevel");
    EXPECT_EQ(first, &XMLUtil::LoadXmlData<MaxMetaLevelData>("maxMetaLevel"));
    XMLUtil::AddToCache("maxMetaLevel", R"(<MaxMetaLevelData MaxMetaLevel="3"/>)");
    EXPECT_EQ(XMLUtil::LoadXmlData<MaxMetaLevelData>("maxMetaLevel").maxMetaLevel, 3);
    // Replacing the text succeeds even with a wrong root; the error comes at the next load.
    XMLUtil::AddToCache("maxMetaLevel", "<Other/>");
    EXPECT_THROW(XMLUtil::LoadXmlData<MaxMetaLevelData>("maxMetaLevel"), engine::DataError);
    // Without the fixture nothing else clears the cache after this test.
    XMLUtil::ClearCache();
}

TEST(RandomExtension, DrawsByWeightAndWithoutRepeats) {
    // A fixed seed makes the counts below the same on every run.
    RandomExtension::Seed(7);
    std::map<int, int> counts;
    for (int i = 0; i < 10000; ++i) ++counts[RandomExtension::TakeRandomWithProbability<int>({{0.2f, 1}, {0.3f, 2}})];
    // The weights sum to 0.5, so the first gets 0.2 + 0.5 = 0.7 of the draws.
    EXPECT_NEAR(counts[1], 7000, 300); // what the weights leave over goes to the first
    EXPECT_THAT(RandomExtension::TakeRandomElements(std::vector{1, 2, 3}, 3), testing::UnorderedElementsAre(1, 2, 3));
    // Asking for more than there is still gives the full number, so something must repeat.
    EXPECT_EQ(RandomExtension::TakeRandomElements(std::vector{1, 2, 3}, 4).size(), 4u);
    // The upper bound is excluded.
    for (int i = 0; i < 100; ++i) EXPECT_LT(RandomExtension::GetRandomInRange(5, 7), 7);
}

} // namespace

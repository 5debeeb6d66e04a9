/*
 * Checks the rules of the tracks on which a player collects rewards: treasure events, the season
 * pass, cups, the daily bonus and chests. The rules come from small XML texts, cached or parsed in
 * place, and are applied to the fixture's player, whose records and wallet show the outcome. Time
 * is a plain variable, now, which a test sets with At or moves by hand. A new player owns 3000
 * gold, so a wallet of 3001 means that 1 was paid. Refusals are codes: 510 when nothing is running
 * or ready, 511 for a step that can't be had, 513 for one already taken.
 */
#include "playerdata/apicore/ChestUtils.h"
#include "playerdata/apicore/CupsUtils.h"
#include "playerdata/apicore/DailyBonusUtil.h"
#include "playerdata/apicore/MoneyEventsUtil.h"
#include "playerdata/apicore/RulesFixture.h"
#include "playerdata/apicore/SeasonPassUtil.h"

namespace {

using namespace game;
using testing::ElementsAre;

// --- Treasure events

class MoneyEvents : public RulesFixture {
protected:
    // Free steps alternate with pack A, so reaching the end takes both claims and purchases. Level
    // 5 is exactly the unlock level.
    MoneyEvents() {
        XMLUtil::AddToCache("moneyEventsData", R"(<Events>
          <Event Id="GreatTreasure" UnlockLevel="5"><Schedule EvenWeek="true"/>
            <EventRewards><Reward Amount="1"/></EventRewards>
            <EventRewards PurchaseItemId="A"><Reward Amount="2"/></EventRewards>
            <EventRewards><Reward Amount="4"/></EventRewards>
            <EventRewards PurchaseItemId="A"/>
          </Event>
          <Event Id="Unscheduled"/></Events>)");
        // The event's own step says 2 for pack A and the bank says 800. The bank wins, as the last
        // check of the purchase test shows.
        XMLUtil::AddToCache("bankData", R"(<BankData><Item Id="A"><Reward Amount="800"/></Item></BankData>)");
        player.gameLevel = 5;
    }
    const MoneyEventsData& File() { return MoneyEventsUtil::EventsData(); }
    int Index() { return player.GetUserMoneyEvent("GreatTreasure")->currentRewardIndex; }
    APITakeMoneyEventRewardMessage Take() {
        return MoneyEventsUtil::TakeMoneyEventReward(File(), player, "GreatTreasure");
    }
};

// The event is due in even calendar weeks, from Monday noon to the next Monday noon. 3 March 2025
// opens week 10 and 17 March opens week 12; nothing runs in week 11 between them.
TEST_F(MoneyEvents, RunFromMondayNoonForAWeek) {
    struct {
        const char* time;
        int running;
    } cases[] = {{"2025-03-03T11:00:00", 0}, {"2025-03-03T12:00:01", 1}, {"2025-03-09T23:00:00", 1},
                 {"2025-03-10T12:00:01", 0}, {"2025-03-16T12:00:00", 0}, {"2025-03-17T13:00:00", 1}};
    // One player goes through all the times in order, so a record left by an earlier run must
    // neither count as running nor block the next start.
    for (auto [time, running] : cases) {
        At(time);
        MoneyEventsUtil::UpdateMoneyEvents(File(), player);
        auto isRunning = [&](const auto& record) { return !MoneyEventsUtil::IsOver(record, player); };
        // The event without a schedule must not count either, or a running week would give 2.
        EXPECT_EQ(std::ranges::count_if(player.GetUserMoneyEvents(), isRunning), running) << time;
    }
    // The first record carries the end of the second run, not 10 March, the end of the first.
    EXPECT_EQ(player.GetUserMoneyEvents()[0].endTime, Time("2025-03-24T12:00:00"));
    // One level short of the unlock level. The old records are dropped first, so that an empty
    // list can only mean that no event was started.
    player.gameLevel = 4;
    player.userMoneyEvents.reset();
    MoneyEventsUtil::UpdateMoneyEvents(File(), player);
    EXPECT_TRUE(player.GetUserMoneyEvents().empty());
}

TEST_F(MoneyEvents, GoOnWhenAClockThatRanAheadIsPutRight) {
    // The clock jumps past the end and back into the same week. The first round takes the free
    // step, which pays 1 and moves the index to 1. Had the update on the 10th wiped that progress,
    // the last round would find index 0 and take the same gold again, ending at 3002.
    for (const char* time : {"2025-03-09T23:00:00", "2025-03-10T13:00:00", "2025-03-09T23:00:00"}) {
        At(time);
        MoneyEventsUtil::UpdateMoneyEvents(File(), player);
        if (Index() == 0) Take();
    }
    EXPECT_EQ(Index(), 1);
    EXPECT_EQ(player.wallet->moneyAmount, 3001);
}

// The index moves in two ways: Take passes a free step and pays for it, UpdateMoneyEventIndex
// passes a pack when the bought item matches. Here it goes 0, 1, 2, 3, 4, 5.
TEST_F(MoneyEvents, FreeStepsAreClaimedAndPacksAreBought) {
    EXPECT_EQ(Take().code, 510);
    MoneyEventsUtil::StartMoneyEvent(player, "GreatTreasure", now + hour);
    EXPECT_EQ(Take().rewards[0].rewardAmount, 1);
    EXPECT_EQ(Take().code, 511) << "a pack costs money";
    EXPECT_EQ(player.wallet->moneyAmount, 3001);
    MoneyEventsUtil::UpdateMoneyEventIndex(player, "B");
    EXPECT_EQ(Index(), 1);
    MoneyEventsUtil::UpdateMoneyEventIndex(player, "A");
    EXPECT_EQ(Index(), 2);
    EXPECT_EQ(Take().rewards[0].rewardAmount, 4);
    // The search starts at the current index, 3, finds A there and moves to 4. A search from the
    // beginning would find step 1 and set the player back to 2.
    MoneyEventsUtil::UpdateMoneyEventIndex(player, "A");
    EXPECT_EQ(Index(), 4) << "the second time the pack is further on";
    MoneyEventsUtil::UpdateMoneyEventIndex(player, "A");
    EXPECT_EQ(Index(), 4);
    // Index 4 is one past the last step. A take there still succeeds, without rewards, and moves
    // the index on.
    auto reply = Take();
    EXPECT_EQ(reply.code, 200);
    EXPECT_TRUE(reply.rewards.empty());
    EXPECT_EQ(Index(), 5);
    now += hour + 1;
    EXPECT_EQ(Take().code, 510) << "over";
    EXPECT_EQ(File().events[0].eventRewards[1].GetRewards()[0].rewardAmount, 800);
}

// --- Season pass

class SeasonPass : public RulesFixture {
protected:
    // The steps cost 5, 5 and 10 sticks, so they are reached at 5, 10 and 20 in total; the sums in
    // the tests below rest on this.
    SeasonPass() {
        XMLUtil::AddToCache("seasonPassData", R"(<SeasonPass>
          <SeasonPassReward MagicSticksCount="5"><FreeReward Reward="BoosterHand" Amount="1"/>
            <PaidReward Reward="Gold" Amount="10" ChestId="2"/></SeasonPassReward>
          <SeasonPassReward MagicSticksCount="5"><FreeReward Reward="BoosterHand" Amount="2"/>
            <PaidReward Reward="Gold" Amount="20"/></SeasonPassReward>
          <SeasonPassReward MagicSticksCount="10"><FreeReward Reward="Gold" Amount="40"/>
            <PaidReward Reward="BoosterHammer" Amount="1"/></SeasonPassReward></SeasonPass>)");
        player.gameLevel = 25;
        player.userSeasonPass = {.tutorialWatched = true, .endTime = now + hour};
    }
    const SeasonPassData& File() { return SeasonPassUtil::SeasonPassData(); }
    UserSeasonPass& Pass() { return *player.userSeasonPass; }
};

TEST_F(SeasonPass, StartsFromLevel25UntilTheFirstOfNextMonth) {
    player.userSeasonPass.reset();
    player.gameLevel = 24;
    SeasonPassUtil::UpdateSeasonPass(player);
    // Pass() dereferences the optional that was reset above, so the update has to create the
    // record even below level 25, just without an end time.
    EXPECT_EQ(Pass().endTime, 0);
    player.gameLevel = 25;
    // The dates cover a day that the next month doesn't have, the turn of the year, and a start
    // two hours before noon on the first, which must not end the same day.
    std::pair<const char*, const char*> cases[] = {{"2025-01-31T15:00:00", "2025-02-01T12:00:00"},
                                                   {"2025-12-15T00:00:00", "2026-01-01T12:00:00"},
                                                   {"2025-02-01T10:00:00", "2025-03-01T12:00:00"}};
    for (auto [start, end] : cases) {
        At(start);
        // With 0 as the end time no season is running, so every date gets a fresh start.
        Pass().endTime = 0;
        SeasonPassUtil::UpdateSeasonPass(player);
        EXPECT_EQ(TimeUtil::TimeToString(Pass().endTime), end);
    }
    // The length is in seconds and loses its fraction.
    SeasonPassUtil::StartSeasonPass(player, 1500.7);
    EXPECT_EQ(Pass().endTime, now + 1500);
}

TEST_F(SeasonPass, ANewSeasonHandsOutWhatWasLeftOfTheLast) {
    // The season ended a second ago. 12 sticks reach the steps at 5 and 10, but not the one at 20.
    Pass() = {.firstPurchased = true,
              .purchased = true,
              .magicSticks = 12,
              .coins = 300,
              .state = SeasonPassState::Active,
              .endTime = now - 1};
    SeasonPassUtil::UpdateSeasonPass(player);
    EXPECT_EQ(Pass().magicSticks, 12) << "until the player has closed the season";
    Pass().state = SeasonPassState::Complete;
    SeasonPassUtil::UpdateSeasonPass(player);
    // 3000 at the start, 300 coins and the paid gold of two steps, 10 and 20, make 3330. The free
    // hands, 1 and 2, are added to the 3 of a new player.
    EXPECT_EQ(player.wallet->moneyAmount, 3330);
    EXPECT_EQ(player.boosters->handBooster, 6);
    EXPECT_EQ(Pass().magicSticks, 0);
    // The purchase holds for one season, while firstPurchased is carried over. The new season also
    // has the tutorial marked as watched, which the record above didn't set.
    EXPECT_FALSE(Pass().purchased);
    EXPECT_TRUE(Pass().firstPurchased && Pass().tutorialWatched);
}

TEST_F(SeasonPass, LevelsBringSticksOnceTheTutorialIsSeen) {
    std::vector<EventEntitiesData> entities;
    // This call brings both sticks and the one entity. The next two calls each break a single
    // condition, first the tutorial and then the end time, which is why the flag is restored
    // before the clock moves.
    SeasonPassUtil::AddMagicSticksOnLevelComplete(player, entities, true);
    Pass().tutorialWatched = false;
    SeasonPassUtil::AddMagicSticksOnLevelComplete(player, entities, false);
    Pass().tutorialWatched = true;
    now += hour + 1;
    SeasonPassUtil::AddMagicSticksOnLevelComplete(player, entities, false);
    EXPECT_EQ(Pass().magicSticks, 2);
    ASSERT_EQ(entities.size(), 1u);
    EXPECT_EQ(entities[0].eventId, "SeasonPass");
}

// The track uses 20 sticks, and every full ten beyond that becomes 100 coins. 45 sticks are 25
// over: two tens give 200 coins and 5 stay, so 25 are left. At 29 the surplus of 9 is too small.
TEST_F(SeasonPass, SurplusSticksFillTheSafe) {
    struct {
        int sticks, coins;
        // Without the purchase the coins stop at 5000, so 4950 and 200 more make 5000. A buyer has
        // no such limit here and gets 5150.
        bool purchased;
        int sticksLeft, coinsLeft;
    } cases[] = {{19, 0, false, 19, 0},   {29, 0, false, 29, 0},       {30, 0, false, 20, 100},
                 {45, 0, false, 25, 200}, {40, 4950, false, 20, 5000}, {40, 4950, true, 20, 5150}};
    for (auto [sticks, coins, purchased, sticksLeft, coinsLeft] : cases) {
        Pass().magicSticks = sticks;
        Pass().coins = coins;
        Pass().purchased = purchased;
        SeasonPassUtil::MagicSticksToGold(File(), player);
        EXPECT_EQ(Pass().magicSticks, sticksLeft) << sticks;
        EXPECT_EQ(Pass().coins, coinsLeft) << sticks;
    }
    // The last case left 5150 coins. The take pays 5000 and leaves 150, too little for a second
    // one.
    EXPECT_EQ(SeasonPassUtil::SeasonPassTakeSafe(player).code, 200);
    EXPECT_EQ(Pass().coins, 150);
    EXPECT_EQ(player.wallet->moneyAmount, 8000);
    EXPECT_EQ(SeasonPassUtil::SeasonPassTakeSafe(player).code, 510);
}

TEST_F(SeasonPass, RewardsAreTakenOnceAndPaidOnesByBuyers) {
    auto take = [&](int index, bool free) { return SeasonPassUtil::SeasonPassTakeReward(player, index, free).code; };
    // One stick short of step 2, so steps 0 and 1 are the ones within reach.
    Pass().magicSticks = 19;
    EXPECT_EQ(SeasonPassUtil::GetNextRewardIndex(File(), 19), 2);
    // Once all steps are reached, the next index equals their number.
    EXPECT_EQ(SeasonPassUtil::GetNextRewardIndex(File(), 20), 3);
    EXPECT_EQ(take(0, true), 200);
    EXPECT_EQ(take(0, true), 513);
    // Steps run from 0 to 2, so an index on either side is refused.
    EXPECT_EQ(take(3, true), 511);
    EXPECT_EQ(take(-1, true), 511);
    EXPECT_EQ(take(0, false), 511) << "the pass is not bought";
    EXPECT_EQ(player.wallet->moneyAmount, 3000);
    // The free reward of step 1 is still open. After it nothing is left until the purchase opens
    // the paid rewards of the same two steps.
    EXPECT_TRUE(SeasonPassUtil::TakeRewardAvailable(File(), Pass()));
    EXPECT_EQ(take(1, true), 200);
    EXPECT_FALSE(SeasonPassUtil::TakeRewardAvailable(File(), Pass()));
    SeasonPassUtil::SeasonPassPurchased(player);
    EXPECT_TRUE(SeasonPassUtil::TakeRewardAvailable(File(), Pass()));
    EXPECT_EQ(take(0, false), 200);
    EXPECT_EQ(player.wallet->moneyAmount, 3010);
    EXPECT_EQ(SeasonPassUtil::GetLastTakenRewardValue(File(), player), 10);
    // The paid reward of step 1 is earned, bought and not yet taken, so the end of the season is
    // the one reason left for a refusal.
    now += hour + 1;
    EXPECT_EQ(take(1, false), 510);
}

TEST_F(SeasonPass, TheRestIsPaidOutMergedWithGoldFirst) {
    Pass().magicSticks = 20;
    Pass().coins = 300;
    Pass().purchased = true;
    // The payout opens in the very second of the end time; one second earlier it is refused.
    now = Pass().endTime - 1;
    EXPECT_EQ(SeasonPassUtil::SeasonPassTakeAllRewards(File(), player).code, 510);
    now += 1;
    // Gold is 300 coins, 10 and 20 from paid rewards and 40 from the last free one. Rewards of one
    // type are summed, so the hands 1 and 2 become a single 3.
    EXPECT_THAT(SeasonPassUtil::SeasonPassTakeAllRewards(File(), player).rewards,
                ElementsAre(RewardData{RewardType::Gold, 370}, RewardData{RewardType::BoosterHand, 3},
                            RewardData{RewardType::BoosterHammer, 1}));
    EXPECT_TRUE(SeasonPassUtil::SeasonPassTakeAllRewards(File(), player).rewards.empty());
}

// --- Cups, daily bonus, chests

TEST_F(RulesFixture, TheCupsTrackGoesOnInLoops) {
    // Two fixed steps are followed by a loop of three. Extending the track adds a hundred rounds
    // of it, so 2 and 300 make 302.
    auto cups = XMLUtil::GetDataFromXml<CupsData>(R"(<Cups>
      <CupsUsualData><CupData CupCount="50"><Reward Amount="5"/></CupData><CupData CupCount="150"/></CupsUsualData>
      <CupsLoopingData><LoopData><CupData/><CupData/><CupData ChestReward="true"/></LoopData></CupsLoopingData></Cups>)");
    CupsUtils::ModifyCupDates(cups);
    const auto& steps = cups.cupsUsualData.cupsData;
    ASSERT_EQ(steps.size(), 302u);
    std::vector<int> counts;
    // The gaps within a round are 10, 5 and 10 cups: 150 leads to 160, 165 and 175, and the next
    // round counts on from 175.
    for (int i = 2; i < 8; ++i) counts.push_back(steps[i].cupCount);
    EXPECT_THAT(counts, ElementsAre(160, 165, 175, 185, 190, 200));
    // Step 4 closes the first round, where the loop has its chest; step 5 opens the second.
    EXPECT_TRUE(steps[4].chestReward && !steps[5].chestReward);

    // An exact count completes a step, so 50 cups already point at step 1. The used cups are the
    // count of the last completed step: none at 49, 165 at 170.
    EXPECT_EQ(CupsUtils::GetCurrentCupIndex(steps, 50), 1);
    EXPECT_EQ(CupsUtils::GetUsedCupsCount(steps, 49), 0);
    EXPECT_EQ(CupsUtils::GetUsedCupsCount(steps, 170), 165);
    EXPECT_EQ(CupsUtils::GetTargetCupData(steps, 1'000'000), &steps[0]) << "past the end";

    // 60 cups complete the step at 50 and no other, so a single take leaves nothing ready.
    player.userCupsData->cupsCount = 60;
    EXPECT_TRUE(CupsUtils::RewardReadyForTake(*player.userCupsData, cups));
    EXPECT_EQ(CupsUtils::TakeReward(steps, player, 0).userWallet->moneyAmount, 3005);
    EXPECT_FALSE(CupsUtils::RewardReadyForTake(*player.userCupsData, cups));
    EXPECT_EQ(CupsUtils::TakeReward(steps, player, 0).code, 513);
    EXPECT_EQ(CupsUtils::TakeReward(steps, player, 302).code, 511);
    EXPECT_EQ(CupsUtils::TakeReward(steps, player, -1).code, 511);
}

TEST_F(RulesFixture, TheDailyBonusWaitsOnItsSeventhDay) {
    auto ready = [&] { return player.dailyBonus->dailyBonusReadyRewards; };
    DailyBonusUtil::UpdateDailyRewardTimer(player, false);
    // A second update at the same moment must not add another day.
    DailyBonusUtil::UpdateDailyRewardTimer(player, false);
    EXPECT_EQ(ready(), "1,0,0,0,0,0,0");
    EXPECT_EQ(player.dailyBonus->dailyBonusCurrentDay, 1);
    now += 30 * day;
    DailyBonusUtil::UpdateDailyRewardTimer(player, false);
    EXPECT_EQ(ready(), "1,1,0,0,0,0,0") << "one day, however long the player was away";

    // Days count from 0, so 6 is the last one. Its reward becomes ready, but the enter time stays
    // at 5: the track doesn't start over by itself.
    player.dailyBonus = {.dailyBonusEnterTime = 5, .dailyBonusCurrentDay = 6};
    DailyBonusUtil::UpdateDailyRewardTimer(player, false);
    EXPECT_EQ(ready(), "0,0,0,0,0,0,1");
    EXPECT_EQ(player.dailyBonus->dailyBonusEnterTime, 5);
    // Passing true starts the track over, from day 0 and the present time.
    DailyBonusUtil::UpdateDailyRewardTimer(player, true);
    EXPECT_EQ(player.dailyBonus->dailyBonusCurrentDay, 0);
    EXPECT_EQ(player.dailyBonus->dailyBonusEnterTime, now);

    // The x reads as 0, and what follows the seventh place is dropped.
    player.dailyBonus->dailyBonusReadyRewards = "0,1,x,1,0,0,0,1,1";
    EXPECT_THAT(DailyBonusUtil::GetReadyRewards(player), ElementsAre(0, 1, 0, 1, 0, 0, 0));
    // A 5 doesn't count as ready, and the missing places are filled up to seven.
    player.dailyBonus->dailyBonusReadyRewards = "5,5";
    EXPECT_THAT(DailyBonusUtil::GetReadyRewards(player), ElementsAre(0, 0, 0, 0, 0, 0, 0));
}

TEST_F(RulesFixture, ChestsAreFoundByTheirId) {
    XMLUtil::AddToCache("chestsData", R"(<Chests><Chests Id="7"><Reward Reward="Star"/></Chests></Chests>)");
    EXPECT_EQ(ChestUtils::GetChest("7")->rewards.size(), 1u);
    // Ids are compared as text, not as numbers.
    EXPECT_FALSE(ChestUtils::GetChest("07"));
}

} // namespace

/*
 * Plays the daily bonus, the fortune wheel and the cups against server replies written in the
 * test. A test sets the player's data, opens a popup or button, and puts the answer into reply
 * before the action that sends the request. Then it looks at the requests, the player's data and
 * the screen. Won rewards first lie in PendingRewards and leave it when they have been shown, so
 * an amount is checked right after the reply and again, as 0, some seconds later.
 */
#include "MetaGame.h"
#include "engine/input/Input.h"
#include "foundation/dialogs/InfoWindow.h"
#include "meta/bonus/CupsAchievementItem.h"
#include "meta/bonus/CupsAchievementMetaButton.h"
#include "meta/bonus/CupsAchievementPopup.h"
#include "meta/bonus/DailyBonusPopup.h"
#include "meta/bonus/DailyBonusTimer.h"
#include "meta/bonus/FortuneWheelPopup.h"
#include "meta/rewards/RewardItemsAnimationController.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/DataStorage.h"

namespace {

using namespace game;
using enum RewardType;

struct BonusTest : MetaGame {
    Screens& screens = Screens::Instance();

    BonusTest() {
        // The rules are put into the cache under their bare names, before a test opens anything
        // that might read them.
        for (const char* file : {"dailyBonusData", "fortuneWheelRewardsData", "cupsData"})
            XMLUtil::AddToCache(file, world.Get<engine::Content>().ReadText("rules/" + std::string(file)));
    }
    // The short run gives the click time to be handled.
    void Tap() {
        world.Get<engine::Input>().ClickAt({5, 5});
        Run(0.1f);
    }
    // The name of the latest request, or an empty one if nothing has been sent, so a test can
    // compare without checking first.
    std::string_view Asked() const { return requests.empty() ? std::string_view() : requests.back().name; }
};

// --- daily bonus

TEST_F(BonusTest, ATapTakesEveryReadyDay) {
    // The data counts days from 0 and the objects from 1. Day 3 is therefore Day4, and the ready
    // entries 1 and 2 are Day2 and Day3. Day1 lies before the current day and isn't ready, so it
    // shows as taken.
    Player().dailyBonus = {
        .dailyBonusEnterTime = now, .dailyBonusCurrentDay = 3, .dailyBonusReadyRewards = "0,1,1,0,0,0,0"};
    screens.ShowPopup(ScreenType::DailyBonusPopup);
    Run(0.5f);
    EXPECT_FALSE(Find("Day1").FindBelow("Ready")->IsActive());
    EXPECT_TRUE(Find("Day1").FindBelow("Taken")->IsActive());
    EXPECT_TRUE(Find("Day2").FindBelow("Ready")->IsActive());
    EXPECT_TRUE(Find("Day4").FindBelow("Active")->IsActive());
    Tap(); // too early
    EXPECT_TRUE(requests.empty());
    Run(1);
    // The empty list says that nothing is left to take, which the second opening below relies on.
    reply = R"({"Code":200,"Rewards":[{"reward":0,"rewardAmount":50}],"DailyBonus":{"DailyBonusReadyRewards":""}})";
    Tap();
    EXPECT_EQ(Asked(), "take_daily_bonus");
    EXPECT_EQ(PendingRewards::Instance().GetRewardAmount(Gold), 50);
    EXPECT_EQ(Player().dailyBonus->dailyBonusReadyRewards, "");
    Run(4);
    EXPECT_EQ(PendingRewards::Instance().GetRewardAmount(Gold), 0);
    // With nothing to take, a tap only closes it.
    screens.ShowPopup(ScreenType::DailyBonusPopup);
    Run(1.5f);
    Tap();
    // Still the one request from before.
    EXPECT_EQ(requests.size(), 1u);
    EXPECT_EQ(screens.ActivePopupsCount(), 0);
}

TEST_F(BonusTest, AnExpiredDayIsAskedForWithPauses) {
    // An enter time of 0 is long past. The reply repeats it, so the day stays expired and the
    // button has reason to ask again.
    Player().dailyBonus = {.dailyBonusEnterTime = 0, .dailyBonusCurrentDay = 6};
    reply =
        R"({"Code":200,"Content":{"DailyBonusEnterTime":0,"DailyBonusCurrentDay":6,"DailyBonusReadyRewards":"0,0,0,0,0,0,1"}})";
    engine::Object& button = Make("bonus/DailyBonusButton", &screens.Owner());
    Run(30);
    EXPECT_EQ(requests.size(), 1u);
    EXPECT_EQ(button.FindBelow("Count")->Get<engine::Text>()->text, "1");
    EXPECT_FALSE(button.FindBelow("Strip")->IsActive());
    // One request after 30 seconds and two after 70: the button waits between them instead of
    // asking at each step.
    Run(40);
    EXPECT_EQ(requests.size(), 2u);
}

// --- fortune wheel

struct WheelTest : BonusTest {
    WheelTest() {
        // One spin, enough for a single turn.
        Player().fortuneWheel = {.spinsAmount = 1};
        screens.ShowScreen(ScreenType::FortuneWheelPopup, true);
        Run(0.7f);
    }
    FortuneWheelPopup& Popup() { return *screens.GetScreen<FortuneWheelPopup>(ScreenType::FortuneWheelPopup); }
};

TEST_F(WheelTest, ATurnStopsWhereTheServerSays) {
    reply =
        R"({"Code":200,"RewardIndex":3,"Rewards":[{"reward":0,"rewardAmount":300}],"UserFortuneWheel":{"SpinsAmount":0}})";
    Popup().Play();
    // While the first turn is under way a second call sends nothing.
    Popup().Play();
    EXPECT_EQ(requests.size(), 1u);
    Run(1);
    // The popup can't be closed while the disc turns.
    EXPECT_FALSE(Popup().CanBeClosed());
    Run(1.2f);
    // fmod keeps the sign of its first argument, so two full turns are added to bring a negative
    // rotation above 0.
    float angle = std::fmod(Find("Disc").LocalRotation() + 720, 360.f);
    // Index 3 at 45 degrees each is 135, and the disc ends near 225. The tolerance lets it stop a
    // little off the middle.
    EXPECT_NEAR(angle, 360 - 135, 15.1f);
    EXPECT_EQ(PendingRewards::Instance().GetRewardAmount(Gold), 300);
    Run(5);
    EXPECT_EQ(PendingRewards::Instance().GetRewardAmount(Gold), 0);
    EXPECT_TRUE(Popup().CanBeClosed());
    // There is no second spin.
    Popup().Play();
    EXPECT_EQ(requests.size(), 1u);
    Popup().ClosePopup();
    EXPECT_EQ(screens.CurrentScreen(), ScreenType::MainGame); // this world has no map
}

TEST_F(WheelTest, AFailedTurnCanBeRepeated) {
    reply = R"({"Code":508})";
    Popup().Play();
    // A refused turn gives the popup free at once, and the spin isn't used up.
    EXPECT_TRUE(Popup().CanBeClosed());
    Popup().Play();
    EXPECT_EQ(requests.size(), 2u);
    EXPECT_EQ(Player().fortuneWheel->spinsAmount, 1);
}

// --- cups

TEST_F(BonusTest, AReachedStepCanBeTakenOnce) {
    // With 4 cups, step 0 is taken, step 1 can be taken and step 2 isn't reached yet; the cells
    // below are checked in that order.
    Player().userCupsData = {.cupsCount = 4, .takenRewards = "[0]"};
    screens.ShowPopup(ScreenType::CupsAchievementPopup);
    Run(0.5f);
    auto cells = world.FindAll<CupsAchievementItem>();
    ASSERT_GE(cells.size(), 3u);
    auto sees = [&](size_t cell, const char* name) { return cells[cell]->Owner().FindBelow(name)->IsActive(); };
    EXPECT_TRUE(sees(0, "Tick") && !sees(0, "TakeButton"));
    EXPECT_TRUE(!sees(1, "Tick") && sees(1, "TakeButton"));
    EXPECT_TRUE(!sees(2, "Tick") && !sees(2, "TakeButton") && sees(2, "Track"));
    // The bar runs between two steps, not from 0: (4 - 3) / (5 - 3) = 0.5.
    EXPECT_EQ(cells[2]->Owner().FindBelow("Bar")->Get<engine::Slider>()->Value(), 0.5f); // 4 of 3 to 5

    // First a failure, after which the button must be back, then a success with the same cell.
    reply = R"({"Code":515})";
    cells[1]->TakeReward();
    EXPECT_EQ(Asked(), "cups_take_reward");
    EXPECT_EQ(requests.back().Int("rewardIndex"), 1);
    Run(1);
    EXPECT_TRUE(sees(1, "TakeButton")); // it failed
    reply = R"({"Code":200,"UserCupsData":{"CupsCount":4,"TakenRewards":"[0,1]"}})";
    cells[1]->TakeReward();
    Run(2);
    EXPECT_TRUE(sees(1, "Tick") && !sees(1, "TakeButton"));
}

TEST_F(BonusTest, CupsCountWhenTheyArrive) {
    Player().userCupsData = {.cupsCount = 4, .takenRewards = "[0,1]"};
    // One of the four cups is still on its way, so the label begins at 3 and reaches 4 when the
    // reward has been shown.
    PendingRewards::Instance().AddEventEntities({{.eventId = "CupItem", .amount = 1}});
    engine::Object& button = Make("bonus/CupsButton", &screens.Owner());
    auto& label = *button.FindBelow("Label")->Get<engine::Text>();
    EXPECT_EQ(label.text, "3");
    RewardItemsAnimationController::Instance().MetaRewardShow();
    Run(3);
    EXPECT_EQ(label.text, "4");
}

} // namespace

/*
 * Plays the season pass through its popup, safe, end screen and map button against the in-process
 * server of EventGame, and checks the arithmetic behind them directly. The fixture puts an active
 * pass in place and loads the scene with the screens; a test then sets up its own pass, opens a
 * screen and lets simulated time run. What the server has booked is read from stored and Coins,
 * what the game believes from Player and from the objects on screen. Bars and fanfares move while
 * Run is going on, so its durations decide which moment a test looks at.
 */
#include "engine/input/Input.h"
#include "events/live/EventGame.h"
#include "events/seasonpass/SeasonPassItem.h"
#include "events/seasonpass/SeasonPassMetaButton.h"
#include "events/seasonpass/SeasonPassPopup.h"
#include "events/seasonpass/SeasonPassSafe.h"
#include "events/seasonpass/SeasonPassTrack.h"
#include "foundation/ports/StorePort.h"
#include "playerdata/apicore/SeasonPassUtil.h"
#include "playerdata/apicore/api/ShopReplies.h"
#include "playerdata/requests/Ask.h"

namespace {

using namespace game;
using testing::ElementsAre;

struct SeasonPassTest : EventGame {
    Screens& screens = Screens::Instance();

    // The pass is set before the scene is loaded, so the objects in it start with an active
    // season.
    SeasonPassTest() {
        Begin({.tutorialWatched = true, .state = SeasonPassState::Active});
        world.Get<engine::Scenes>().LoadBeside("SeasonPass/DefaultSeasonPassScreens");
        Run(0.1f);
    }
    // The server and the game know the same of the player.
    void Begin(UserSeasonPass pass) {
        // Overwrites any end time a test passes in: the season ends a day from the test's clock,
        // and moving time by 48 hours is enough to be past it.
        pass.endTime = time + 24 * hour;
        stored.userSeasonPass = pass;
        UserDataManager::Instance().SetUserData(stored);
    }
    // A short look catches the popup while its bar is still moving; the default of three seconds
    // is meant for tests that need it at rest.
    SeasonPassPopup& Popup(float look = 3) {
        screens.ShowPopup(ScreenType::DefaultSeasonPassPopup);
        Run(look);
        return *screens.GetScreen<SeasonPassPopup>(ScreenType::DefaultSeasonPassPopup);
    }
    SeasonPassItem& Step(int step) {
        // Searches the items that exist in the world right now, so the popup must have been opened
        // before. The exception ends the test with a reason instead of handing out a null
        // reference.
        for (auto* item : world.FindAll<SeasonPassItem>())
            if (item->Step() == step) return *item;
        throw std::out_of_range("this step isn't in sight");
    }
    SeasonPassGift& Gift(int step, bool golden) {
        // Relies on the order of the gifts below an item: the golden one is found first, the free
        // one second.
        return *Step(step).Owner().GetAllBelow<SeasonPassGift>(true)[golden ? 0 : 1];
    }
    // Asks the object on screen, not the pass, so it can still be false for a step whose wands the
    // player already has.
    bool CanTake(int step, bool golden) { return Gift(step, golden).Owner().FindBelow("Take")->IsActive(); }
    void Tap(int step, bool golden) {
        Gift(step, golden).Click();
        Run(0.1f);
    }
    void OpenShop() {
        // Stands in for the store: a purchase goes straight to the local server as a PAY request
        // with the product as its item, and that is what sets purchased in stored.
        StorePort::Instance().buy = [](const std::string& product, const auto&) {
            Ask<APIPurchaseMessage>({APIPaths::PAY, {{"itemId", product}}});
        };
    }
};

TEST_F(SeasonPassTest, WandsLeadFromStepToStepAndThenIntoTheSafe) {
    const SeasonPassData& track = SeasonPassUtil::SeasonPassData();
    // The wands at which a step after the last one would begin, so the whole track is filled and
    // each further wand counts for the safe.
    const int all = SeasonPassUtil::GetSeasonPassProgressBegin(static_cast<int>(track.rewards.size()), track);
    struct Case {
        int wands, step, amount, target;
        bool safe;
    };
    const int steps = static_cast<int>(track.rewards.size());
    // The first three steps take one wand each, so 4 wands are 3 for those and 1 of the 2 that
    // step 4 needs. Beyond the track the step stays at the last one and the target becomes 10.
    for (const Case& c : {Case{0, 1, 0, 1, false},
                          {1, 2, 0, 1, false},
                          {4, 4, 1, 2, false},
                          {all, steps, 0, 10, true},
                          {all + 7, steps, 7, 10, true}}) {
        SeasonPassStretch stretch = StretchAt(track, c.wands);
        EXPECT_THAT(std::tie(stretch.step, stretch.amount, stretch.target, stretch.fillsSafe),
                    testing::Eq(std::tie(c.step, c.amount, c.target, c.safe)))
            << c.wands << " wands";
    }
}

TEST_F(SeasonPassTest, ATapTakesOrTellsWhatIsMissing) {
    using enum GiftAnswer;
    const SeasonPassData& track = SeasonPassUtil::SeasonPassData();
    // Two wands reach steps 0 and 1 but not 5. The taken gifts are kept as text lists of step
    // indexes, one for each row.
    UserSeasonPass pass{.magicSticks = 2, .takenFreeRewards = "[0]", .takenPaidRewards = "[1]"};
    auto answers = [&](bool golden) {
        std::vector<GiftAnswer> all;
        for (int step : {0, 1, 5}) all.push_back(AnswerToTap(track, pass, step, golden));
        return all;
    };
    EXPECT_THAT(answers(false), ElementsAre(AlreadyTaken, Take, Collect));
    // Step 1 is listed as taken in the golden row, yet without the pass the answer is Activate.
    // Only after the purchase does the same record give AlreadyTaken.
    EXPECT_THAT(answers(true), ElementsAre(OfferPass, Activate, CollectAndBuy));
    pass.purchased = true;
    EXPECT_THAT(answers(true), ElementsAre(Take, AlreadyTaken, Collect));
}

TEST_F(SeasonPassTest, TheOfferAddsUpTheGoldenGifts) {
    auto gold = [](int amount, int chest = 0) { return SeasonPassReward{{RewardType::Gold, amount}, chest}; };
    SeasonPassReward hammers{{RewardType::BoosterHammer, 2}};
    // The second list of each step holds the golden gifts. Gold is 100 + 50 = 150, with the 50
    // counted although it lies in a chest; hammers are 2 + 2 = 4. The 1000 in the free row stays
    // out.
    SeasonPassData track{{{0, {gold(1000)}, {gold(100)}}, {1, {}, {hammers}}, {2, {}, {gold(50, 4), hammers}}}};
    EXPECT_EQ(GoldenTotal(track, RewardType::Gold).rewardAmount, 150);
    EXPECT_EQ(GoldenTotal(track, RewardType::BoosterHammer).rewardAmount, 4);
}

TEST_F(SeasonPassTest, NewWandsFillTheBarAndOpenTheirSteps) {
    Begin({.tutorialWatched = true, .magicSticks = 4, .state = SeasonPassState::Active});
    Popup(0.2f);
    // After 0.2 seconds the bar is still on step 1, so that gift is closed although the pass
    // already holds 4 wands. The width tells where the bar stands: 255 for the current step, 200
    // for one it has left.
    EXPECT_FALSE(CanTake(1, false));
    EXPECT_EQ(Step(1).Get<engine::LayoutElement>()->minWidth, 255);
    Run(3);
    EXPECT_TRUE(CanTake(1, false));
    EXPECT_TRUE(CanTake(3, false));
    EXPECT_FALSE(CanTake(4, false));
    EXPECT_EQ(Step(1).Get<engine::LayoutElement>()->minWidth, 200);
    EXPECT_EQ(Step(4).Get<engine::LayoutElement>()->minWidth, 255);
    EXPECT_EQ(Find("Amount").Get<engine::Text>()->text, "1/2");
    // The server has to remember how many wands were shown, as the bar starts from that number.
    EXPECT_EQ(stored.userSeasonPass->lastShowedMagicSticks, 4);
}

TEST_F(SeasonPassTest, AGiftIsPaidOnceWhateverBecomesOfTheAnswer) {
    Popup();
    const int before = Coins();
    // The server still carries out the request and saves it; the game merely gets an error for an
    // answer. So the gift is paid after the first tap and yet lies there again.
    lost = APIPaths::SEASON_PASS_TAKE_REWARD;
    Tap(0, false);
    EXPECT_TRUE(CanTake(0, false)) << "it lies there again";
    lost.clear();
    Tap(0, false);
    EXPECT_FALSE(CanTake(0, false));
    EXPECT_TRUE(IsGiftTaken(*Player().userSeasonPass, 0, false));
    // The second tap sent a second request that paid nothing more. This third one must not even
    // ask, which is why the count below stays at 2.
    Tap(0, false);
    EXPECT_EQ(Coins(), before + 100);
    EXPECT_EQ(std::ranges::count(asked, APIPaths::SEASON_PASS_TAKE_REWARD), 2);
}

TEST_F(SeasonPassTest, TheGoldenPassOpensTheSecondRow) {
    SeasonPassPopup& popup = Popup();
    OpenShop();
    // Without the pass, a tap on a golden gift opens the offer instead of taking anything.
    Tap(0, true);
    EXPECT_TRUE(Find("Offer").IsActive());
    Find("BuyButton").Get<engine::Button>()->Click();
    EXPECT_TRUE(stored.userSeasonPass->purchased);
    Run(1);
    UserDataManager::Instance().SendDataUpdatedEvent(); // doesn't start the fanfare again
    // Together with the second above this gives the fanfare 5.5 seconds, after which the usual
    // view must be back with the golden row open.
    Run(4.5f);
    EXPECT_TRUE(popup.Owner().FindBelow("General")->IsActive());
    EXPECT_TRUE(popup.Owner().FindBelow("GoldenNote")->IsActive());
    EXPECT_TRUE(CanTake(0, true));
    EXPECT_TRUE(world.FindByName("SeasonPassTakeFirstPaidButton")) << "where the tutorial points";
}

TEST_F(SeasonPassTest, WhoLeavesBeforeTheFanfareIsOverFindsTheGoldenGifts) {
    SeasonPassPopup& popup = Popup();
    OpenShop();
    popup.OnBuyClick();
    Find("BuyButton").Get<engine::Button>()->Click();
    Run(0.3f);
    // Closes the popup 0.3 seconds after the purchase. The golden row must be open all the same,
    // so it can't depend on the fanfare reaching its last step.
    popup.CloseButton();
    Run(0.5f);
    EXPECT_TRUE(popup.Owner().FindBelow("GoldenNote")->IsActive());
    EXPECT_TRUE(CanTake(0, true));
}

TEST_F(SeasonPassTest, AFullSafeIsEmptiedByBuyersOnly) {
    Begin({.purchased = false, .coins = 7000});
    engine::Object& safe = Make("season/Safe", &screens.Owner());
    // The safe shows no more than it can pay at once: 7000 coins read as 5000/5000.
    EXPECT_EQ(safe.FindBelow("Coins")->Get<engine::Text>()->text, "5000/5000");
    EXPECT_FALSE(safe.FindBelow("TakeSafeButton")->IsActive());
    Begin({.purchased = true, .coins = 5100});
    // Begin changes only the data. The safe was made before that, so it has to be told to read the
    // pass again.
    safe.Get<SeasonPassSafe>()->UpdateProgress();
    EXPECT_TRUE(safe.FindBelow("TakeSafeButton")->IsActive());

    const int before = Coins();
    Popup().TakeSafe();
    // One full safe is paid and the rest stays: of 5100 coins 5000 go to the wallet and 100 remain
    // in the pass. The same 5000 are pending, as they have yet to fly to the counter.
    EXPECT_EQ(Coins(), before + 5000);
    EXPECT_EQ(Player().userSeasonPass->coins, 100);
    EXPECT_EQ(PendingRewards::Instance().GetRewardAmount(RewardType::Gold), 5000);
    EXPECT_EQ(screens.ActivePopupsCount(), 0);
}

TEST_F(SeasonPassTest, FullPacksGoIntoTheSafeOnce) {
    const SeasonPassData& track = SeasonPassUtil::SeasonPassData();
    const int all = SeasonPassUtil::GetSeasonPassProgressBegin(static_cast<int>(track.rewards.size()), track);
    // As a won level tells it: the eleven wands before the server turned ten of them into coins.
    Begin({.tutorialWatched = true, .magicSticks = all + 11, .lastShowedMagicSticks = all + 9});
    Popup(0.5f);
    Popup().Show(); // once more in the middle of it
    Run(4);
    // Eleven wands beyond the track are one pack of ten and one over, so all + 1 stay and the pack
    // gives 100 coins. Showing the popup again and again must not book the pack twice.
    EXPECT_EQ(Player().userSeasonPass->magicSticks, all + 1);
    EXPECT_EQ(Player().userSeasonPass->coins, 100);
}

// --- the season begins and ends

TEST_F(SeasonPassTest, WhatIsLeftOfASeasonIsPaidOnce) {
    Begin({.tutorialWatched = true, .magicSticks = 1, .state = SeasonPassState::Available});
    screens.ShowPopup(ScreenType::DefaultSeasonPassStartEndScreen);
    // Showing the screen is enough to start an available season; no button has to be pressed.
    EXPECT_EQ(Player().userSeasonPass->state, SeasonPassState::Active);
    screens.ClosePopup();
    Run(1);

    const int before = Coins();
    // The season runs for 24 hours, so this is a day past its end.
    time += 48 * hour;
    screens.ShowPopup(ScreenType::DefaultSeasonPassStartEndScreen);
    EXPECT_EQ(stored.userSeasonPass->state, SeasonPassState::Complete);
    screens.ClosePopup();
    Run(2);
    EXPECT_EQ(asked.back(), APIPaths::SEASON_PASS_TAKE_ALL_REWARDS);
    EXPECT_EQ(Coins(), before + 100);
    // The game must have taken over the new balance from the answer, not only the server.
    EXPECT_EQ(Player().wallet->moneyAmount, Coins());
    world.Get<engine::Input>().ClickAt({5, 5});
    Run(1);
    EXPECT_EQ(screens.ActivePopupsCount(), 0);
    // The season is already paid, so this update adds no coins and only makes the next season
    // available.
    SeasonPassUtil::UpdateSeasonPass(stored);
    EXPECT_EQ(Coins(), before + 100);
    EXPECT_EQ(stored.userSeasonPass->state, SeasonPassState::Available);
}

TEST_F(SeasonPassTest, AGameThatClosesBeforeTheEndScreenLosesNothing) {
    const int before = Coins();
    time += 48 * hour;
    // Showing the end screen has already saved the season as Complete, before anything is paid.
    screens.ShowPopup(ScreenType::DefaultSeasonPassStartEndScreen);
    // 48 - 72 leaves the clock a day before the start, when by time alone the season would still
    // run. The payment therefore has to follow the saved state.
    time -= 72 * hour;                        // and somebody puts the clock back
    SeasonPassUtil::UpdateSeasonPass(stored); // the next login
    EXPECT_EQ(Coins(), before + 100);
}

TEST_F(SeasonPassTest, TheButtonOnTheMapCountsWhatHasLanded) {
    stored.userSeasonPass->magicSticks = 4;
    UserDataManager::Instance().SetUserData(stored);
    // One of the 4 wands is still flying, so the button counts 3. That is exactly the start of
    // step 4, hence an empty ring.
    PendingRewards::Instance().AddEventEntities({{"SeasonPass", 1}});
    engine::Object& panel = Make("events/MapButtons", &screens.Owner());
    Run(0.1f);
    auto* button = world.Find<SeasonPassMetaButton>();
    ASSERT_TRUE(button);
    EXPECT_EQ(button->Owner().name, "DefaultSeasonPassMetaButton(Clone)");
    EXPECT_TRUE(button->Owner().FindBelow("Badge")->IsActive());
    auto ring = [&] { return button->Owner().FindBelow("Fill")->Get<engine::Image>()->fillAmount; };
    EXPECT_EQ(ring(), 0);
    PendingRewards::Instance().eventEntities.clear();
    FlightTarget::TellLanded("SeasonPass", 1, 0);
    Run(1);
    // The landed wand makes it 1 of 2 in step 4, and a full ring is a fill of 0.707 here, so half
    // of that is expected.
    EXPECT_NEAR(ring(), 0.707f / 2, 0.01f);
    panel.DestroyNow();
}

} // namespace

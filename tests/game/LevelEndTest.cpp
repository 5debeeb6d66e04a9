/*
 * Brings levels to their end by winning, losing or leaving, and checks coins, moves, screens and
 * the way back to the map. The fixture enters a level and puts itself in front of the port through
 * which requests go, so a test can have one of them refused by name. Tests set the progress
 * directly, call the end themselves and let the game's clock run until the screens have followed.
 * Several then start the game or the level again to see what was really kept.
 */
#include "engine/graphics/SpriteRenderer.h"
#include "engine/input/Input.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/ports/AdsPort.h"
#include "level/LevelGame.h"
#include "level/complete/LevelCompleteScreen.h"
#include "level/over/ContinueOffer.h"
#include "level/over/ExitConfirmationScreen.h"
#include "level/over/GameOverScreen.h"
#include "level/race/SceneLoaderCompetitionBar.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataStore.h"
#include "playerdata/rewards/PendingRewards.h"
#include "server/client/CompetitionDataLoader.h"
#include "server/startup/InstallPlayer.h"

namespace {

using namespace game;
using enum GameItem;
using std::chrono::seconds;
using testing::ElementsAre;

// How a level ends, with the real screens and the server of this device.
struct LevelEnd : LevelGame {
    // Empty refuses nothing. It is compared at every request, so a test can switch the refusal on
    // and off midway.
    std::string failing; // the request that the server refuses

    LevelEnd() {
        world.Get<engine::Templates>().Make("shell/Managers");
        auto& post = PlayerDataPorts::Instance().post;
        // The former handler is kept in `before` and gets whatever isn't refused. A refused
        // request is answered at once and never reaches it, so nothing changes on the server's
        // side.
        post = [this, before = post](const Request& request, const PlayerDataPorts::Answer& answer) {
            if (request.name == failing) return answer(R"({"Code":400})");
            before(request, answer);
        };
        // A goal of 99 red chips on 20 cells leaves the end of the level to the tests.
        Enter(Rows({"*****", "*****", "*****", "*****"}, {{ColorChip, ItemColor::Red, 99}}));
    }

    // Presses the button itself, without a pointer, and gives the game a moment to react. The
    // assertion leaves only this helper: the test goes on after a failure.
    void Click(const std::string& path) {
        engine::Object* object = world.FindByName(path);
        ASSERT_TRUE(object) << path;
        object->Get<engine::Button>()->Click();
        Run(0.1f);
    }
    void Await(ScreenType screen) {
        ASSERT_TRUE(world.RunUntil([&] { return Current() == screen; }, seconds(60))) << engine::EnumName(screen);
        Run(0.1f);
    }
    void Lose() {
        Level().LevelLose(false);
        Await(ScreenType::GameOver);
    }
    // A reference to the real player, so tests also write through it.
    static UserData& Player() { return UserDataManager::UserData(); }
    static int Coins() { return Player().wallet->moneyAmount; }
    static ScreenType Current() { return Screens::Instance().CurrentScreen(); }
    bool OnMap() { return world.Get<engine::Scenes>().IsLoaded("MetaScene"); }
};

// --- won

TEST_F(LevelEnd, AWonLevelTurnsItsMovesIntoCoinsAndLeadsToTheMap) {
    const int before = Coins();
    Progress().SetMovesLeft(6);
    Level().LevelComplete();
    // The level is already won, so this must change nothing: the screen awaited next is that of a
    // win.
    Level().LevelLose(false); // too late
    Await(ScreenType::GameLevelComplete);
    EXPECT_EQ(Progress().MovesLeft(), 0);
    EXPECT_FLOAT_EQ(GameParameters::Instance().timeScale, 1);
    const int reward = LevelCompleteController::Instance()->LevelReward();
    // 20 for the win and one for each of the 6 moves; the board may add more, hence no exact
    // number.
    EXPECT_GE(reward, 20 + 6);
    Run(1.2f);
    EXPECT_EQ(Coins(), before + reward);
    EXPECT_EQ(PendingRewards::Instance().GetRewardAmount(RewardType::Gold), reward);
    Click("ContinueButton");
    Run(2);
    EXPECT_TRUE(OnMap());
    EXPECT_EQ(PendingRewards::Instance().GetRewardAmount(RewardType::Gold), 0); // the player has seen them land
    EXPECT_EQ(Player().gameLevel, 2);
    // A fresh start shows that the new level was stored and not only held in memory.
    StartOffline(world);
    EXPECT_EQ(Player().gameLevel, 2);
}

TEST_F(LevelEnd, ATapEndsTheFinalBlastAndCostsNothing) {
    // Together 3.5 seconds, a moment when some of the 9 moves are spent but not all. The two
    // assertions below make sure of it, and also that the early tap skipped nothing.
    constexpr float Intro = 2.6f, LightsOnTheirWay = 0.9f;
    Progress().SetMovesLeft(9);
    Level().LevelComplete();
    world.Get<engine::Input>().ClickAt({10, 10}); // too early
    Run(Intro + LightsOnTheirWay);
    ASSERT_GT(Progress().MovesLeft(), 0);
    ASSERT_LT(Progress().MovesLeft(), 9);
    int score = Progress().score.CurrentScore();
    world.Get<engine::Input>().ClickAt({10, 10});
    Run(2);
    EXPECT_EQ(Current(), ScreenType::GameLevelComplete);
    EXPECT_EQ(LevelCompleteController::Instance()->LevelReward(), 20 + 9);
    // The score was read in the middle of the blast, yet all 9 × 800 = 7200 points come on top,
    // also for moves that were spent by then.
    EXPECT_EQ(Progress().score.CurrentScore(), score + 9 * 800);
    EXPECT_EQ(world.FindByName("FinalBlastBack")->Get<engine::SpriteRenderer>()->color.a, 0); // it is day again
}

TEST_F(LevelEnd, WhoseGameIsEndedDuringTheFinalBlastGetsItAtTheNextStart) {
    const int before = Coins();
    Progress().SetMovesLeft(6);
    Progress().score.SetCurrentScore(1'000'000);
    Level().LevelComplete();
    // Long enough to be in the blast, too short for its end.
    Run(4);
    StartOffline(world);
    // Only the 20 for the win are there yet; the 6 for the moves are still owed.
    EXPECT_EQ(Coins(), before + 20);
    // The first pass pays the 6 coins, the second must not pay them again.
    for (int start = 1; start <= 2; ++start) {
        InstallPlayer(Player());
        EXPECT_EQ(Coins(), before + 20 + 6) << start;
        EXPECT_EQ(Player().userCupsData->cupsCount, 1);
    }
}

TEST_F(LevelEnd, ABonusLevelPaysTheCoinsThatWereCollected) {
    const int before = Coins();
    Enter(Rows({"*****", "*****", "*****", "*****"}, {{Coin, ItemColor::None, 0}}));
    Progress().UpdateGoal(Coin, ItemColor::None, 35, 0);
    // Without moves left, the reward is just 35 collected coins and the 20 for winning.
    Progress().SetMovesLeft(0);
    Level().LevelComplete();
    Await(ScreenType::GameLevelComplete);
    EXPECT_EQ(LevelCompleteController::Instance()->LevelReward(), 35 + 20);
    Run(1.2f);
    EXPECT_EQ(Coins(), before + 35 + 20);
}

TEST_F(LevelEnd, AWinThatTheServerRefusesLeavesAWayOut) {
    failing = "level_complete";
    Level().LevelComplete();
    // The screen of a win must not appear; there is a message instead, and its button leads to the
    // map.
    Run(5);
    EXPECT_EQ(Current(), ScreenType::MainGame);
    ASSERT_TRUE(InfoWindow::Instance().IsShow());
    InfoWindow::Instance().OkClick();
    Run(0.2f);
    EXPECT_TRUE(OnMap());
}

TEST_F(LevelEnd, ABonusLevelPaysItsCoins) {
    Open(Rows({"*****", "*****", "*****"}, {{Coin, ItemColor::None, 0}}, 5));
    Run(4);
    Progress().UpdateGoal(Coin, ItemColor::None, 7, 0);
    Progress().SetMovesLeft(0);
    Level().LevelComplete();
    Await(ScreenType::GameLevelComplete);
    EXPECT_EQ(LevelCompleteController::Instance()->LevelReward(), 20 + 7);
    EXPECT_EQ(LevelCompleteController::Instance()->BonusCoinsAmount(), 0);
}

TEST_F(LevelEnd, ATieLosesTheCup) {
    // The first score has to be greater, not equal.
    EXPECT_FALSE(LevelRace::IsWon(5000, 5000));
    EXPECT_TRUE(LevelRace::IsWon(5001, 5000));
}

// --- lost

TEST_F(LevelEnd, EachTimeInALevelGoingOnCostsMoreAndBringsMore) {
    const int before = Coins();
    Lose();
    EXPECT_EQ(world.FindByName("Price")->Get<engine::Text>()->text, "900");
    EXPECT_FALSE(world.FindByName("AndMore"));
    // A refused purchase takes no coins and leaves the offer open, so the same button works again
    // below.
    failing = "buy_continue_moves";
    Click("BuyButton");
    EXPECT_TRUE(Progress().GameOver());
    EXPECT_EQ(Coins(), before);

    failing.clear();
    Click("BuyButton");
    EXPECT_FALSE(Progress().GameOver());
    EXPECT_EQ(Progress().MovesLeft(), 5);
    EXPECT_EQ(Coins(), before - 900);
    EXPECT_EQ(Current(), ScreenType::MainGame);

    Run(1);
    Lose();
    EXPECT_EQ(world.FindByName("Price")->Get<engine::Text>()->text, "1 200");
    EXPECT_TRUE(world.FindByName("Rocket"));
    // One coin less than the price of 1200.
    Player().wallet->moneyAmount = 1199;
    Click("BuyButton");
    EXPECT_TRUE(Progress().GameOver());
}

TEST_F(LevelEnd, WhoseGameIsEndedBeginsAgainWithTheBoughtMoves) {
    // Enters the level anew with 20 moves of its own and tells how many the player really gets.
    auto begin = [this] {
        Enter(Rows({"*****", "*****", "*****", "*****"}, {{ColorChip, ItemColor::Red, 99}}, 20));
        return Progress().MovesLeft();
    };
    Lose();
    Click("BuyButton");
    Progress().DecreaseMovesCount();
    // Five moves were bought and one was used. The remaining 4 are added at both entries, so
    // entering doesn't consume them; only giving up does.
    EXPECT_EQ(begin(), 20 + 4);
    EXPECT_EQ(begin(), 20 + 4);
    Level().GiveUp();
    EXPECT_EQ(begin(), 20);
}

TEST_F(LevelEnd, TheBonusesOfAContinueComeToTheBoard) {
    // With this counter the continue brings 15 moves and, as in the list of the next test, a
    // colour bomb and a bomb.
    UserDataManager::Instance().gameCounters.buyExtra = 5;
    Player().wallet->moneyAmount = 3800;
    UserDataStore(*world.Get<engine::Platform>().preferences).Save(Player());
    Lose();
    Click("BuyButton");
    EXPECT_EQ(Progress().MovesLeft(), 15);
    Run(4);
    EXPECT_EQ(Field().bonuses.BonusesAmount(ColorBomb), 1);
    EXPECT_EQ(Field().bonuses.BonusesAmount(Bomb), 1);
    EXPECT_FALSE(Field().startBonuses.startBonusesInProcess);
}

TEST_F(LevelEnd, TheBonusesOfAContinue) {
    auto offer = [this](int counter) {
        auto bonuses = GetStartBoosters(counter, world.random);
        // The direction of the line is left to chance, so both are made the same before comparing.
        std::ranges::replace(bonuses, LineVertical, LineHorizontal);
        return bonuses;
    };
    EXPECT_THAT(offer(0), ElementsAre());
    EXPECT_THAT(offer(1), ElementsAre(LineHorizontal));
    EXPECT_THAT(offer(2), ElementsAre(LineHorizontal, Airplane));
    EXPECT_THAT(offer(3), ElementsAre(ColorBomb, Airplane));
    EXPECT_THAT(offer(4), ElementsAre(ColorBomb, Bomb, LineHorizontal));
    EXPECT_THAT(offer(5), ElementsAre(ColorBomb, Bomb));
    // Counters outside 0 to 5, negative ones too, get the same offer as 4.
    for (int beyond : {6, 50, -1}) EXPECT_THAT(offer(beyond), ElementsAre(ColorBomb, Bomb, LineHorizontal));
}

TEST_F(LevelEnd, OneFilmALevelForWhoHasNeverPaid) {
    std::function<void(bool)> end;
    AdsPort::Instance().rewardedAvailable = [](VideoAdPlacement place) {
        return place == VideoAdPlacement::GetContinue;
    };
    // Keeps the callback instead of showing a film, so the test decides when and how it ends.
    AdsPort::Instance().showRewarded = [&](VideoAdPlacement, const auto& done) { end = done; };
    Player().gameLevel = 2;
    Lose();
    Click("AdButton");
    // A film that wasn't watched to its end takes the button away and gives no moves, but buying
    // stays possible.
    end(false);
    EXPECT_FALSE(world.FindByName("AdButton"));
    EXPECT_TRUE(Progress().GameOver());
    EXPECT_TRUE(world.FindByName("BuyButton")->Get<engine::Button>()->interactable);
    end(true);
    EXPECT_EQ(Progress().MovesLeft(), 5);
    EXPECT_FALSE(GameOverScreen::CanWatchAd());
    // Sets the counter back so that it can't be what forbids the film; the payment alone has to.
    UserDataManager::Instance().gameCounters.buyExtra = 0;
    Player().userStat->payAmount = 1;
    EXPECT_FALSE(GameOverScreen::CanWatchAd());
}

// --- left

TEST_F(LevelEnd, LeavingShowsWhatIsLostAndOffersAnotherTry) {
    Screens::Instance().ShowScreen(ExitConfirmationData{}, true);
    Run(0.5f);
    EXPECT_TRUE(world.FindByName("Life"));
    EXPECT_FALSE(world.FindByName("LostFrame"));
    Click("StayButton");
    EXPECT_EQ(Current(), ScreenType::MainGame);

    // With a streak of wins there is more to lose than a life, and the screen shows it.
    Player().boosters->lastWinStack = 2;
    Screens::Instance().ShowScreen(ExitConfirmationData{}, true);
    Run(0.5f);
    EXPECT_TRUE(world.FindByName("LostFrame"));
    EXPECT_TRUE(world.FindByName("Streak"));
    Click("LeaveButton");
    EXPECT_TRUE(Progress().GameOver());
    Await(ScreenType::PlayMeta);
}

TEST_F(LevelEnd, WhoHasWonIsNotAskedToLeave) {
    Screens::Instance().ShowScreen(ExitConfirmationData{}, true);
    Run(0.5f);
    Level().LevelComplete();
    EXPECT_EQ(Current(), ScreenType::MainGame);
    // Called on the screen directly, as if the answer came after the win: the outcome must stay.
    world.FindAll<ExitConfirmationScreen>().front()->Leave();
    EXPECT_EQ(Progress().GetOutcome(), LevelProgress::Outcome::Won);
}

TEST_F(LevelEnd, WithoutALifeThereIsNoOtherTry) {
    // The order matters: with one life the restart stays in the level, which the second pass needs
    // for its own try.
    for (int lives : {1, 0}) {
        Player().userMetaGameData->lives = lives;
        Screens::Instance().ShowScreen(ScreenType::RestartGame, true);
        Run(0.5f);
        Click("RestartButton");
        EXPECT_EQ(OnMap(), lives == 0);
    }
}

// --- the race on the curtain

TEST_F(LevelEnd, TheSearchForARivalAlwaysEnds) {
    engine::Object& panel = *world.Get<engine::Templates>().Make("level/LoadingRace");
    auto& race = *panel.Get<SceneLoaderCompetitionBar>();
    // Measures in seconds of the game how long the bar takes to be fully shown.
    auto duration = [&] {
        double start = world.clock.now;
        race.Show();
        EXPECT_TRUE(world.RunUntil([&] { return race.State() == HintsState::Showed; }, seconds(20)));
        return world.clock.now - start;
    };
    EXPECT_NEAR(duration(), 3.75, 0.2);
    EXPECT_EQ(world.FindByName("RivalName")->Get<engine::Text>()->text, "Bruno");

    race.Show();
    Run(1.5f);
    world.Get<engine::Input>().ClickAt({10, 10}); // no patience for this
    // The tap shortens the search: it is over by 1.9 seconds instead of about 3.75.
    Run(0.4f);
    EXPECT_EQ(race.State(), HintsState::Showed);

    failing = "load_competition_data";
    CompetitionDataLoader::Instance().LoadOpponentsData();
    Run(0.1f);
    // With the rivals refused, the search gives up after about 5 seconds.
    EXPECT_NEAR(duration(), 5, 0.2);
}

} // namespace

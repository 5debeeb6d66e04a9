/*
 * Checks the tutorials with their real data inside the level scene: which one a player gets, which
 * move the board allows, how elements are marked, and when the season pass tutorial may begin. The
 * fixture adds the tutorial objects to LevelGame and switches them on. Tests describe a player
 * through UserData, which must be set before the tutorial is asked for. Only one tutorial runs at
 * a time, so tests cancel what is active before they look for the next.
 */
#include "LevelGame.h"
#include "engine/Platform.h"
#include "engine/scenes/Templates.h"
#include "foundation/events/Events.h"
#include "level/tutorial/TutorialManager.h"
#include "level/tutorial/TutorialSeasonPassManager.h"
#include "playerdata/apicore/TimeUtil.h"

namespace {

using namespace game;

struct TutorialTest : LevelGame {
    TutorialTest() {
        world.Get<engine::Templates>().Make("tutorial/Tutorials");
        SwitchOn(true);
    }

    void SwitchOn(bool on) {
        // The key says that tutorials are off, so the value is turned round: on is stored as 0.
        world.Get<engine::Platform>().preferences->SetInt(TutorialManager::TutorialIsOffKey, !on);
    }
    static TutorialManager& Tutorials() { return TutorialManager::Instance(); }
    static int Active() {
        const Tutorial* tutorial = Tutorials().Machine().ActiveTutorial();
        return tutorial ? tutorial->id : 0;
    }
    // Gives the id of the tutorial that this player would get, or 0 for none. It cancels the
    // tutorial before returning, so the next call doesn't find it still running.
    static int StartedFor(TutorialType type, const UserData& player) {
        UserDataManager::Instance().SetUserData(player);
        Tutorials().ShowTutorial(type);
        int id = Active();
        Tutorials().CancelTutorial();
        return id;
    }
};

TEST_F(TutorialTest, EachPlayerGetsWhatIsNewToThem) {
    struct Case {
        TutorialType type;
        int level;
        int tutorial;
    };
    // Read as type, player's level and the id expected, with 0 for none. The type matters as much
    // as the level: 17 gives tutorial 10 in the game and none in the meta.
    for (auto [type, level, tutorial] : {Case{TutorialType::Game, 1, 1},
                                         {TutorialType::Meta, 2, 2},
                                         {TutorialType::Game, 2, 3},
                                         {TutorialType::Game, 5, 6},
                                         {TutorialType::Game, 6, 0},
                                         {TutorialType::PlayScreen, 7, 7},
                                         {TutorialType::Game, 8, 8},
                                         {TutorialType::Game, 17, 10},
                                         {TutorialType::Meta, 17, 0},
                                         {TutorialType::ManualActivation, 17, 0}}) {
        // A new player for each case, so that nothing but the level differs.
        UserData player;
        player.gameLevel = level;
        EXPECT_EQ(StartedFor(type, player), tutorial) << engine::EnumName(type) << ' ' << level;
    }

    UserData player;
    player.gameLevel = 8;
    // Level 8 gave tutorial 8 above; with no hammer there is none.
    player.boosters->hammerBooster = 0;
    EXPECT_EQ(StartedFor(TutorialType::Game, player), 0);
    // The cups tutorial needs five cups: 4 give nothing, 5 give tutorial 14. Once reward 0 has
    // been taken it isn't offered any more.
    player.userCupsData->cupsCount = 4;
    EXPECT_EQ(StartedFor(TutorialType::Meta, player), 0);
    player.userCupsData->cupsCount = 5;
    EXPECT_EQ(StartedFor(TutorialType::Meta, player), 14);
    player.userCupsData->SetTakenRewardsList({0});
    EXPECT_EQ(StartedFor(TutorialType::Meta, player), 0);
    // Level 1 would give tutorial 1, so the 0 below comes from the switch.
    player.gameLevel = 1;
    SwitchOn(false);
    EXPECT_EQ(StartedFor(TutorialType::Game, player), 0);
}

TEST_F(TutorialTest, TheBoardPlaysOnlyTheMoveOfTheStep) {
    UserData player;
    player.gameLevel = 1;
    // The player is set before Enter, because entering the level starts the tutorial.
    UserDataManager::Instance().SetUserData(player);
    // Step 1 wants 4 2 to go up.
    Enter(Rows({"GBYRYBG", "BGRGRYB", "GBYBYBG", "BGBGBGB"}, {{GameItem::ColorChip, ItemColor::Red, 99}}));
    ASSERT_EQ(Active(), 1);
    ASSERT_TRUE(world.RunUntil([] { return Tutorials().Machine().TutorialIsShow(); }, std::chrono::seconds(10)));
    // A cell other than the one the step names: no move is spent.
    Swipe(3, 2, Side::Up);
    EXPECT_EQ(Progress().MovesDone(), 0);
    // The green chip at 4, 2 changes places with the red one above it. The second row then reads
    // BGRRRYB, a match of three reds, and the tutorial goes on to its next text.
    Swipe(4, 2, Side::Up);
    EXPECT_EQ(Progress().MovesDone(), 1);
    EXPECT_EQ(Tutorials().Machine().Step()->text, "tutorial_1_2");

    // Leaving the level leaves the tutorial.
    world.Get<engine::Scenes>().Load("GameScene");
    // Switched off before the world steps, or the new level could start the tutorial again and
    // hide that the old one had ended.
    SwitchOn(false);
    world.Step(0);
    EXPECT_EQ(Active(), 0);
}

TEST_F(TutorialTest, AMarkedElementIsLiftedAndComesBackAsItWas) {
    Open(Rows({"RGB", "GBR"}, {}));
    engine::Object& element = world.Create("Element");
    auto& canvas = element.Add<engine::Canvas>();
    // A layer and order of its own, to see below that exactly these come back.
    canvas.SetSorting({engine::SortingLayer::Effects, 5});
    auto& button = element.Add<engine::Button>();
    auto& marker = element.Add<TutorialContinueUI>();
    marker.interactionDelay = 1;
    marker.Begin();
    EXPECT_EQ(canvas.GetSorting().order, TutorialCanvas::ContinueOrder);
    EXPECT_TRUE(TutorialPort::Instance().isContinue(element));
    // Half of the interactionDelay, so the button can't be pressed yet.
    Run(0.5f);
    EXPECT_FALSE(button.interactable);
    // Ended before the delay is over; the button must work again all the same.
    marker.End();
    DestroyNow(marker);
    EXPECT_TRUE(button.interactable);
    EXPECT_EQ(canvas.GetSorting(), (engine::Sorting{engine::SortingLayer::Effects, 5}));
    EXPECT_FALSE(TutorialPort::Instance().isContinue(element));
}

TEST_F(TutorialTest, TheSeasonPassWaitsForItsScreensAndForOpenPopups) {
    UserData player;
    player.userSeasonPass = UserSeasonPass{.endTime = TimeUtil::TimeNow(player) + 100'000};
    UserDataManager::Instance().SetUserData(player);
    Enter(Rows({"RGBV", "GBRB", "RRVG"}, {{GameItem::ColorChip, ItemColor::Red, 99}}));
    // Ends whatever the level itself has started, so that Active() speaks for the season pass
    // alone.
    Tutorials().CancelTutorial();
    world.Create("SeasonPassTutorial").Add<TutorialSeasonPassManager>();
    Screens::Instance().ShowScreen(ScreenType::MainMeta, false);
    auto& bus = UniversalEventBus::EventBus();
    bus.Post(TutorialEvent());
    // The button alone isn't enough; the popup has to report too.
    bus.Post(TutorialSeasonPassEvent{.eventType = TutorialSeasonPassEventType::ButtonReady});
    EXPECT_EQ(Active(), 0);

    bus.Post(TutorialSeasonPassEvent{.eventType = TutorialSeasonPassEventType::PopupReady});
    Run(0.1f); // while the popup was being read
    // Opened 0.1 seconds after the last report, before the tutorial has begun, so it has to look
    // again at the moment of starting.
    Screens::Instance().ShowPopup(ScreenType::LeaderboardPopup);
    Run(0.5f);
    EXPECT_EQ(Active(), 0);
    Screens::Instance().ClosePopup();
    // No popup is open now, but the wrong screen holds the tutorial back as well.
    Screens::Instance().ShowScreen(ScreenType::RewardScreen, false);
    Run(0.5f);
    EXPECT_EQ(Active(), 0);
    Screens::Instance().ShowScreen(ScreenType::MainMeta, false);
    // Back on the right screen, another event sets it going. The two ready reports aren't
    // repeated, so they must have been remembered.
    bus.Post(TutorialEvent());
    Run(0.5f);
    EXPECT_EQ(Active(), TutorialManager::seasonPassid);

    Tutorials().CancelTutorial();
    // The same event on the same screen starts nothing once the tutorial has been watched.
    UserDataManager::UserData().userSeasonPass->tutorialWatched = true;
    bus.Post(TutorialEvent());
    Run(0.5f);
    EXPECT_EQ(Active(), 0);
}

} // namespace

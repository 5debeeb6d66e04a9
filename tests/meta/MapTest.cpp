/*
 * Tests a visit to the map from the player's data to the moment when play is possible again.
 * MakeMetaGameModel is checked by itself with a table of cases. The other tests open the real map
 * through MapGame, let time pass and watch CanPlay, the requests sent and the objects on the map.
 * They cover the flight to the next level, the change of land, early presses, failing loads and
 * answers, and the world map's scrolling.
 */
#include "MapGame.h"
#include "engine/input/Input.h"
#include "engine/platform/LogCapture.h"
#include "engine/ui/Canvas.h"
#include "foundation/events/Events.h"
#include "foundation/screens/Screens.h"
#include "meta/flow/MapGuests.h"
#include "meta/map/WorldMapScreen.h"

namespace game {
namespace {

TEST(MetaGameModel, TellsWhatChangedSinceTheLastVisit) {
    engine::World world{engine::Headless, 1};
    struct Case {
        int level, seen, lives, seenLives;
        int previous, current, target, next;
        bool up, chainUp, lost, allLost;
    };
    // The cases are a win that reaches a check point, a win between two of them with a life lost,
    // the very first level, and a fall from 6 to 4. Check points lie three levels apart: 1, 4, 7,
    // 10. A level that has just reached one still has it as its target, so level 7 gives current 4
    // and target 7.
    for (const Case& c : {Case{7, 6, 3, 3, 1, 4, 7, 10, true, true, false, false},
                          Case{6, 5, 2, 3, 1, 4, 7, 10, true, false, true, false},
                          Case{1, 1, 3, 3, 0, 1, 4, 7, false, false, false, false},
                          Case{4, 6, 3, 1, 1, 4, 7, 10, false, false, false, true}}) {
        UserData player;
        player.gameLevel = c.level;
        *player.userMetaGameData = {.lives = c.lives, .lastSeenLives = c.seenLives, .lastSeenPoint = c.seen};
        MetaGameModel model = MakeMetaGameModel(player, false);
        SCOPED_TRACE(c.level);
        EXPECT_EQ(model.previousCheckPoint, c.previous);
        EXPECT_EQ(model.currentCheckPoint, c.current);
        EXPECT_EQ(model.targetCheckPoint, c.target);
        EXPECT_EQ(model.nextCheckPoint, c.next);
        EXPECT_EQ(model.onLevelUp, c.up);
        EXPECT_EQ(model.onChainUp, c.chainUp);
        EXPECT_EQ(model.liveLost, c.lost);
        EXPECT_EQ(model.allLivesLost, c.allLost);
        EXPECT_EQ(model.onGround, c.level == 1);
    }
}

// What can be pressed again after a level, and when.
TEST_F(MapGame, OpensTheNextLevelWithinTwoSeconds) {
    Open(6, 5);
    // The map must be seen busy first. Otherwise the next wait could be over before the flight has
    // begun.
    ASSERT_TRUE(RunUntil([] { return !CanPlay(); }, 1)) << "the hero's flight is to be seen";
    EXPECT_TRUE(RunUntil([] { return CanPlay(); }, 2));
    EXPECT_THAT(asked, testing::Contains(APIPaths::META_SEEN));
    engine::Vec2 before = TheOnly<CharacterView>().Owner().AnchoredPosition();
    Run(3);
    // The hero is still rising when play is given back: 3 seconds later he is higher than at that
    // moment.
    EXPECT_GT(TheOnly<CharacterView>().Owner().AnchoredPosition().y, before.y);
}

TEST_F(MapGame, ChangesTheLandBehindTheHero) {
    bool told = false;
    UniversalEventBus::EventBus().Subscribe<MetaBackgroundChanged>(TheOnly<LocalizationService>(),
                                                                   [&](const auto&) { told = true; });
    Open(10, 9);
    // A change of land takes longer than a plain flight: still busy after 3.5 seconds, done by 5.
    Run(3.5f);
    EXPECT_FALSE(told);
    EXPECT_FALSE(CanPlay());
    Run(1.5f);
    EXPECT_TRUE(told);
    EXPECT_TRUE(CanPlay());
    EXPECT_TRUE(world.FindByName("Land2(Clone)"));
}

TEST_F(MapGame, APressLetsItAllPassQuickly) {
    Open(10, 9);
    Run(0.2f);
    world.Get<engine::Input>().ClickAt({5, 5});
    // Counts frames of a sixtieth of a second. Fewer than 80 is under 1.4 seconds, where the
    // unhurried change is still running after 3.5. The limit of 200 ends the loop if play is never
    // given back.
    int frames = 0;
    while (!CanPlay() && ++frames < 200) world.Step(1 / 60.f);
    EXPECT_LT(frames, 80);
    Run(0.1f);
    // The clock has to run at its normal speed again once the hurry is over.
    EXPECT_EQ(world.clock.scale, 1);
}

TEST_F(MapGame, AButtonPressedTooEarlyAnswersAfterwards) {
    answers["load_competition_data"] = R"({"Code":200})"; // no message above the map
    Open(6, 5);
    Run(1);
    engine::Object& settings = *world.FindByName("SettingsButton");
    int clicks = 0;
    settings.Get<engine::Button>()->clicked.Connect(settings, [&] { ++clicks; });
    auto& camera = *settings.GetInParents<engine::Canvas>()->GetCamera();
    // The button's place is turned into screen coordinates by the camera of its own canvas, as a
    // click is given in those.
    world.Get<engine::Input>().ClickAt(camera.WorldToScreen(settings.Center()));
    ASSERT_FALSE(CanPlay());
    // The click is held back while the map is busy, and is delivered once, not lost or doubled,
    // when play is possible.
    EXPECT_EQ(clicks, 0);
    EXPECT_TRUE(RunUntil([] { return CanPlay(); }, 8));
    Run(0.1f);
    EXPECT_EQ(clicks, 1);
}

TEST_F(MapGame, ALandThatCantBeReadHoldsNobodyUp) {
    // Reading the land takes half a second and then fails. The chain must go on without it.
    world.Get<engine::Content>().SetJourney("templates/map/Land2", {.seconds = 0.5f, .fails = true});
    Open(10, 9);
    EXPECT_TRUE(RunUntil([] { return !CanPlay(); }, 1));
    EXPECT_TRUE(RunUntil([] { return CanPlay(); }, 8));
}

TEST_F(MapGame, WhoHasNoLivesLeftFallsToTheLastCheckPoint) {
    // The server's answer replaces the player's state: level 6 becomes 4, and 0 lives become 3.
    answers["level_downgrade"] =
        R"({"Code":200,"GameLevel":4,"UserMetaGameData":{"Lives":3,"LastSeenLives":0,"LastSeenPoint":6}})";
    Open(6, 6, 0);
    Run(0.5f);
    // The exact list also fixes the order: the downgrade is asked for before meta_seen, and
    // neither is sent twice.
    EXPECT_EQ(asked, (std::vector<std::string>{"load_competition_data", "level_downgrade", "meta_seen"}));
    EXPECT_EQ(player.gameLevel, 4);
    ASSERT_TRUE(MetaGameController::Instance()->Model());
    EXPECT_TRUE(MetaGameController::Instance()->Model()->allLivesLost);
    EXPECT_TRUE(RunUntil([] { return CanPlay(); }, 2));
}

TEST_F(MapGame, AnAnswerThatFailsLeavesTheMapOpen) {
    engine::LogCapture log;
    failing = "meta_seen";
    Open(6, 5);
    // The flight is still played after the failed answer, and play is given back as usual.
    EXPECT_TRUE(RunUntil([] { return MetaGameController::Instance()->IsPlaying(); }, 1));
    EXPECT_TRUE(RunUntil([] { return CanPlay(); }, 3));
}

TEST_F(MapGame, TheWorldMapSnapsToALand) {
    Open(12, 12);
    UserDataManager::Instance().maxMetaLevel = 5;
    Run(2);
    Screens::Instance().ShowScreen(ScreenType::WorldMap, true);
    world.Step(0.01f);
    auto& scroller = TheOnly<WorldMapScreenScroller>();
    float second = scroller.PositionOf(2);
    EXPECT_EQ(scroller.LandAt(second), 2);
    EXPECT_EQ(scroller.LandAt(second - 199), 2);
    // Lands lie 400 apart, so 200 to either side of land 2 is 1.5 or 2.5 lands. Rounding a half to
    // the even number gives 2 both times.
    EXPECT_EQ(scroller.LandAt(second - 200), 2) << "halfway between two, to the even one";
    EXPECT_EQ(scroller.LandAt(second + 200), 2);
    bool there = false;
    scroller.SetViewOnItem(6, [&] { there = true; });
    Run(0.2f);
    EXPECT_TRUE(there);
    // The callback alone isn't enough: the content has to stand exactly where PositionOf puts land
    // 6.
    EXPECT_FLOAT_EQ(scroller.Get<engine::ScrollView>()->content->AnchoredPosition().x, scroller.PositionOf(6));
}

} // namespace
} // namespace game

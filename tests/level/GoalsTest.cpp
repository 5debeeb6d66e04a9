/*
 * Checks how levels are looked up, how goals and moves are counted, and how a level ends. The
 * lookup test needs no scene. The others open the real one through LevelGame, but report goals,
 * moves and items directly to the progress or the controller instead of playing chips. As counters
 * and outcome can follow with a delay, they run the world on before looking again.
 */
#include "LevelGame.h"
#include "board/level/LevelsDataManager.h"

namespace {

using namespace game;
using enum GameItem;

// Numbers are padded to four digits and longer ones stay whole, while Chest_3 goes to the folder
// named by its prefix. For moves the first row with the id wins, so 20 and not 30. Ids are
// compared as text: "0007" doesn't find "7" and gets the default of 50.
TEST(GoalRules, LevelsAndMovesAreFoundByTheirIds) {
    EXPECT_EQ(LevelsDataManager::GetLevelPath("7"), "Levels/Main/Lvl_0007");
    EXPECT_EQ(LevelsDataManager::GetLevelPath("12345"), "Levels/Main/Lvl_12345");
    EXPECT_EQ(LevelsDataManager::GetLevelPath("Chest_3"), "Levels/Chest/Chest_3");
    MovesData moves{.moves = {{.levelId = "7", .movesCount = 20}, {.levelId = "7", .movesCount = 30}}};
    EXPECT_EQ(LevelsDataManager::GetMovesAmount("7", moves), 20);
    EXPECT_EQ(LevelsDataManager::GetMovesAmount("0007", moves), 50);
}

// The last piece is still on its way when the player looks at another screen.
TEST_F(LevelGame, ALevelIsWonAlsoBehindAnotherScreen) {
    Enter(Rows({"ggggg", "*****", "*****"}, {{Flask, ItemColor::None, 1}}));
    // The last argument is the delay in seconds. After 0.9 the level still goes on, after 1.1 it
    // is won.
    Progress().UpdateGoal(Flask, ItemColor::None, 1, 1);
    // The outcome must not hang on the panel being active.
    world.FindByName("MainGoals")->SetActive(false);
    Run(0.9f);
    EXPECT_FALSE(Progress().GameOver());
    Run(0.2f);
    EXPECT_EQ(Progress().GetOutcome(), LevelProgress::Outcome::Won);
}

TEST_F(LevelGame, ThePanelShowsHowTheLevelStands) {
    Enter(Rows({"ggggg", "*****", "*****"}, {{Coin, ItemColor::None, 0}}, 6));
    engine::Vec2 place;
    EXPECT_TRUE(Level().GetGoalPosition(Coin, ItemColor::None, place));
    EXPECT_LT(place.x, -5); // left of the board
    EXPECT_FALSE(Level().GetGoalPosition(Stone, ItemColor::None, place));
    engine::Text& count = *world.FindByName("MainGoals")->FindBelow("Count")->Get<engine::Text>();
    Progress().UpdateGoal(Coin, ItemColor::None, 3, 0.5f);
    // The panel keeps the old number until the delay of 0.5 has passed.
    EXPECT_EQ(count.text, "0");
    Run(0.6f);
    EXPECT_EQ(count.text, "3");

    auto* warning = world.FindByName("MovesCount")->Get<engine::Animator>();
    // The warning is off at 6 moves and on at 5.
    EXPECT_EQ(warning->Parameter("LowAmount"), 0);
    Progress().DecreaseMovesCount();
    EXPECT_EQ(world.FindByName("MovesCount")->Get<engine::Text>()->text, "5");
    EXPECT_EQ(warning->Parameter("LowAmount"), 1);
    EXPECT_EQ(UserDataManager::Instance().gameCounters.step, 1);
    Progress().SetMovesLeft(0);
    // The moves were taken away by hand, not played, so the check that ends the level is asked for
    // here.
    Field().calm.CheckWithDelay();
    ASSERT_TRUE(world.RunUntil([] { return Progress().GameOver(); }, std::chrono::seconds(5)));
}

TEST_F(LevelGame, ALostLevelGoesOnWithMoreMoves) {
    Enter(Rows({"ggggg", "*****", "*****"}, {{Flask, ItemColor::None, 1}}, 1));
    Progress().SetMovesLeft(0);
    Field().calm.CheckWithDelay();
    ASSERT_TRUE(world.RunUntil([] { return Progress().GameOver(); }, std::chrono::seconds(5)));
    Level().ContinueLevel(5);
    Run(0.6f);
    EXPECT_FALSE(Progress().GameOver());
    // Even with no delay the outcome is looked at after a short run.
    Progress().UpdateGoal(Flask, ItemColor::None, 1, 0);
    Run(0.1f);
    EXPECT_EQ(Progress().GetOutcome(), LevelProgress::Outcome::Won);
}

TEST_F(LevelGame, LiveEventsCountWhatTheBoardReports) {
    Open(Rows({"ggggg", "*****"}, {{Coin, ItemColor::None, 0}}));
    for (GameItem kind : {LineHorizontal, LineBoth, Airplane, Bomb, Stone}) Level().CountGameItemInit(kind, {}, 1);
    Level().CountGameItemKill(ColorChip, ItemColor::Red, {}, 2, 0);
    Level().CountGameItemKill(ColorChip, ItemColor::Green, {}, 2, 0);
    // The whole text is compared, so an extra entry fails like a missing one. The green chips must
    // leave none, although they are reported just like the red.
    EXPECT_EQ(EventsController::Instance()->eventsEntitiesCounter.ToJson(),
              R"({"BonusInit":3,"ColorChipRed":2,"AirplaneInit":1,"RocketInit":1})");
}

} // namespace

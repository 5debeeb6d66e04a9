#include "LevelGame.h"
#include "board/level/LevelsDataManager.h"

namespace {

using namespace game;
using enum GameItem;
using testing::ElementsAre;

TEST(GoalRules, AGoalWithoutANumberWantsAllOfItsKind) {
    GameFieldSaveData level = DrawLevel({"RRB#", "...."});
    auto cell = [&](int x) -> CellSaveData& { return level.lines[1].cells[x]; };
    cell(0).AddBulb({.present = true});
    cell(1).idolVertical = 2;
    cell(2).barrelOfHoney = true;
    cell(3).AddBonus(LineHorizontal).carpet = true;
    struct Case {
        GameItem kind;
        int count;
    };
    for (auto [kind, count] :
         {Case{ColorChip, 2}, {Bulbs, 4}, {IdolBig, 1}, {Jelly, 1}, {LineHorizontal, 1}, {Carpet, 6}, {Stone, 0}})
        EXPECT_EQ(CountPieces(level, {kind, ItemColor::Red, 0}), count) << engine::EnumName(kind);
}

TEST(GoalRules, LevelsAndMovesAreFoundByTheirIds) {
    EXPECT_EQ(LevelsDataManager::GetLevelPath("7"), "Levels/Main/Lvl_0007");
    EXPECT_EQ(LevelsDataManager::GetLevelPath("12345"), "Levels/Main/Lvl_12345");
    EXPECT_EQ(LevelsDataManager::GetLevelPath("Chest_3"), "Levels/Chest/Chest_3");
    MovesData moves{.moves = {{.levelId = "7", .movesCount = 20}, {.levelId = "7", .movesCount = 30}}};
    EXPECT_EQ(LevelsDataManager::GetMovesAmount("7", moves), 20);
    EXPECT_EQ(LevelsDataManager::GetMovesAmount("0007", moves), 50);
}

TEST_F(LevelGame, PiecesCountAtOnceAndShowWhenTheyLand) {
    Enter(Rows({"ggggg", "*****", "*****"}, {{LineVertical, ItemColor::None, 5}, {Flask, ItemColor::None, 2}}));
    Goals().UpdateGoal(LineHorizontal, ItemColor::None, 2, 1);
    EXPECT_EQ(Left(0), 3);
    EXPECT_EQ(ShownLeft(0), 5);
    EXPECT_TRUE(Goals().GoalFlying());
    EXPECT_FALSE(Goals().AllGoalsAnimated());
    Run(1.1f);
    EXPECT_EQ(ShownLeft(0), 3);
    Goals().UpdateGoal(LineBoth, ItemColor::None, 9, 0);
    EXPECT_EQ(Left(0), 0);
    EXPECT_FALSE(Goals().ContainsGoal(LineVertical, ItemColor::None));
    EXPECT_THAT(Goals().GetCurrentGoals(), ElementsAre(Flask));
    engine::Vec2 place;
    EXPECT_TRUE(Goals().GetGoalPosition(Flask, ItemColor::Red, place));
    EXPECT_LT(place.x, -5); // left of the board
    EXPECT_FALSE(Goals().GetGoalPosition(Stone, ItemColor::None, place));
    Goals().UpdateGoal(Flask, ItemColor::Blue, 2, 0.5f);
    EXPECT_TRUE(Goals().CurrentGoalsComplete());
    EXPECT_FALSE(Goals().VisualGoalsComplete());
    Run(0.6f);
    EXPECT_TRUE(Goals().VisualGoalsComplete());
}

// The last piece is still on its way when the player looks at another screen.
TEST_F(LevelGame, ALevelIsWonAlsoBehindAnotherScreen) {
    Enter(Rows({"ggggg", "*****", "*****"}, {{Flask, ItemColor::None, 1}}));
    Goals().UpdateGoal(Flask, ItemColor::None, 1, 1);
    Goals().Owner().SetActive(false);
    Run(2);
    EXPECT_FALSE(Level().GameOver());
    Goals().Owner().SetActive(true);
    Run(0.1f);
    EXPECT_TRUE(Level().GameOver());
}

TEST_F(LevelGame, CoinsAreCountedUpUntilTheMovesAreOut) {
    Enter(Rows({"ggggg", "*****", "*****"}, {{Coin, ItemColor::None, 0}}, 6));
    EXPECT_TRUE(Goals().BonusLevel());
    Goals().UpdateCoin(3);
    EXPECT_EQ(Goals().CoinsCount(), 3);
    EXPECT_FALSE(Goals().CurrentGoalsComplete());
    auto* warning = world.FindByName("MovesCount")->Get<engine::Animator>();
    EXPECT_EQ(warning->Parameter("LowAmount"), 0);
    Goals().DecreaseMovesCount();
    EXPECT_EQ(warning->Parameter("LowAmount"), 1);
    Goals().SetMovesLeft(-3);
    EXPECT_EQ(world.FindByName("MovesCount")->Get<engine::Text>()->text, "0");
    Field().calm.CheckWithDelay();
    ASSERT_TRUE(world.RunUntil([] { return Level().GameOver(); }, std::chrono::seconds(5)));
}

TEST_F(LevelGame, ScoreAndLiveEventsCountWhatTheBoardReports) {
    Open(Rows({"ggggg", "*****"}, {{Coin, ItemColor::None, 0}}));
    auto& score = *ScoreCounterController::Instance();
    std::vector<std::pair<int, int>> changes;
    score.scoreChange.Connect(score, [&](int now, int before) { changes.emplace_back(now, before); });
    Level().CountPieceDestroy(ColorChip, ItemColor::Red, {}, 0);
    Level().CountPieceDestroy(Stone, ItemColor::None, {}, 0);
    Level().CountBonusDestroy({});
    Level().CountBonusComboDestroy({});
    score.CountFinalBlastBonuses(Bomb, 2);
    score.CountFinalBlastBonuses(ColorBomb, 1);
    score.CountFinalBlastBonuses(LineVertical, 3);
    score.CountFinalBlastMoves(4);
    EXPECT_EQ(score.CurrentScore(), 750 + 8300);
    EXPECT_THAT(std::vector(changes.begin(), changes.begin() + 2), ElementsAre(std::pair(50, 0), std::pair(250, 50)));

    for (GameItem kind : {LineHorizontal, LineBoth, Airplane, Bomb, Stone}) Level().CountGameItemInit(kind, {}, 1);
    Level().CountGameItemKill(ColorChip, ItemColor::Red, {}, 2, 0);
    Level().CountGameItemKill(ColorChip, ItemColor::Green, {}, 2, 0);
    EXPECT_EQ(EventsController::Instance()->eventsEntitiesCounter.ToJson(),
              R"({"BonusInit":3,"ColorChipRed":2,"AirplaneInit":1,"RocketInit":1})");
}

} // namespace

/*
 * Tests the counting behind a level without building a board: what a goal asks for, how it is
 * shown, how pieces, moves and score are counted, and how a level ends. The first tests read a
 * level record directly. The others start a bare LevelProgress through Begin and pass time by
 * calling Update themselves.
 */
#include <gmock/gmock.h>

#include "TestLevel.h"
#include "board/progress/LevelProgress.h"

// How a level stands, without a board.
namespace {

using namespace game;
using enum GameItem;
using enum LevelProgress::Outcome;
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
    // Red matters only for the chips here: the other kinds are counted whatever their colour. One
    // group of bulbs counts 4, the upright idol counts as IdolBig and the barrel as Jelly. Carpet
    // is what is still to be laid: seven existing cells less the one that has it makes 6.
    for (auto [kind, count] :
         {Case{ColorChip, 2}, {Bulbs, 4}, {IdolBig, 1}, {Jelly, 1}, {LineHorizontal, 1}, {Carpet, 6}, {Stone, 0}})
        EXPECT_EQ(CountPieces(level, {kind, ItemColor::Red, 0}), count) << engine::EnumName(kind);
}

TEST(GoalRules, AGoalLooksLikeWhatLiesOnTheBoard) {
    GameFieldSaveData level = DrawLevel({"...."});
    auto cell = [&](int x) -> CellSaveData& { return level.lines[0].cells[x]; };
    // With no idol on the board the goal falls back on the picture of its own kind.
    EXPECT_EQ(PictureOfGoal(level, IdolBig), GoalPicture(IdolBig));
    cell(0).idolHorizontal = 2;
    cell(1).barrelOfHoney = true;
    EXPECT_EQ(PictureOfGoal(level, IdolBig), GoalPicture(IdolHorizontal));
    EXPECT_EQ(PictureOfGoal(level, Jelly), GoalPicture(BarrelOfHoney));
    cell(2).jelly = true;
    EXPECT_EQ(PictureOfGoal(level, Jelly), GoalPicture(Jelly, BarrelOfHoney));
}

struct ProgressTest : testing::Test {
    LevelProgress progress;

    void Begin(std::vector<LevelGoal> goals, int moves = 20) {
        GameFieldSaveData level;
        level.levelGoals = {.movesCount = moves, .goals = std::move(goals)};
        progress.Begin(level);
    }
    const GoalProgress& Goal(size_t index) const { return progress.Goals()[index]; }
};

TEST_F(ProgressTest, PiecesCountAtOnceAndShowWhenTheyLand) {
    Begin({{LineVertical, ItemColor::None, 5}, {Flask, ItemColor::None, 2}});
    // Line bonuses of either direction count for this goal. The 2 come off currentCountLeft at
    // once, but animatedCountLeft stays at 5 until the flight of 1 s is over.
    progress.UpdateGoal(LineHorizontal, ItemColor::None, 2, 1);
    EXPECT_EQ(Goal(0).currentCountLeft, 3);
    EXPECT_EQ(Goal(0).animatedCountLeft, 5);
    EXPECT_TRUE(progress.GoalFlying());
    EXPECT_FALSE(progress.AllGoalsAnimated());
    progress.Update(1.1f);
    EXPECT_EQ(Goal(0).animatedCountLeft, 3);
    // Nine pieces for the three still wanted: the count stops at 0 instead of going below.
    progress.UpdateGoal(LineBoth, ItemColor::None, 9, 0);
    EXPECT_EQ(Goal(0).currentCountLeft, 0);
    EXPECT_FALSE(progress.ContainsGoal(LineVertical, ItemColor::None));
    EXPECT_THAT(progress.GetCurrentGoals(), ElementsAre(Flask));
    progress.UpdateGoal(Flask, ItemColor::Blue, 2, 0.5f);
    EXPECT_TRUE(progress.CurrentGoalsComplete());
    EXPECT_FALSE(progress.VisualGoalsComplete());
    progress.Update(0.6f);
    EXPECT_TRUE(progress.VisualGoalsComplete());
}

TEST_F(ProgressTest, JellyThatGrowsWhileTheLastPiecesFlyIsWantedToo) {
    Begin({{Jelly, ItemColor::None, 1}});
    progress.UpdateGoal(Jelly, ItemColor::None, 3, 1);
    // A negative number means new jelly. The 3 pieces for a goal of 1 left the count at 0, not at
    // -2, so one more makes it 1.
    progress.UpdateGoal(Jelly, ItemColor::None, -1, 0);
    progress.Update(2);
    EXPECT_FALSE(progress.CurrentGoalsComplete());
    EXPECT_EQ(Goal(0).animatedCountLeft, 1);
    progress.UpdateGoal(Jelly, ItemColor::None, 1, 0);
    EXPECT_TRUE(progress.VisualGoalsComplete());
}

TEST_F(ProgressTest, CoinsAreNeverEnough) {
    Begin({{Coin, ItemColor::None, 0}});
    progress.UpdateGoal(Coin, ItemColor::None, 3, 0);
    // A Coin goal with the number 0 marks a bonus level. It counts what is collected and is never
    // complete.
    EXPECT_TRUE(progress.BonusLevel());
    EXPECT_EQ(progress.CoinsCount(), 3);
    EXPECT_FALSE(progress.CurrentGoalsComplete());
}

TEST_F(ProgressTest, ALevelEndsOnceAndOnlyALostOneGoesOn) {
    Begin({{Flask, ItemColor::None, 1}}, 1);
    progress.DecreaseMovesCount();
    // There was one move, so this second call must leave the count at 0.
    progress.DecreaseMovesCount();
    EXPECT_EQ(progress.MovesLeft(), 0);
    EXPECT_TRUE(progress.Lose());
    EXPECT_FALSE(progress.Win());
    progress.Continue(5);
    EXPECT_FALSE(progress.GameOver());
    EXPECT_EQ(progress.MovesLeft(), 5);
    EXPECT_TRUE(progress.Win());
    // After a win this changes nothing: the moves stay at 5 and don't become 10.
    progress.Continue(5);
    EXPECT_EQ(progress.GetOutcome(), Won);
    EXPECT_EQ(progress.MovesLeft(), 5);
}

TEST_F(ProgressTest, ScoreTellsWhatEachThingWasWorth) {
    ScoreCounter& score = progress.score;
    EXPECT_EQ(score.CountPieceDestroy(ColorChip), 50);
    EXPECT_EQ(score.CountPieceDestroy(Stone), 0);
    EXPECT_EQ(score.CountBonusDestroy() + score.CountBonusComboDestroy(), 700);
    score.CountFinalBlastBonuses(Bomb, 2);
    score.CountFinalBlastBonuses(ColorBomb, 1);
    score.CountFinalBlastBonuses(LineVertical, 3);
    score.CountFinalBlastMoves(4);
    // The calls above both return points and add them: 50 + 0 + 700 make 750, and the final blast
    // brings the other 8300.
    EXPECT_EQ(score.CurrentScore(), 750 + 8300);
}

} // namespace

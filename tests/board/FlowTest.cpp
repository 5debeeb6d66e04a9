/*
 * Builds small boards from rows of letters, lets simulated time run and checks what the board does
 * around a player's moves. A test acts through Swipe or the parts of field, then lets Run,
 * RunUntil or Settle carry the work on before it looks. Cells count from 1 with y growing
 * downwards, so (4, 1) is the last letter of a four-letter top row. Where chance matters, ten
 * seeds are tried.
 */
#include <gmock/gmock.h>

#include "TestGame.h"

// What the board decides when it has come to rest, and what it does for a player who does nothing.
namespace {

using namespace game;
using enum GameItem;

// Swapping (4, 1) to the left turns RRBR into RRRB, a line of three reds.
const std::vector<std::string> OneMove = {"RRBR", "GVGV"};
const std::vector<std::string> NoMoves = {"RG", "BV"}; // nor can any shuffle make one

// The one swipe uses up the last move. That loses a plain level but wins a bonus level, which a
// Coin goal with the number 0 makes.
TEST(Calm, EndsTheLevelWithItsMoves) {
    for (bool bonusLevel : {false, true}) {
        TestGame game(DrawLevel(OneMove));
        game.level.progress.SetMovesLeft(1);
        if (bonusLevel) game.level.progress.AddGoal({Coin, ItemColor::None}, 0);
        ASSERT_TRUE(game.Settle());
        EXPECT_FALSE(game.level.progress.GameOver());
        game.Swipe(4, 1, Side::Left);
        game.world.Run(std::chrono::seconds(5));
        using enum LevelProgress::Outcome;
        EXPECT_EQ(game.level.progress.GetOutcome(), bonusLevel ? Won : Lost);
        EXPECT_FALSE(game.level.lostByShuffle);
    }
}

// The four chips have four different colours, so each reshuffle fails. The exact count also shows
// that no fourth one follows within the twenty seconds.
TEST(Calm, GivesUpAfterThreeReshuffles) {
    TestGame game(DrawLevel(NoMoves));
    game.field.calm.CheckWithDelay();
    game.world.Run(std::chrono::seconds(20));
    EXPECT_EQ(game.level.reshuffles, 3);
    EXPECT_TRUE(game.level.lostByShuffle);
}

// Quick players move before the board has looked at itself again.
TEST(Calm, CountsOnlyReshufflesThatGaveNoMove) {
    TestGame game(DrawLevel(NoMoves));
    game.field.calm.CheckWithDelay();
    ASSERT_TRUE(game.world.RunUntil([&] { return game.level.reshuffles == 3; }, std::chrono::seconds(20)));
    // A spent move starts the count anew, so a total of six is no loss. It is spent directly
    // because no swap here can match.
    game.field.SpendMove();
    ASSERT_TRUE(game.world.RunUntil([&] { return game.level.reshuffles == 6; }, std::chrono::seconds(20)));
    EXPECT_FALSE(game.level.progress.GameOver());
}

TEST(GameField, StartsAnewWhateverWasGoingOn) {
    GameFieldSaveData data = DrawLevel({"RRBR", "GVGc"}, [](char, auto& cell) { cell.AddBonus(ColorBomb); });
    TestGame game(data);
    ASSERT_TRUE(game.Settle());
    game.field.swaps.TapBonus(game.At(4, 2));
    game.field.shuffle.Reshuffle();
    game.field.startBonuses.AddStartBooster(Bomb);
    game.field.startBonuses.CreateStartBonuses();
    game.world.Run(std::chrono::milliseconds(100));
    // Loads the level only 100 ms after three things were set going. Anything left of them would
    // keep the board busy or change the drawing.
    game.Generate(data);
    EXPECT_TRUE(game.Settle()) << game.Busy();
    EXPECT_FALSE(game.field.startBonuses.startBonusesInProcess);
    EXPECT_EQ(game.Draw(), "RRBR/GVG*/");
}

TEST(StartBonuses, ComeOnceWithColorBombsApart) {
    for (uint64_t seed = 1; seed <= 10; ++seed) {
        TestGame game(DrawLevel({"RRBRV", "GVGVG", "BRBRB", "VGVGV"}), seed);
        StartBonuses& bonuses = game.field.startBonuses;
        for (GameItem bonus : {Bomb, ColorBomb, ColorBomb}) bonuses.AddStartBooster(bonus);
        bonuses.AddStackBooster(LineVertical);
        bonuses.CheckForStartBonuses();
        game.field.calm.CheckWithDelay();
        game.world.Run(std::chrono::seconds(10));
        EXPECT_FALSE(bonuses.startBonusesInProcess);
        for (auto [bonus, count] : {std::pair{Bomb, 1}, {ColorBomb, 2}, {LineVertical, 1}})
            EXPECT_EQ(game.Count(bonus), count) << game.Draw();
        for (CellData& cell : game.field.Data().cellsData) {
            if (!cell.Holds(ColorBomb)) continue;
            // Looking right and down is enough: each pair of neighbours is met from its left or
            // upper cell.
            EXPECT_FALSE(game.At(cell.x + 1, cell.y).Holds(ColorBomb)) << game.Draw();
            EXPECT_FALSE(game.At(cell.x, cell.y + 1).Holds(ColorBomb)) << game.Draw();
        }
    }
}

TEST(StartBonuses, WaitWhereThereIsNoRoom) {
    TestGame game(DrawLevel({"R"}));
    for (GameItem bonus : {Bomb, MegaBomb}) game.field.startBonuses.AddStartBooster(bonus);
    game.field.startBonuses.CreateStartBonuses();
    game.world.Run(std::chrono::seconds(5));
    EXPECT_EQ(game.Count(Bomb), 1);
    EXPECT_EQ(game.Count(MegaBomb), 0);
    // Puts a plain chip where the Bomb lay. No booster is added again, so the MegaBomb that comes
    // now was kept from before.
    game.field.hits.CreateItem(ColorChip, game.At(1, 1), true);
    game.field.startBonuses.CreateStartBonuses();
    game.world.Run(std::chrono::seconds(5));
    EXPECT_EQ(game.Count(MegaBomb), 1);
}

TEST(StartBonuses, LeaveTheBoardToATutorialThatBeginsMeanwhile) {
    TestGame game(DrawLevel({"RRBRV", "GVGVG"}));
    game.field.startBonuses.AddStartBooster(Bomb);
    game.field.startBonuses.CheckForStartBonuses();
    game.level.tutorial = true;
    game.world.Run(std::chrono::seconds(5));
    EXPECT_FALSE(game.field.startBonuses.startBonusesInProcess);
    game.level.tutorial = false;
    // The Bomb isn't added a second time, so the interrupted attempt must have kept it.
    game.field.startBonuses.CheckForStartBonuses();
    game.world.Run(std::chrono::seconds(5));
    EXPECT_EQ(game.Count(Bomb), 1);
}

struct HelpedPicture : engine::Component, ItemView {
    int helped = 0;
    int stopped = 0;
    void ShowHelpSwipeAnimation(engine::Vec2) override { ++helped; }
    void StopHelpAnimation() override { ++stopped; }
};

TEST(Hints, ShowTheBestMoveAgainAndAgain) {
    TestGame game(DrawLevel(OneMove));
    auto& picture = game.world.Create("Picture").Add<HelpedPicture>();
    game.At(4, 1).itemData->view = &picture;
    ASSERT_TRUE(game.Settle());
    game.field.hints.Restart();
    // Nothing after 4.9 s and one hint after 5.1 s put the first at about 5 s; the second has come
    // by 8.1 s.
    game.world.Run(std::chrono::milliseconds(4900));
    EXPECT_EQ(picture.helped, 0);
    game.world.Run(std::chrono::milliseconds(200));
    EXPECT_EQ(picture.helped, 1);
    game.world.Run(std::chrono::seconds(3));
    EXPECT_EQ(picture.helped, 2);
    // This swap makes no match, yet it stops the hint.
    game.Swipe(1, 1, Side::Down);
    EXPECT_EQ(picture.stopped, 1);
}

TEST(Airplanes, FlyToWhatTheLevelWants) {
    for (uint64_t seed = 1; seed <= 10; ++seed) {
        // The plane starts at (1, 1) and the only ice lies at (5, 3), so it has to fly there
        // whatever the seed.
        TestGame game(DrawLevel({"aGVGV", "GVGVG", "RBRBi", "VGVGV"},
                                [](char letter, auto& cell) {
                                    if (letter == 'a')
                                        cell.AddBonus(Airplane);
                                    else
                                        cell.itemColor = ItemColor::Red, cell.ice = 1;
                                }),
                      seed);
        game.level.progress.AddGoal({Ice, ItemColor::None}, 1);
        ASSERT_TRUE(game.Settle());
        game.field.swaps.TapBonus(game.At(1, 1));
        ASSERT_TRUE(game.Settle()) << game.Busy();
        EXPECT_FALSE(game.level.progress.ContainsGoal(Ice, ItemColor::None)) << game.Draw();
    }
}

} // namespace

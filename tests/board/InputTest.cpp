/*
 * Feeds clicks and drags into engine::Input and checks what InputManager turns them into: swaps,
 * selections, bonus taps or hammer strikes. The fixture settles the board before each test, and
 * its helpers run the world for 100 ms after a gesture so that the manager can act on it. Results
 * are read from the drawn board and the count of moves.
 */
#include <gmock/gmock.h>

#include "TestGame.h"
#include "board/input/InputManager.h"

namespace {

using namespace game;
using enum GameItem;

// Without a camera a place on the screen is a place on the board.
struct InputTest : testing::Test {
    // Declared first because manager and input are taken from it. The letter l becomes a line
    // bonus, drawn as *.
    TestGame game{DrawLevel({"RRBR", "GVGl"}, [](char, auto& cell) { cell.AddBonus(LineHorizontal); })};
    InputManager& manager = game.level.Owner().AddChild("Input").Add<InputManager>();
    engine::Input& input = game.world.Get<engine::Input>();

    void SetUp() override { ASSERT_TRUE(game.Settle()); }
    engine::Vec2 Place(int x, int y) { return game.field.ToWorld(game.At(x, y).position); }
    void Click(int x, int y) {
        input.ClickAt(Place(x, y));
        game.world.Run(std::chrono::milliseconds(100));
    }
    void Drag(int x, int y, engine::Vec2 way) {
        input.PressPointer(Place(x, y));
        input.MovePointer(Place(x, y) + way);
        input.ReleasePointer();
        game.world.Run(std::chrono::milliseconds(100));
    }
    std::string Settled() {
        EXPECT_TRUE(game.Settle());
        return game.Draw();
    }
};

TEST_F(InputTest, ADragSwaps) {
    Drag(4, 1, {-0.3f, 0}); // not far enough
    EXPECT_EQ(Settled(), "RRBR/GVG*/");
    Drag(4, 1, {-0.5f, 0});
    EXPECT_EQ(Settled(), "...B/GVG*/");
}

TEST_F(InputTest, TwoTapsOnNeighboursSwap) {
    // Selects (4, 1); the next two clicks move the selection to (1, 1) and back, and the last one
    // hits a neighbour and swaps.
    Click(4, 1);
    Click(1, 1); // too far away: selects this one instead
    Click(4, 1);
    Click(3, 1);
    EXPECT_EQ(Settled(), "...B/GVG*/");
}

TEST_F(InputTest, ATapSetsABonusOff) {
    Click(4, 2);
    EXPECT_EQ(Settled(), "..../RRBR/");
    EXPECT_EQ(game.level.progress.MovesDone(), 1);
}

TEST_F(InputTest, TheHammerStrikesOnceAndCostsNoMove) {
    game.level.booster = BoosterType::Hammer;
    // The V goes and the R above it falls into its place. The later click finds no hammer left and
    // changes nothing.
    Click(2, 2);
    EXPECT_EQ(Settled(), "R.BR/GRG*/");
    EXPECT_EQ(game.level.progress.MovesDone(), 0);
    Click(1, 2);
    EXPECT_EQ(Settled(), "R.BR/GRG*/");
}

TEST_F(InputTest, NothingHappensWhileTheLevelIsOver) {
    game.level.progress.Win();
    Drag(4, 1, {-1, 0});
    Click(4, 2);
    EXPECT_EQ(Settled(), "RRBR/GVG*/");
}

TEST_F(InputTest, ATouchEndsWhenTheBoardIsMixed) {
    input.PressPointer(Place(4, 1));
    game.world.Run(std::chrono::milliseconds(100));
    game.field.shuffle.Reshuffle();
    game.world.Run(std::chrono::seconds(4));
    ASSERT_FALSE(game.field.shuffle.shuffleInProcess);
    // The finger is still down here, but its press was before the reshuffle, so moving to a
    // neighbour must not swap.
    input.MovePointer(Place(3, 1));
    game.world.Run(std::chrono::milliseconds(100));
    input.ReleasePointer();
    EXPECT_EQ(game.level.progress.MovesDone(), 0);
}

TEST_F(InputTest, AHammerThatBreaksNothingLetsWaitingBonusesCome) {
    game.At(1, 1).itemData->lives = 2; // the strike takes one
    game.field.startBonuses.AddStartBooster(Bomb);
    game.level.booster = BoosterType::Hammer;
    Click(1, 1);
    game.world.Run(std::chrono::seconds(5));
    EXPECT_FALSE(game.field.startBonuses.startBonusesInProcess);
}

} // namespace

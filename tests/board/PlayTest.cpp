/*
 * Plays single moves on whole boards and checks the settled result: falling and refilling, a swap
 * that comes back, and the bonus a larger match leaves behind. Each test settles, swipes once and
 * settles again before it looks.
 */
#include <gmock/gmock.h>

#include "TestGame.h"

namespace {

using namespace game;

// Turns * into a chip of random colour and g into a generator.
GameFieldSaveData Open(std::vector<std::string> rows) {
    // The top row rains.
    return DrawLevel(rows, [](char letter, auto& cell) {
        if (letter == '*') cell.AddRandomColorChip();
        if (letter == 'g') cell.AddItem(GameItem::Genarator);
    });
}

TEST(Play, AMatchFallsAndIsRefilled) {
    TestGame game(Open({"ggggg", "*****", "GBVBY", "RRBRV"}));
    ASSERT_TRUE(game.Settle());
    game.Swipe(4, 4, Side::Left);
    ASSERT_TRUE(game.Settle());
    EXPECT_EQ(game.level.progress.MovesDone(), 1);
    // Three chips at 50 each; falling chips may match again and add more.
    EXPECT_GE(game.level.progress.score.CurrentScore(), 150);
    EXPECT_EQ(game.Draw().find('.'), std::string::npos) << game.Draw();
}

TEST(Play, ASwapWithoutAMatchComesBack) {
    TestGame game(Open({"RRBRV", "GVGVG"}));
    ASSERT_TRUE(game.Settle());
    game.Swipe(5, 1, Side::Down);
    ASSERT_TRUE(game.Settle());
    EXPECT_EQ(game.Draw(), "RRBRV/GVGVG/");
    EXPECT_EQ(game.level.progress.MovesDone(), 0);
}

TEST(Play, EveryChipOfALineGoesWithItsMatch) {
    struct {
        std::vector<std::string> rows;
        GameItem bonus;
    } cases[] = {
        {{"GRG", "RBR", "RRV"}, GameItem::Airplane},        // a square, and a row through it
        {{"GRGB", "RBRR", "GRVY", "VRGY"}, GameItem::Bomb}, // a T with one arm of two
    };
    for (const auto& [rows, bonus] : cases) {
        TestGame game(DrawLevel(rows));
        ASSERT_TRUE(game.Settle());
        game.Swipe(2, 1, Side::Down);
        // In the first case the red landing at (2, 2) closes both a square and a row, yet one
        // Airplane is made and no red stays.
        ASSERT_TRUE(game.Settle());
        EXPECT_EQ(game.level.made[bonus], 1);
        EXPECT_EQ(game.Draw().find('R'), std::string::npos) << game.Draw();
    }
}

} // namespace

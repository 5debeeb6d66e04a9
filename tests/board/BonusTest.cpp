/*
 * Plays bonuses in a complete test game and checks what they clear, spend and collect. A test
 * edits the level data with Cell and Put, then calls Start, which builds the game from it and lets
 * it settle. After a tap or swipe the game has to settle again before the board is read. Start
 * turns matching off, so tests about matches turn it on again or build their own TestGame.
 */
#include <algorithm>
#include <gmock/gmock.h>

#include "TestGame.h"

namespace {

using namespace game;
using enum GameItem;

// Chips that never match, with bonuses put among them: what goes off leaves holes that can be counted.
std::vector<std::string> Checkered(int size) {
    std::vector<std::string> rows;
    for (int y = 0; y < size; ++y) {
        std::string row;
        // Row 0 begins BGRV and row 1 RVBG. Neighbors in a row are one step apart and those in a
        // column two, so no two of a color touch.
        for (int x = 0; x < size; ++x) row += "BGRV"[(x + 2 * y) % 4];
        rows.push_back(row);
    }
    return rows;
}

constexpr int Size = 9;
constexpr int Middle = 5; // in board coordinates

struct BonusTest : testing::Test {
    GameFieldSaveData data = DrawLevel(Checkered(Size));
    std::unique_ptr<TestGame> game;

    // Takes board coordinates, which start at 1, while the lines and cells of the data start at 0.
    // The game is built in Start, so edit the data before that.
    CellSaveData& Cell(int x, int y) { return data.lines[y - 1].cells[x - 1]; }
    void Put(int x, int y, GameItem bonus) {
        Cell(x, y).bonus = bonus;
        // The cell held a chip from the drawing; without its color only the bonus is left.
        Cell(x, y).itemColor = ItemColor::None;
    }
    void Start() {
        game = std::make_unique<TestGame>(data);
        ASSERT_TRUE(game->Settle()) << game->Busy();
        game->field.Data().pauseMatch = true; // no cascades: only the bonuses count
    }
    // Chips may fall into the holes, but a checkered level has no generator to refill them, so the
    // number of empty cells still tells how many were cleared.
    int Missing() const { return static_cast<int>(std::ranges::count(game->Draw(), '.')); }
};

TEST_F(BonusTest, EachReachesItsCells) {
    struct {
        GameItem bonus;
        // The bonus's own cell counts as well: a line clears its row of 9, and both lines share
        // the middle, 9 + 9 - 1 = 17.
        int cells;
    } cases[] = {{LineHorizontal, 9}, {LineVertical, 9}, {LineBoth, 17},
                 {SmallBomb, 9},      {Bomb, 21},        {MegaBomb, 61 - 4}};
    for (auto [bonus, cells] : cases) {
        SCOPED_TRACE(engine::EnumName(bonus));
        data = DrawLevel(Checkered(Size));
        Put(Middle, Middle, bonus);
        Start();
        game->field.swaps.TapBonus(game->At(Middle, Middle));
        ASSERT_TRUE(game->Settle()) << game->Busy();
        EXPECT_EQ(Missing(), cells) << game->Draw();
        // Setting off a bonus by a tap costs a move.
        EXPECT_EQ(game->level.progress.MovesDone(), 1);
    }
}

TEST_F(BonusTest, PairsGoOffTogether) {
    struct {
        GameItem one, other;
        int atLeast, atMost;
    } cases[] = {
        {LineHorizontal, LineHorizontal, 17, 18},
        {LineVertical, Bomb, 45, 46},
        {Bomb, Bomb, 30, 38},
        {ColorBomb, ColorBomb, 81, 81},
        {Airplane, Airplane, 11, 18},
        {Airplane, Bomb, 12, 30},
        {Airplane, LineVertical, 12, 16},
        {ColorBomb, LineVertical, 30, 81},
        {ColorBomb, Airplane, 20, 81},
        {Bomb, MegaBomb, 40, 81},
    };
    for (auto [one, other, atLeast, atMost] : cases) {
        // Runs each pair in both orders, since the result must not depend on which of the two is
        // swiped onto the other.
        for (bool turned : {false, true}) {
            SCOPED_TRACE(std::string(engine::EnumName(one)) + " " + std::string(engine::EnumName(other)));
            data = DrawLevel(Checkered(Size));
            Put(Middle - 1, Middle, turned ? other : one);
            Put(Middle, Middle, turned ? one : other);
            Start();
            game->Swipe(Middle - 1, Middle, Side::Right);
            ASSERT_TRUE(game->Settle()) << game->Busy();
            EXPECT_GE(Missing(), atLeast) << game->Draw();
            EXPECT_LE(Missing(), atMost) << game->Draw();
            EXPECT_EQ(game->level.progress.MovesDone(), 1);
        }
    }
}

TEST_F(BonusTest, AColorBombTakesTheColorItMeets) {
    Put(Middle, Middle, ColorBomb);
    Start();
    // Read before the swipe, because afterwards this chip has moved or is gone.
    ItemColor color = game->At(Middle + 1, Middle).itemData->itemColor;
    game->Swipe(Middle, Middle, Side::Right);
    ASSERT_TRUE(game->Settle()) << game->Busy();
    for (const CellData& cell : game->field.Data().cellsData)
        EXPECT_FALSE(cell.itemData && cell.itemData->itemColor == color) << game->Draw();
    // Start had set this flag, so the color bomb's run must have cleared it, and matching works
    // again.
    EXPECT_FALSE(game->field.Data().pauseMatch);
}

TEST_F(BonusTest, AColorBombWithNothingToTakeEnds) {
    data = DrawLevel({"cs", "ss"}, [](char letter, auto& cell) {
        if (letter == 'c')
            cell.AddBonus(ColorBomb);
        else
            cell.AddItemWithLives(Stone, 3);
    });
    Start();
    game->field.swaps.TapBonus(game->At(1, 1));
    // With only stones around there is no color to wait for; the bomb still has to finish and drop
    // its active state.
    ASSERT_TRUE(game->Settle()) << game->Busy();
    EXPECT_FALSE(game->field.colorBombs.ColorBombActivated());
}

TEST_F(BonusTest, ALineTurnsAwayFromTheLineThatHitsIt) {
    Put(2, Middle, LineHorizontal);
    Put(7, Middle, LineHorizontal);
    Start();
    game->field.swaps.TapBonus(game->At(2, Middle));
    ASSERT_TRUE(game->Settle());
    // The second line lies in the row of the first. Turned upright it adds its column, 9 + 9 - 1 =
    // 17; otherwise only 9 cells would be empty.
    EXPECT_EQ(Missing(), 17) << game->Draw();
}

TEST_F(BonusTest, CoversTakeTheHit) {
    Put(Middle, Middle, LineHorizontal);
    Cell(3, Middle).ice = 2;
    Cell(8, Middle).itemColor = ItemColor::None;
    Cell(8, Middle).blockerDynamic = 2; // stops the line
    Start();
    game->field.swaps.TapBonus(game->At(Middle, Middle));
    ASSERT_TRUE(game->Settle());
    // Ice and blocker each lose one of their two lives, and the chip at 9, behind the blocker, is
    // not reached.
    EXPECT_EQ(game->At(3, Middle).ice->lives, 1);
    EXPECT_EQ(game->At(8, Middle).itemData->lives, 1);
    EXPECT_TRUE(game->At(9, Middle).itemData);
}

TEST_F(BonusTest, MatchesMakeBonusesWhereTheSwapWas) {
    struct {
        std::vector<std::string> rows;
        int x, y;
        GameItem bonus;
    } cases[] = {
        {{"RRGRV", "GVRVG"}, 3, 2, LineVertical},
        {{"RRGRR", "GVRVG"}, 3, 2, ColorBomb},
        {{"RRG", "GVR", "VGR", "GBR"}, 3, 2, None},
        {{"RRGB", "GVRB", "VGRV"}, 3, 2, None},
    };
    for (const auto& [rows, x, y, bonus] : cases) {
        data = DrawLevel(rows);
        Start();
        // Start left matching off, and here the swap has to make a match.
        game->field.Data().pauseMatch = false;
        game->Swipe(x, y, Side::Up);
        ASSERT_TRUE(game->Settle());
        const ItemData* made = game->At(x, 1).itemData;
        // An empty cell counts as None. The swap ends in the top row, where no chip can fall in
        // from above, so a plain match of three leaves a hole.
        EXPECT_EQ(made ? made->gameItem : None, bonus) << game->Draw();
    }
}

TEST_F(BonusTest, CountsForItsGoalWhenItGoesOff) {
    for (GameItem bonus : {LineHorizontal, LineVertical, Bomb, Airplane}) {
        data = DrawLevel(Checkered(Size));
        Put(Middle, Middle, bonus);
        Start();
        // Goals belong to the game that Start has just made, so they are added after it.
        game->level.progress.AddGoal({bonus, ItemColor::None}, 2);
        game->field.swaps.TapBonus(game->At(Middle, Middle));
        ASSERT_TRUE(game->Settle()) << game->Busy();
        EXPECT_EQ(game->level.Collected(bonus), 1) << engine::EnumName(bonus);
    }
}

TEST_F(BonusTest, AColorBombWithALineLosesNoFlask) {
    data.availableColors.colors = {{ItemColor::Orange, 1}};
    for (int x : {1, 4, 7}) Cell(x, 2).AddItem(Flask).AddChip(ItemColor::Orange);
    Put(Middle - 1, Middle, ColorBomb);
    Put(Middle, Middle, LineVertical);
    Start();
    game->level.progress.AddGoal({Flask, ItemColor::None}, 3);
    game->Swipe(Middle - 1, Middle, Side::Right);
    ASSERT_TRUE(game->Settle()) << game->Busy();
    // How many flasks are hit may differ, but each must be either collected or still on the board.
    EXPECT_EQ(game->level.Collected(Flask) + game->Count(Flask), 3);
}

TEST(BonusMaker, SendsEachWantedChipToItsGoalOnce) {
    TestGame game(DrawLevel({"RRBRG", "GVRVB"}));
    game.level.progress.AddGoal({ColorChip, ItemColor::Red}, 9);
    ASSERT_TRUE(game.Settle());
    game.Swipe(3, 2, Side::Up);
    ASSERT_TRUE(game.Settle());
    // The swipe lines up four reds, and 9 - 4 = 5: a chip that goes into making a bonus still
    // counts, and only once.
    EXPECT_EQ(game.level.progress.Find(ColorChip, ItemColor::Red)->currentCountLeft, 5);
}

} // namespace

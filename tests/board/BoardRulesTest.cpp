/*
 * Tests the rules of the board on small levels drawn as text, one letter to a cell, without
 * running a whole game. DrawLevel turns the rows into level data, a callback fills in letters with
 * a special meaning, and Build makes the field that the rules then read or change. Coordinates on
 * the field count from 1, while those in walls, portals and lines of the level data count from 0.
 */
#include <algorithm>
#include <gmock/gmock.h>

#include "TestLevel.h"
#include "board/gravity/DropRules.h"
#include "board/match/Moves.h"
#include "board/obstacles/ObstacleQueries.h"
#include "board/shuffle/ShuffleRules.h"

namespace {

using namespace game;
using testing::ElementsAre;

// Collects the chips connected to a cell that share its color. The cell must exist and hold an
// item, because both are read without a check.
CellList GroupAt(FieldData& field, int x, int y) {
    CellMarks checked;
    CellList group;
    CellData* cell = field.GetCellByCoords(x, y);
    field.FindAdjacent(cell, cell->itemData->itemColor, checked, group, false, false);
    return group;
}

TEST(BoardModel, KnowsPlacesWallsAndCoveredCells) {
    GameFieldSaveData level = DrawLevel({"c.i......", ".........", ".R......."}, [](char letter, auto& cell) {
        if (letter == 'c') cell.AddColumn(2);
        if (letter == 'i') cell.AddIdol(GameItem::IdolHorizontal, 3);
    });
    // The last four numbers are two cells counted from 0: 1,2 and 2,2 are 2,3 and 3,3 on the
    // field, the red chip and its right neighbor.
    level.walls = {{0, 1, 2, 2, 2}};
    auto field = Build(level);
    // Nine drawn columns and a border of one on each side.
    EXPECT_EQ(field->fieldWidth, 11);
    EXPECT_EQ(field->GetCellByCoords(0, 0), nullptr);
    CellData& chip = *field->GetCellByCoords(2, 3);
    EXPECT_EQ(chip.itemData->itemColor, ItemColor::Red);
    EXPECT_TRUE(field->GetWall(&chip, field->GetCellByCoords(3, 3)));
    EXPECT_EQ(field->GetWall(field->GetCellByCoords(3, 3), &chip), field->GetSideWall(chip, 1));
    EXPECT_EQ(field->GetItemCells(*field->GetCellByCoords(1, 1)).size(), 3u);
    EXPECT_TRUE(IsMultiCellsItemOriginCell(*field, *field->GetCellByCoords(3, 1)));
    EXPECT_FALSE(IsMultiCellsItemOriginCell(*field, *field->GetCellByCoords(4, 1)));
    // The cells of a large item share one ItemData, so a change through one of them shows in the
    // others.
    EXPECT_EQ(field->GetCellByCoords(4, 1)->itemData, field->GetCellByCoords(3, 1)->itemData);
}

TEST(Patterns, TheLastThatFitsWinsAndSaysWhereTheBonusComes) {
    auto match = [](std::vector<std::string> rows, int x, int y) {
        // The result points to a cell of its field, so the fields have to outlive the call.
        static std::vector<std::unique_ptr<FieldData>> kept;
        kept.push_back(Build(DrawLevel(rows)));
        return TestPatterns().FindMatchedPattern(GroupAt(*kept.back(), x, y), *kept.back());
    };
    EXPECT_EQ(match({"RRR"}, 1, 1).pattern->bonus, GameItem::EmptyCell);
    EXPECT_EQ(match({"RRRR"}, 1, 1).pattern->bonus, GameItem::LineVertical);
    EXPECT_EQ(match({"RR", "RR"}, 1, 1).pattern->bonus, GameItem::Airplane);
    // The five reds form a corner whose arms meet at 3,1, and the bonus is expected there, not at
    // 1,1 where the search began.
    auto corner = match({"RRRG", "GGRB", "BBRG"}, 1, 1);
    EXPECT_EQ(corner.pattern->bonus, GameItem::Bomb);
    EXPECT_EQ(corner.bonusCell->x, 3);
    EXPECT_EQ(corner.bonusCell->y, 1);
    EXPECT_EQ(match({"RRRRR"}, 1, 1).pattern->bonus, GameItem::ColorBomb);
    // Three reds touch here, but only two are in line, so being connected is not enough.
    EXPECT_FALSE(match({"RRB", "BRB"}, 1, 1));
}

TEST(Matching, CoversKeepChipsOutOfAGroupAndLocksDoNot) {
    auto field = Build(DrawLevel({"RRRRR"}));
    auto cell = [&](int x) -> CellData& { return *field->GetCellByCoords(x, 1); };
    cell(2).ice = &field->Make(GameItem::Ice, &cell(2));
    EXPECT_EQ(GroupAt(*field, 1, 1).size(), 5u);
    cell(3).cloud = &field->Make(GameItem::Cloud, &cell(3));
    // The cloud at 3 also cuts off the chips at 4 and 5, which leaves 1 and 2.
    EXPECT_EQ(GroupAt(*field, 1, 1).size(), 2u);
    field->pauseMatch = true;
    EXPECT_EQ(GroupAt(*field, 1, 1).size(), 0u);
}

TEST(Moves, AreFoundRankedAndStoppedByWalls) {
    GameFieldSaveData level = DrawLevel({"RRBR", "GVGV"});
    auto field = Build(level);
    MoveSearch search(*field, TestPatterns());
    auto moves = search.GetExistMoves();
    ASSERT_EQ(moves.size(), 1u);
    // Swapping B and the last R makes RRR. EmptyCell stands for a match that leaves no bonus, and
    // the wall set below lies between just these two cells.
    EXPECT_EQ(moves[0].ToString(), "Origin: 4,1, replacing: 3,1, bonus: EmptyCell");

    level.walls = {{0, 2, 0, 3, 0}};
    field = Build(level);
    EXPECT_FALSE(MoveSearch(*field, TestPatterns()).MovesExist());

    // Three in a row, four in a row, a bonus to tap.
    field =
        Build(DrawLevel({"RRBRV", "GVRGb", "YYGYY", "VBYGB"}, [](char, auto& cell) { cell.AddBonus(GameItem::Bomb); }));
    MoveSearch ranked(*field, TestPatterns());
    moves = ranked.GetExistMoves();
    ranked.SortMoves(moves);
    // Moving the Y at 3,4 up makes five in a row, and moving the R at 3,2 up makes four, so the
    // larger bonus has to come first.
    EXPECT_EQ(moves.front().bonus, GameItem::ColorBomb);
    EXPECT_EQ(moves[1].bonus, GameItem::LineVertical);
}

TEST(Drops, FallStraightThenAsideIntoWhatNothingElseReaches) {
    // A stone shields the cell below it, so the chip next to the stone slides in.
    auto stone = [](char letter, auto& cell) {
        if (letter == 's') cell.AddItemWithLives(GameItem::Stone, 3);
        if (letter == 'g') cell.AddItem(GameItem::Genarator);
    };
    auto field = Build(DrawLevel({"R..", "Gs.", "#.#"}, stone));
    // G slides from 1,2 past the stone to 2,3, and R falls into the place it left. The stone is
    // drawn as an asterisk.
    EXPECT_EQ(Draw(*field), ".../R*./#G#/");
    field = Build(DrawLevel({"ggg", "...", "..."}, stone));
    EXPECT_EQ(Draw(*field).find('.'), std::string::npos);
}

TEST(Drops, PortalsThatLeadInACircleEnd) {
    GameFieldSaveData level = DrawLevel({"..", "R#", "##"});
    // What enters at 1,2 comes out at 1,1, right above, and would fall in again. The chip must
    // come to rest, neither lost nor doubled.
    level.lines[1].cells[0].AddPortalIn(0, 0);
    level.lines[0].cells[0].AddPortalOut(0, 1);
    auto field = Build(level);
    EXPECT_EQ(std::ranges::count(Draw(*field), 'R'), 1);
}

TEST(Generation, LeavesNoMatchesAndAlwaysAMove) {
    std::vector<std::string> rows(9, "*********");
    GameFieldSaveData level = DrawLevel(rows, [](char, auto& cell) { cell.AddRandomColorChip(); });
    for (uint64_t seed = 1; seed <= 50; ++seed) {
        auto field = Build(level, seed);
        for (const CellList& group : field->FindAdjacentCells(true))
            EXPECT_FALSE(TestPatterns().FindPattern(CombinationMatrix(group))) << Draw(*field);
        EXPECT_TRUE(MoveSearch(*field, TestPatterns()).MovesExist());
        // The same seed must give the same board, so a failing seed can be built again.
        EXPECT_EQ(Draw(*field), Draw(*Build(level, seed)));
    }
}

TEST(Generation, KeepsWhatTheLevelSpellsOut) {
    // RRR is a match, yet it stays: chips that the level names are not replaced to avoid one.
    EXPECT_EQ(Draw(*Build(DrawLevel({"RRRGB", "GBGBG"}))), "RRRGB/GBGBG/");
    auto field = Build(DrawLevel({"12", "1p"}, [](char letter, auto& cell) {
        if (letter == 'p')
            cell.AddItemWithLives(GameItem::Ground, 2).AddItem(GameItem::Prill);
        else
            cell.randomColorChipPattern = {true, letter - '0', {ItemColor::Red, ItemColor::Blue}};
    }));
    auto item = [&](int x, int y) { return field->GetCellByCoords(x, y)->itemData; };
    EXPECT_EQ(item(1, 1)->itemColor, item(1, 2)->itemColor);
    EXPECT_NE(item(1, 1)->itemColor, item(2, 1)->itemColor);
    EXPECT_EQ(item(2, 2)->lives, 2);
    EXPECT_TRUE(item(2, 2)->prill);
}

TEST(Generation, PlaidsWantWhatLiesBesideThem) {
    GameFieldSaveData level = DrawLevel({"RRB", "BRR"});
    level.plaids = {{ItemColor::Red, 0, 0, 0, 0, 0, 1}};
    auto field = Build(level);
    EXPECT_EQ(field->plaidsData[0]->count, 3);
    EXPECT_TRUE(field->GetCellByCoords(1, 1)->Blocked());
}

TEST(Shuffle, GivesABoardWithoutMovesOne) {
    auto field = Build(DrawLevel({"RGBVR", "BVRGB", "RGBVR", "BVRGB"}));
    // Without this the test could pass on a board that had a move from the start.
    ASSERT_FALSE(MoveSearch(*field, TestPatterns()).MovesExist());
    ShuffleRules{*field, TestPatterns()}.Shuffle();
    EXPECT_TRUE(MoveSearch(*field, TestPatterns()).MovesExist());
    // Shuffling moves items between cells, so each item's link back must name the cell that now
    // holds it.
    for (const CellData& cell : field->cellsData) EXPECT_TRUE(!cell.itemData || cell.itemData->cellData == &cell);
}

TEST(Obstacles, KnowWhereTheySpread) {
    GameFieldSaveData level = DrawLevel({".RB", "GjG", "#s#"}, [](char letter, auto& cell) {
        if (letter == 'j') cell.AddItem(GameItem::Jelly);
        if (letter == 's') cell.AddItemWithLives(GameItem::Stone, 1);
    });
    level.walls = {{0, 1, 1, 2, 1}};
    auto field = Build(level);
    CellData& jelly = *field->GetCellByCoords(2, 2);
    // Chips lie above and to the left of the jelly, the wall is on its right and the stone below,
    // so two of four sides are open. The flag opens one more.
    EXPECT_EQ(CellsAvailableForJellyGrowth(*field, jelly, false).code, "1001");
    EXPECT_EQ(CellsAvailableForJellyGrowth(*field, jelly, true).code, "1101");
}

TEST(Kinds, EachHasItsRow) {
    // Fails for a new GameItem that has no row of its own; only None may go without.
    for (GameItem item : engine::EnumValues<GameItem>())
        EXPECT_TRUE(item == GameItem::None || KindOf(item).item == item) << engine::EnumName(item);
}

} // namespace

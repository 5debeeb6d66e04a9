/*
 * Puts one kind of obstacle at a time on a small board, hits it by a match or directly, and checks
 * how many lives, cells or pieces are left. Level turns rows of letters into a record, Start
 * builds a new game from it and settles it, and ItemAt looks into that game. Tests settle again
 * between hits, so that one hit is worked off before the next. Records count cells from 0 while
 * At, ItemAt and Swipe count from 1: lines[1].cells[0] is At(1, 2).
 */
#include <algorithm>
#include <gmock/gmock.h>

#include "TestGame.h"

namespace {

using namespace game;
using enum GameItem;

struct ObstacleTest : testing::Test {
    // Start replaces the whole game, so references to cells and items of an earlier board must not
    // be used after it.
    std::unique_ptr<TestGame> game;

    // The letter x gets the obstacle of the test, s a blocker with 9 lives that outlasts the few
    // hits made here. An empty function will do for rows without an x.
    GameFieldSaveData Level(std::vector<std::string> rows, std::function<void(CellSaveData&)> obstacle) {
        return DrawLevel(rows, [&](char letter, CellSaveData& cell) {
            if (letter == 'x') obstacle(cell);
            if (letter == 's') cell.AddItemWithLives(BlockerStatic, 9);
        });
    }
    void Start(const GameFieldSaveData& data) {
        game = std::make_unique<TestGame>(data);
        ASSERT_TRUE(game->Settle()) << game->Busy();
    }
    // Gives null for a cell without an item, which the tests use to see that an obstacle is gone.
    ItemData* ItemAt(int x, int y) { return game->At(x, y).itemData; }
};

// Swapping the lower red up makes a match right under the obstacle.
const std::vector<std::string> Over{"sxs", "RBR", "GRG"};

// The red from (2, 3) makes RRR in the row below the obstacle. The kind alone doesn't decide: a
// stone with 3 lives keeps them while one with 2 goes, and a compass pointing down at the match
// goes while one pointing left stays.
TEST_F(ObstacleTest, AMatchNextDoorHitsWhatTakesSideHits) {
    struct {
        GameItem kind;
        std::function<void(CellSaveData&)> put;
        int livesLeft; // 0: gone
    } cases[] = {
        {BlockerStatic, [](auto& c) { c.AddItemWithLives(BlockerStatic, 2); }, 1},
        {Coconut, [](auto& c) { c.AddItemWithLives(Coconut, 2); }, 2},
        {Stone, [](auto& c) { c.AddItemWithLives(Stone, 3); }, 3},
        {Stone, [](auto& c) { c.AddItemWithLives(Stone, 2); }, 0}, // cracked once, it falls apart
        {Flower, [](auto& c) { c.AddMushroom(1, 1); }, 1},
        {Bush, [](auto& c) { c.AddItemWithLives(Bush, 2); }, 1},
        {LogVertical, [](auto& c) { c.AddLog(false); }, 0},
        {LogHorizontal, [](auto& c) { c.AddLog(true); }, 1},
        {Compass, [](auto& c) { c.AddCompass(CompassArrowDirection::Down); }, 0},
        {Compass, [](auto& c) { c.AddCompass(CompassArrowDirection::Left); }, 1},
    };
    for (const auto& [kind, put, livesLeft] : cases) {
        SCOPED_TRACE(std::string(engine::EnumName(kind)) + " " + std::to_string(livesLeft));
        Start(Level(Over, put));
        // Held by reference and read after the hit, so a killed item must stay readable after it
        // has left its cell.
        const ItemData& item = *ItemAt(2, 1);
        game->Swipe(2, 3, Side::Up);
        ASSERT_TRUE(game->Settle()) << game->Busy();
        EXPECT_EQ(item.killed, livesLeft == 0);
        EXPECT_EQ(item.lives, livesLeft);
        EXPECT_EQ(item.shownLives, livesLeft);
    }
}

TEST_F(ObstacleTest, AMatchHitsTheCookieThatMadeRoomForIt) {
    Start(Level({"RRxR", "GVGV"}, [](auto& cell) { cell.AddItemWithLives(BlockerDynamic, 2); }));
    // The swap moves the cookie to (4, 1), next to the three reds, so it is followed as an item
    // and not looked up by place.
    const ItemData& cookie = *ItemAt(3, 1);
    game->Swipe(4, 1, Side::Left);
    ASSERT_TRUE(game->Settle()) << game->Busy();
    EXPECT_EQ(cookie.lives, 1);
}

TEST_F(ObstacleTest, LocksBreakOneLifeAtATime) {
    auto data = Level(Over, [](auto& cell) { cell.AddItemWithLives(BlockerStatic, 9); });
    data.lines[1].cells[0].AddChain(1);
    data.lines[1].cells[0].ice = 2;
    data.lines[1].cells[2].bubble = 1;
    data.lines[2].cells[1].cloud = 1; // the swap is locked until the hammer opens it
    data.lines[0].cells[2] = CellSaveData().AddBonus(Bomb);
    Start(data);
    game->Swipe(2, 3, Side::Up);
    ASSERT_TRUE(game->Settle());
    EXPECT_EQ(game->level.progress.MovesDone(), 0);
    // Opens the cloud at (2, 3), so the same swipe that did nothing above now works.
    game->field.bonuses.HitCell(None, game->At(2, 3), 0, 0.1f);
    ASSERT_TRUE(game->Settle());
    game->Swipe(2, 3, Side::Up);
    ASSERT_TRUE(game->Settle());
    EXPECT_FALSE(game->At(1, 2).chain);
    EXPECT_EQ(game->At(1, 2).ice->lives, 1);
    // The chain broke in place of the chip it held: the chip is still there, and the ice lost just
    // one of its two lives.
    EXPECT_TRUE(game->At(1, 2).itemData);
    EXPECT_FALSE(game->At(3, 2).plate);
}

TEST_F(ObstacleTest, IceThatLostItsCoinTakesInWhatFallsUnlessThatHasIceItself) {
    auto data = Level({"V", "G", "x"}, [](auto& cell) { cell.AddItem(Coin); });
    data.lines[1].cells[0].ice = data.lines[2].cells[0].ice = 1;
    Start(data);
    game->field.hits.KillItem(*ItemAt(1, 3), 0, 0, true);
    ASSERT_TRUE(game->Settle());
    // The green chip has ice of its own and stays, and it holds up the violet one, so the hole
    // remains empty.
    EXPECT_EQ(game->Draw(), "V/G/./");
    // Without its ice the green chip can fall. The ice at the bottom must stay in its cell
    // meanwhile, so the loop below checks it after each frame.
    game->field.hits.HitBlock(game->At(1, 2), 0, true);
    const CellData& hole = game->At(1, 3);
    // Nothing moves yet when the loop begins, so calm alone would end it too early; the hole must
    // be filled as well.
    while (!game->field.calm.NothingMoves(false) || !hole.itemData) {
        game->world.Step(1 / 60.f);
        ASSERT_TRUE(hole.ice && hole.ice->position == hole.position);
    }
    EXPECT_EQ(game->Draw(), "./V/G/");
}

TEST_F(ObstacleTest, AShutterRollsUpFromBelow) {
    Start(Level({"x..", "...", "..."}, [](auto& cell) { cell.AddShutter(3); }));
    // Each round uncovers the lowest cell still covered, first y = 3, then 2, then 1, although the
    // hits land on the top cell.
    for (int covered : {3, 2, 1}) {
        EXPECT_TRUE(game->At(1, covered).shutter);
        game->field.hits.HitBlock(game->At(1, 1), 0, true);
        game->field.hits.HitBlock(game->At(1, 1), 0, true); // at once again: nothing
        ASSERT_TRUE(game->Settle());
        EXPECT_FALSE(game->At(1, covered).shutter);
        EXPECT_EQ(bool(game->At(1, 1).shutter), covered > 1);
    }
}

TEST_F(ObstacleTest, ColumnsDropTheirHeadsAndBulbsGoOutOneByOne) {
    Start(Level({"x..", "...", "..."}, [](auto& cell) { cell.AddColumn(2); }));
    // The first hit frees the top cell and leaves the rest standing; the second, on the cell
    // below, takes all that is left.
    game->field.hits.HitItem(*ItemAt(1, 1), 0, 0);
    ASSERT_TRUE(game->Settle());
    EXPECT_FALSE(ItemAt(1, 1));
    ASSERT_TRUE(ItemAt(1, 2));
    game->field.hits.HitItem(*ItemAt(1, 2), 0, 0);
    ASSERT_TRUE(game->Settle());
    EXPECT_FALSE(ItemAt(1, 2) || ItemAt(1, 3));

    Start(Level({"x..", "..."}, [](auto& cell) {
        cell.bulbs = {true, 0, {ItemColor::Red, ItemColor::Red, ItemColor::Green, ItemColor::Blue}};
    }));
    game->level.progress.AddGoal({Bulbs, ItemColor::None}, 4);
    CellData& cell = game->At(1, 1);
    // None of the four bulbs is yellow, so this hit must change nothing.
    game->field.obstacles.HitBulbs(cell, 0, ItemColor::Yellow);
    EXPECT_EQ(cell.Bulbs()->lives, 4);
    // The bulbs fill two by two cells, and a plane aimed at the lower right one puts out the green
    // bulb.
    game->field.obstacles.HitBulbsByAirplane(game->At(2, 2), 0);
    EXPECT_FALSE(cell.Bulbs()->HasColor(ItemColor::Green));
    for (int lit = 3; lit > 0; --lit) {
        ASSERT_TRUE(game->Settle());
        // ItemColor::None stands for a hit without a colour, which puts out one bulb whatever its
        // colour. Three such hits finish the three that are left, and each bulb counts as a piece
        // of the goal.
        game->field.obstacles.HitBulbs(cell, 0, ItemColor::None);
    }
    ASSERT_TRUE(game->Settle());
    EXPECT_FALSE(ItemAt(1, 1) || ItemAt(2, 2));
    EXPECT_EQ(game->level.Collected(Bulbs), 4);
}

TEST_F(ObstacleTest, MushroomsWaitForTheirWholeGroup) {
    auto data = Level({"x.x", "..."}, [](auto& cell) { cell.AddMushroom(2, 1); });
    Start(data);
    game->field.hits.HitItem(*ItemAt(1, 1), 0, 0.1f);
    ASSERT_TRUE(game->Settle());
    // The left mushroom needs no second hit, and the extra one doesn't make it go alone. One hit
    // on the right one then takes both.
    game->field.hits.HitItem(*ItemAt(1, 1), 0, 0.1f);
    ASSERT_TRUE(game->Settle());
    EXPECT_TRUE(ItemAt(1, 1));
    game->field.hits.HitItem(*ItemAt(3, 1), 0, 0.1f);
    ASSERT_TRUE(game->Settle());
    EXPECT_FALSE(ItemAt(1, 1) || ItemAt(3, 1));
}

TEST_F(ObstacleTest, ADishGoesOffAtItsFourthHitAndAnIdolFallsWithThreeLives) {
    Start(Level({"x.RB", "..BR", "GVGV"}, [](auto& cell) { cell.AddDish(5); }));
    for (int hit = 1; hit <= 4; ++hit) {
        // Looked at before each hit, so the dish must still stand after the third. The fourth
        // clears the whole board, not only its own cells.
        EXPECT_TRUE(ItemAt(2, 2));
        game->field.hits.HitItem(*ItemAt(1, 1), 0, 0.1f);
        ASSERT_TRUE(game->Settle()) << game->Busy();
    }
    EXPECT_EQ(game->Draw(), "..../..../..../");

    // Starts with 4 lives but is gone after two hits: the second one, at 3 lives, takes the whole
    // idol.
    Start(Level({"x.", ".."}, [](auto& cell) { cell.AddIdol(IdolBig, 4); }));
    game->field.hits.HitItem(*ItemAt(1, 1), 0, 0.1f);
    ASSERT_TRUE(game->Settle());
    EXPECT_TRUE(ItemAt(2, 2));
    game->field.hits.HitItem(*ItemAt(1, 1), 0, 0.1f);
    ASSERT_TRUE(game->Settle());
    EXPECT_FALSE(ItemAt(1, 1) || ItemAt(2, 2));
}

TEST_F(ObstacleTest, ASnailCrawlsACellForEachHitAndHidesFromStones) {
    // The path gives offsets from the start, so the snail goes from (1, 1) through (2, 1) to (3,
    // 1). The first hit moves the pointer to 1, the second brings it to the end, where it is
    // collected.
    auto data = Level({"x...", "RBGV"}, [](auto& cell) { cell.snail.path = {{0, 0}, {1, 0}, {2, 0}}; });
    Start(data);
    game->level.progress.AddGoal({Snail, ItemColor::None}, 1);
    SnailData& snail = *game->At(1, 1).snail;
    game->field.snails.HitSnail(snail, 0);
    ASSERT_TRUE(game->Settle());
    EXPECT_EQ(snail.pointer, 1);
    game->field.snails.HitSnail(snail, 0);
    ASSERT_TRUE(game->Settle());
    EXPECT_EQ(game->level.Collected(Snail), 1);
    EXPECT_FALSE(game->At(1, 1).snail || ItemAt(3, 1));

    // Bars the very next cell of the same path, so a hit must leave the pointer at 0 and only mark
    // the way as blocked.
    data.lines[0].cells[1].AddItemWithLives(Stone, 3);
    Start(data);
    game->field.snails.HitSnail(*game->At(1, 1).snail, 0);
    ASSERT_TRUE(game->Settle());
    EXPECT_EQ(game->At(1, 1).snail->pointer, 0);
    EXPECT_TRUE(game->At(1, 1).snail->nextCellBlocked);
}

TEST_F(ObstacleTest, SnailsWhoseWaysCrossBothArrive) {
    // The callback does nothing but has to be there, since it is called for each x. The snails are
    // set by hand because their ways differ.
    auto data = Level({"sxs", "x..", "s.s"}, [](auto&) {});
    data.lines[0].cells[1].snail.path = {{0, 0}, {0, -1}, {0, -2}};
    data.lines[1].cells[0].snail.path = {{0, 0}, {1, 0}, {2, 0}};
    Start(data);
    game->level.progress.AddGoal({Snail, ItemColor::None}, 2);
    // The first snail goes down the middle column, the second along the middle row, and both pass
    // (2, 2). The first has left that cell before the second enters it.
    for (CellData* at : {&game->At(2, 1), &game->At(2, 2), &game->At(1, 2), &game->At(2, 2)}) {
        EXPECT_TRUE(at->IsCellBlockedBySnail());
        game->field.hits.HitBlock(*at, 0, true);
        ASSERT_TRUE(game->Settle()) << game->Busy();
    }
    EXPECT_EQ(game->level.Collected(Snail), 2);
}

TEST_F(ObstacleTest, CarpetSpreadsWithMatchesAndBeyondItWithLines) {
    auto data = Level({"ssss", "RRBR", "GBRG"}, {});
    // The carpet lies under one end of the match, and from there it spreads to the other matched
    // cells.
    data.lines[1].cells[0].carpet = true;
    Start(data);
    game->Swipe(3, 3, Side::Up);
    ASSERT_TRUE(game->Settle());
    EXPECT_TRUE(game->At(2, 2).carpet && game->At(3, 2).carpet);

    data = Level({"RBGVRBGVB"}, {});
    data.lines[0].cells[4].bonus = LineHorizontal;
    data.lines[0].cells[1].carpet = true;
    Start(data);
    game->field.swaps.TapBonus(game->At(5, 1));
    ASSERT_TRUE(game->Settle());
    std::string laid;
    for (int x = 1; x <= 9; ++x) laid += game->At(x, 1).carpet ? 'c' : '.';
    // The blast runs left from x = 5 and meets the carpet at 2, so it lays carpet on 1 but not on
    // 4 and 3, which it passed before.
    EXPECT_EQ(laid, "cc.......");
}

TEST_F(ObstacleTest, PlaidsFallWhenTheyHaveTheirChips) {
    auto data = Level({"VV..", "RRBR", "GBRG"}, {});
    // Wants 3 red chips and covers the first two cells of the top row. The swipe makes a line of
    // four reds, which is enough.
    data.plaids = {{ItemColor::Red, 3, 0, 0, 0, 1, 0}};
    Start(data);
    EXPECT_TRUE(game->At(2, 1).plaid);
    game->Swipe(3, 3, Side::Up);
    ASSERT_TRUE(game->Settle());
    // The plaid gets one more second after the board has settled, and only then must it be gone.
    game->world.Run(std::chrono::seconds(1));
    EXPECT_FALSE(game->At(2, 1).plaid);
    EXPECT_TRUE(game->field.Data().plaidsData.empty());
}

TEST_F(ObstacleTest, JellyGrowsAfterMovesThatBreakNone) {
    auto data = Level({"xBRG", "RRBR", "GBRG"}, [](auto& cell) { cell.AddChip(ItemColor::Violet).AddItem(Jelly); });
    Start(data);
    auto jellies = [&] {
        return std::ranges::count_if(game->field.Data().cellsData, [](const CellData& cell) { return cell.jelly; });
    };
    game->Swipe(3, 3, Side::Up); // hits the jelly above
    ASSERT_TRUE(game->Settle());
    // Time for jelly to grow, so the zero shows that it doesn't after a move that broke some.
    game->world.Run(std::chrono::seconds(2));
    EXPECT_EQ(jellies(), 0);

    data.lines[0].cells[0] = CellSaveData();
    // The jelly now lies at (1, 3). With a violet chip above it, the match covers x = 2 to 5 in
    // the row above and doesn't touch it, so it grows by one.
    data.lines[2].cells[0].AddItem(Jelly);
    data.lines[1].cells[0].itemColor = ItemColor::Violet;
    // A fifth column lengthens the line of reds. The other two rows get a cell as well, since rows
    // of a level must be equally long.
    data.lines[1].cells.push_back(CellSaveData().AddChip(ItemColor::Red));
    data.lines[0].cells.push_back(CellSaveData());
    data.lines[2].cells.push_back(CellSaveData().AddChip(ItemColor::Blue));
    Start(data);
    game->Swipe(3, 3, Side::Up);
    ASSERT_TRUE(game->Settle());
    game->world.Run(std::chrono::seconds(2));
    EXPECT_EQ(jellies(), 2);
}

TEST_F(ObstacleTest, ABarrelSpillsHoneyAroundIt) {
    Start(Level({"BRG", "RxB", "GBV"}, [](auto& cell) { cell.AddItem(BarrelOfHoney); }));
    game->field.hits.HitItem(*ItemAt(2, 2), 0, 0.1f);
    ASSERT_TRUE(game->Settle());
    std::string honey;
    for (int y = 1; y <= 3; ++y)
        for (int x = 1; x <= 3; ++x) honey += game->At(x, y).jelly ? 'h' : '.';
    // Honey counts as jelly. It covers the barrel's own cell and its four sides, not the corners.
    EXPECT_EQ(honey, ".h.hhh.h.");
}

TEST_F(ObstacleTest, CompassesTurnTogetherAndArtefactsLeaveAtTheirExit) {
    auto data = Level({"xxRR", "BGBG", "sRss"}, [](auto& cell) { cell.AddCompass(CompassArrowDirection::Up); });
    data.lines[0].cells[1].compass = CompassArrowDirection::Left;
    Start(data);
    game->field.SpendMove();
    game->world.Run(std::chrono::seconds(1));
    // They began as Up and Left, yet one move leaves both at Right: they share a direction and
    // don't turn each from its own.
    EXPECT_EQ(ItemAt(1, 1)->arrowDirection, CompassArrowDirection::Right);
    EXPECT_EQ(ItemAt(2, 1)->arrowDirection, CompassArrowDirection::Right);

    data = Level({"x", ".", "."}, [](auto& cell) { cell.AddItem(Artefact); });
    data.lines[2].cells[0].artefactOut = true;
    Start(data);
    // The artefact falls to the exit and leaves while Start settles the board, so no move is
    // needed.
    EXPECT_EQ(game->Draw(), "./././");
}

TEST_F(ObstacleTest, AFlaskTakesTheColorOfTheMatchBesideIt) {
    Start(Level({"sxs", "RBR", "GRG"}, [](auto& cell) { cell.AddItem(Flask); }));
    game->Swipe(2, 3, Side::Up);
    game->world.Run(std::chrono::milliseconds(500));
    auto& items = game->field.Data().itemsData;
    // Searched by kind among the items instead of by its cell. The ASSERT must come before the
    // iterator is used.
    auto flask = std::ranges::find_if(items, [](ItemData* item) { return item->Is(Flask); });
    ASSERT_NE(flask, items.end());
    EXPECT_EQ((*flask)->itemColor, ItemColor::Red);
}

TEST_F(ObstacleTest, SoilFallsOnWhenWhatCarriedItBreaksInTheAir) {
    Start(Level({"x", "x", "x", "s", ".", ".", "."}, [](auto& cell) { cell.AddItemWithLives(Ground, 1); }));
    game->field.hits.KillItem(*ItemAt(1, 4), 0, 0, false);
    // The lowest of three pieces falling together once the blocker below is gone; the two above
    // depend on it. It is killed at y = 5, and they must still reach the bottom.
    ItemData& carrier = *ItemAt(1, 3);
    while (carrier.cellData->y < 5) game->world.Step(1 / 60.f);
    ASSERT_EQ(carrier.gravity.dependents.size(), 2u);
    game->field.hits.KillItem(carrier, 0, 0, false);
    EXPECT_TRUE(game->Settle()) << game->Busy();
    EXPECT_TRUE(ItemAt(1, 6) && ItemAt(1, 7));
}

} // namespace

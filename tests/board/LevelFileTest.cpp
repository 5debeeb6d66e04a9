/*
 * Writes level records as XML, reads them back and checks that nothing is lost and that damaged
 * levels are refused. FullLevel gives a valid record with many kinds of content; the round trip
 * compares it whole, and the error cases each spoil one thing in a fresh copy. Cells in a record
 * count from 0, unlike those of a board under play.
 */
#include <gmock/gmock.h>

#include "TestLevel.h"
#include "board/model/Kinds.h"
#include "engine/fields/DataError.h"
#include "engine/fields/Text.h"

namespace {

using namespace game;
using testing::HasSubstr;

GameFieldSaveData FullLevel() {
    GameFieldSaveData level = DrawLevel({"RB.", "GG#"});
    level.levelGoals = {20, true, {{GameItem::Ice, ItemColor::None, 3}, {GameItem::Coin, ItemColor::None, 0}}};
    auto& row = level.lines[0].cells;
    row[0].AddChain(2).AddBonus(GameItem::LineVertical);
    // Written as 3/loop:true/Red,Bomb: a ColorChip entry appears under its colour, other entries
    // under the name of their kind.
    row[1].customGenerator = {true, 3, true, {{GameItem::ColorChip, ItemColor::Red}, {GameItem::Bomb}}};
    // Each point is an offset from the snail's own cell, with y growing upwards: from (2, 0) the
    // way leads to (1, 0) and then down to (1, 1).
    row[2].snail.path = {{0, 0}, {-1, 0}, {-1, -1}};
    row[2].AddPortalIn(0, 0).AddRandomColorChip();
    // The field part comes first, then x and y of both cells, so this wall stands between (0, 0)
    // and (1, 0).
    level.walls = {{0, 0, 0, 1, 0}};
    level.plaids = {{ItemColor::Blue, 0, 0, 0, 0, 0, 1}};
    return level;
}

TEST(LevelFile, ComesBackAsItWasWritten) {
    GameFieldSaveData level = FullLevel();
    std::string text = LevelToXml(level);
    EXPECT_EQ(ReadLevel(text, "level"), level);
    // The reader must take the same text in both encodings, though its header says utf-16 either
    // way.
    EXPECT_EQ(ReadLevel(engine::EncodeUtf16(text), "level"), level);
    EXPECT_THAT(text, HasSubstr("<?xml version=\"1.0\" encoding=\"utf-16\"?><Field"));
    EXPECT_THAT(text, HasSubstr(R"(<Cell chain="2" bonus="LineVertical" chipColor="Red"/>)"));
    EXPECT_THAT(text, HasSubstr(R"(customGenerator="3/loop:true/Red,Bomb")"));
    EXPECT_THAT(text, HasSubstr(R"(<Cell exist="false"/>)"));
    EXPECT_THAT(text, HasSubstr(R"(<Wall fieldPart="0" x1="0" y1="0" x2="1" y2="0"/>)"));
}

TEST(LevelFile, SkipsUnknownNamesInAGeneratorsList) {
    CustomGeneratorText list;
    // Five names go in and three entries stay; names that are dropped don't make the whole list
    // fail.
    ASSERT_TRUE(FromText("3/loop:true/Red,Tnt,Bomb,Chain,Coin", list));
    EXPECT_EQ(list.entries.size(), 3u);
}

TEST(LevelFile, BrokenLevelsNameThePlace) {
    struct {
        std::function<void(GameFieldSaveData&)> spoil;
        const char* message;
    } cases[] = {
        {[](auto& level) { level.availableColors.colors.clear(); }, "no colours"},
        {[](auto& level) { level.lines.clear(); }, "no rows"},
        {[](auto& level) { level.lines[1].cells.pop_back(); }, "row 1 has 2 cells"},
        {[](auto& level) { level.lines[0].cells[1].AddPortalIn(9, 9); }, "cell (1, 0) has a portal to nowhere"},
        {[](auto& level) { level.lines[0].cells[1].AddPortalOut(2, 1); }, "cell (1, 0) has a portal from nowhere"},
        {[](auto& level) { level.lines[0].cells[1].AddDish(5); }, "cell (1, 0) has no room for a Dish"},
        {[](auto& level) {
             // The big idol also covers the cell to its right, so the column finds its place
             // taken.
             level.lines[0].cells[0].AddIdol(GameItem::IdolBig, 3), level.lines[0].cells[1].AddColumn(1);
         },
         "no room for a Column"},
        {[](auto& level) { level.lines[0].cells[0].AddShutter(3); }, "no room for a Shutter"},
        {[](auto& level) { level.lines[0].cells[0].mushroom = 3; }, "mushroom"},
        {[](auto& level) {
             // One step up from the top row leaves the board.
             level.lines[0].cells[0].snail.path = {{0, 0}, {0, 1}};
         },
         "crawls off the board"},
        {[](auto& level) { level.walls[0].cell2xIndex = 2; }, "wall must stand between two neighbours"},
        {[](auto& level) { level.plaids[0].cell2yIndex = 7; }, "plaid can't lie"},
    };
    // LevelToXml writes the spoiled record without complaint; it is ReadLevel that must throw,
    // naming both the level and the trouble.
    for (const auto& [spoil, message] : cases) {
        GameFieldSaveData level = FullLevel();
        spoil(level);
        try {
            ReadLevel(LevelToXml(level), "Lvl_0007");
            ADD_FAILURE() << message;
        } catch (const engine::DataError& error) {
            EXPECT_THAT(error.what(), testing::AllOf(HasSubstr("Lvl_0007"), HasSubstr(message)));
        }
    }
    EXPECT_THROW(ReadLevel("<Field><Line><Cell bulb='1:Red'/></Line></Field>", "x"), engine::DataError);
    EXPECT_THROW(ReadLevel("<Field><Line><Cell coin='Gold'/></Line></Field>", "x"), engine::DataError);
}

TEST(LevelRecord, ListsTheKindsItCanShow) {
    GameFieldSaveData level = DrawLevel({"#."});
    // This stone lies in a cell that doesn't exist, so it must not be listed.
    level.lines[0].cells[0].AddItemWithLives(GameItem::Stone, 3);
    level.lines[0].cells[1].AddItem(GameItem::BarrelOfHoney).AddItem(GameItem::Plate);
    auto items = level.GetExistedItems();
    // The first eleven entries are passed over. After them the barrel brings Jelly along, and the
    // Plate isn't listed.
    EXPECT_THAT(std::vector(items.begin() + 11, items.end()),
                testing::ElementsAre(GameItem::BarrelOfHoney, GameItem::Jelly));
}

// A plain obstacle is nothing but its row in the table.
TEST(LevelRecord, ReadsAndWritesPlainObstacles) {
    GameFieldSaveData level = DrawLevel({".."});
    level.lines[0].cells[0].AddItemWithLives(GameItem::Coconut, 2);
    std::string text = LevelToXml(level);
    EXPECT_THAT(text, HasSubstr(R"(<Cell coconut="2"/>)"));
    EXPECT_EQ(ReadLevel(text, "level"), level);
    EXPECT_EQ(LivesIn(level.lines[0].cells[0], GameItem::Coconut), 2);
}

} // namespace

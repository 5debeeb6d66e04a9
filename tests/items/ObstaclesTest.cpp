/*
 * Breaks, moves and covers obstacles on a shown board and compares the pictures with the board's
 * data. Every test builds a ShownGame from a drawn or stored level, strikes cells through Hit or
 * the field's own parts and lets time run before it looks. Coordinates count from 1 at the upper
 * left, while paths inside a level are offsets in which y falls on the way down. Some tests look
 * at neighbour codes, others at opacity, effects or the pendant of a blanket.
 */
#include <gmock/gmock.h>

#include "ShownGame.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/platform/LogCapture.h"
#include "items/obstacles/PlaidPicture.h"
#include "items/obstacles/SnailPicture.h"
#include "items/surface/SurfaceCodes.h"

namespace {

using namespace game;
using engine::Vec2;

// Everything above plain information counts, so a warning about a missing animation fails a test
// just as an error does.
std::vector<std::string> Complaints(const engine::LogCapture& log) {
    std::vector<std::string> complaints;
    for (const auto& line : log.Lines())
        if (line.level != engine::LogLevel::Info) complaints.push_back(line.message);
    return complaints;
}

// Everything there is, from whole to gone: templates, figures, animations and effects all have to be there, and nothing
// may stay behind on the board.
TEST(Obstacles, BreakDownToNothing) {
    for (const char* name : {"SingleObstacles", "LargeObstacles", "MovingObstacles"}) {
        // Made before the game, so that complaints during loading are caught as well.
        engine::LogCapture log;
        ShownGame game(ShownGame::Read(name));
        game.level.progress.AddGoal({GameItem::Polaroid, ItemColor::None}, 2);
        game.level.progress.AddGoal({GameItem::IdolBig, ItemColor::None}, 3);
        game.level.progress.AddGoal({GameItem::Column, ItemColor::None}, 1);
        for (int round = 0; round < 12; ++round) {
            for (CellData& cell : game.field.Data().cellsData) {
                if (!cell.exist) continue;
                // Selecting comes before the blow, since the item may be gone afterwards; it also
                // tries the selection of each item that is still there.
                if (cell.itemData) ViewOf(*cell.itemData).Select();
                game.field.hits.DestroyItemByRightClick(cell);
            }
            game.Run(1);
            // Bushes get their turn once a round, so growth happens between the blows too.
            game.field.growth.UpdateBushes();
        }
        game.Run(5);
        EXPECT_THAT(Complaints(log), testing::IsEmpty()) << name;
        FieldData& board = game.field.Data();
        // One child belongs to each item, wall and blanket still on the board. The loop adds what
        // stays for good: a cell with both ends of a portal adds two, an exit for artefacts one.
        size_t expected = board.itemsData.size() + board.wallsData.size() + board.plaidsData.size();
        for (const CellData& cell : board.cellsData)
            expected += size_t{cell.portalIn.has_value()} + size_t{cell.portalOut.has_value()} + cell.artefactOut;
        EXPECT_EQ(game.field.Owner().Find("Items")->ChildCount(), expected) << name << "\n" << board.ToString();
    }
}

TEST(Surfaces, JoinTheirOwnKind) {
    auto data =
        DrawLevel({"J.J", "JJ.", "..."}, [](char, CellSaveData& cell) { cell.AddChip(ItemColor::Red).jelly = true; });
    ShownGame game(data);
    auto code = [&](int x, int y) { return GenerateCode(game.field.Data(), *game.At(x, y).jelly, 1); };
    // The digits go clockwise from the upper left corner. The fifth is the cell across the lower
    // right corner, the sixth the one below. For the cell at (3, 1) the only jelly nearby is
    // across the lower left, the seventh digit.
    EXPECT_EQ(code(1, 1), "00001100") << "across the corner and below";
    EXPECT_EQ(code(3, 1), "00000010");
    // Breaks the jelly below the first one, so the sixth digit falls back to 0 and the fifth
    // stays.
    game.Hit(1, 2);
    game.Run(0.5f);
    EXPECT_EQ(code(1, 1), "00001000") << "what broke no longer counts";
}

TEST(Surfaces, TrailsOnlyJoinAlongTheWay) {
    auto data = DrawLevel({"S..", "...", "..."}, [](char, CellSaveData& cell) {
        cell.AddSnail({{{0, 0}, {1, 0}, {1, -1}, {0, -1}}}); // and back below itself
    });
    ShownGame game(data);
    const auto& path = game.At(1, 1).snail->cells;
    // The last cell of the path lies right below the first but doesn't follow it, so the sixth
    // digit stays 0. Only the way to the right counts, the fourth digit.
    EXPECT_EQ(TrailCode(path, 0), "00010000");
    // It is entered from the left, the eighth digit, and left downwards, the sixth.
    EXPECT_EQ(TrailCode(path, 1), "00000101");
    EXPECT_EQ(TrailCode({path[0]}, 0), "00000000");
}

TEST(Snail, CoversTheChipItSitsOn) {
    auto data = DrawLevel({"SR.B", "GVGV"}, [](char, CellSaveData& cell) {
        cell.AddChip(ItemColor::Green).AddSnail({{{0, 0}, {1, 0}, {2, 0}}});
    });
    ShownGame game(data);
    auto alpha = [&](int x) { return game.PictureOf<ItemPicture>(*game.At(x, 1).itemData).Alpha(); };
    // The chip under the snail still exists in the data; just its picture is made invisible.
    EXPECT_EQ(alpha(1), 0);
    EXPECT_EQ(alpha(2), 1);
    game.Hit(1, 1);
    // Long enough for the snail to crawl one cell, which uncovers the first chip and hides the
    // second.
    game.Run(1.1f);
    EXPECT_EQ(alpha(1), 1);
    EXPECT_EQ(alpha(2), 0);
}

// A blanket of one row has no chain, yet its pendant must not fall off.
TEST(Flask, FliesWithItsColour) {
    ShownGame game(DrawLevel({"f*", "**"}, [](char letter, CellSaveData& cell) {
        cell.AddRandomColorChip();
        // The chip added above is thrown away with the rest of the cell, since the flask has to
        // stand there alone.
        if (letter == 'f') cell = CellSaveData(), cell.flask = GameItem::Flask;
    }));
    ItemData& flask = *game.At(1, 1).itemData;
    game.field.obstacles.SetFlaskColor(flask, 0, ItemColor::Violet);
    game.Run(2);
    // The copy is asked, not the picture itself: it must already play the clip of the new colour.
    auto& copy = game.PictureOf<ItemPicture>(flask).Picture()->Copy(nullptr);
    EXPECT_EQ(copy.GetBelow<engine::SkeletonAnimation>()->Current()->clip->name, "Idle/Idle_purpur");
}

// A generator may lie lower than the cells beside it.
TEST(ItemPicture, WhatHasComeInCanBeSwappedAboveItsGenerator) {
    ShownGame game(DrawLevel({"g****", "*****", "*****", "*****", "*****"}, [](char letter, CellSaveData& cell) {
        cell.AddRandomColorChip().generator = letter == 'g';
    }));
    // Empties the generator's cell, so the chip looked at below has come in during the two
    // seconds.
    game.Hit(1, 1);
    game.Run(2);
    ItemData& chip = *game.At(1, 1).itemData;
    game.field.gravity.Disable(chip); // as a swap does
    // One cell above the generator, where the picture must stay fully visible although chips enter
    // from there.
    chip.position.y += 1;
    game.Run(0.1f);
    EXPECT_FLOAT_EQ(game.PictureOf<ItemPicture>(chip).Alpha(), 1);
}

// What is broken is counted, too; that doesn't break it again.
TEST(Ground, CracksAndBreaksOnce) {
    ShownGame game(DrawLevel({"x*"}, [](char letter, CellSaveData& cell) {
        if (letter == 'x') cell.AddItemWithLives(GameItem::Ground, 1);
    }));
    game.level.progress.AddGoal({GameItem::Ground, ItemColor::None}, 1);
    auto pieces = [&] {
        const engine::Object* effects = game.field.Owner().Find("Effects");
        // The "Effects" object may not exist before the first effect, which counts as none.
        return effects ? effects->ChildCount() : 0;
    };
    game.Hit(1, 1);
    game.Run(0.1f);
    EXPECT_EQ(pieces(), 0);
    game.Run(0.15f);
    // A quarter of a second after the blow there is exactly one effect; a second break would add
    // another.
    EXPECT_EQ(pieces(), 1);
}

// Its record stays where its trail begins.
TEST(Snail, IsStruckWhereItHasCrawledTo) {
    ShownGame game(DrawLevel({"s****", "*****", "*****"}, [](char letter, CellSaveData& cell) {
        cell.AddRandomColorChip();
        if (letter == 's') cell.snail.path = {{0, 0}, {1, 0}, {2, 0}, {3, 0}, {4, 0}};
    }));
    game.level.progress.AddGoal({GameItem::Snail, ItemColor::None}, 1);
    for (int i = 0; i < 2; ++i) {
        // Each blow drives the snail one cell on: struck at (1, 1) and then at (2, 1), it sits at
        // (3, 1).
        game.Hit(1 + i, 1);
        game.Run(2);
    }
    ItemData& plane = *game.field.hits.CreateItem(GameItem::Airplane, game.At(2, 3), true);
    game.Run(1);
    game.field.bonuses.Activate(plane, 0);
    Vec2 last;
    for (int i = 0; i < 100 && plane.view; ++i) {
        // Noted before every step, so that it holds the place at most 0.05 s before the plane's
        // picture went.
        last = plane.position;
        game.Run(0.05f);
    }
    // Near the snail itself, two cells away from the one that holds its record.
    EXPECT_LT(Distance(last, game.At(3, 1).position), 0.5f);
}

TEST(Plaid, ChipsPushThePendantOnce) {
    GameFieldSaveData data = DrawLevel({"RGB", "GBG", "BGB"});
    data.plaids = {{ItemColor::Red, 5, 0, 0, 1, 2, 1}, {ItemColor::Green, 5, 0, 0, 2, 2, 2}};
    ShownGame game(data);
    auto& plaid = *game.field.Data().plaidsData[0];
    auto& picture = game.PictureOf<PlaidPicture>(plaid);
    Vec2 rest = picture.GetGoalPosition();
    // With nothing collected, working out the constraints must leave the pendant where it hung.
    game.field.plaids.UpdatePlaidGoalConstraints();
    game.Run(1);
    EXPECT_LT(Distance(picture.GetGoalPosition(), rest), 0.05f);

    picture.UpdateForceDirectionBalance(1, 0);
    // Five pieces are wanted. Two calls of one each leave the "3" read below, and the last three
    // roll the blanket up.
    game.field.plaids.UpdatePlaidsData(ItemColor::Red, 1, 0.1f);
    game.field.plaids.UpdatePlaidsData(ItemColor::Red, 1, 0.15f);
    game.Run(0.4f);
    EXPECT_GT(picture.GetGoalPosition().x, rest.x + 0.05f);
    EXPECT_EQ(picture.Owner().FindBelow("Count")->Get<engine::Text>()->text, "3");

    game.field.plaids.UpdatePlaidsData(ItemColor::Red, 3, 0);
    game.Run(3);
    EXPECT_FALSE(plaid.view) << "rolled up";
}

} // namespace

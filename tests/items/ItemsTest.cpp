/*
 * Checks how items get their pictures, from loading the templates to the last picture going away,
 * along with the tiles of surfaces and the path of the airplane. ShownBoard loads the templates an
 * item list needs, builds a field with ItemViews on it and lets it come to rest before a test
 * acts. The tile and flight tests need no board and ask their classes directly.
 */
#include <gmock/gmock.h>

#include "board/TestLevel.h"
#include "engine/platform/LogCapture.h"
#include "engine/scenes/Content.h"
#include "items/ItemViews.h"
#include "items/bonuses/AirplanePathMover.h"
#include "items/config/GameItemsLoader.h"
#include "items/effects/ColorBombLight.h"
#include "items/pictures/ItemPicture.h"

namespace {

using namespace game;
using engine::Vec2;
using enum GameItem;

// A board with its pictures, unseen.
struct ShownBoard : testing::Test {
    engine::World world{engine::Headless, 1};
    GameItemsLoader& loader = world.Create("Loader").Add<GameItemsLoader>();

    ShownBoard() { world.Get<engine::Content>().AddFolder("content"); }

    // Returns whether loading ended within five seconds. It also ends when a template fails, so
    // true doesn't mean that each template is there.
    bool Fill(const std::vector<GameItem>& kinds) {
        bool filled = false;
        loader.FillItemsCache(kinds, {}, [&] { filled = true; });
        EXPECT_FALSE(filled) << "completion must never come inside the call";
        return world.RunUntil([&] { return filled; }, std::chrono::seconds(5));
    }
    GameField& Play(const GameFieldSaveData& level) {
        // Templates come first, then ItemViews, then the field, so that the views are in place
        // when the items are made.
        EXPECT_TRUE(Fill(level.GetExistedItems()));
        auto& field = world.Create("Board").Add<GameField>();
        field.Owner().Add<ItemViews>();
        field.GenerateField({level.lines, level.walls, level.plaids}, level.availableColors);
        field.FieldAppearance(true);
        world.Run(std::chrono::seconds(1));
        return field;
    }
};

TEST_F(ShownBoard, EveryPictureGoesWithItsItem) {
    GameField& field =
        Play(DrawLevel({"ggggggg", "*******", "*******", "*******", "*******"}, [](char letter, auto& cell) {
            cell.AddRandomColorChip();
            if (letter == 'g') cell.generator = true;
        }));
    auto& data = field.Data();
    for (GameItem bonus : {Bomb, LineHorizontal, Airplane, GameItem::ColorBomb}) {
        // Coordinates count from 1, so this is the middle of the upper rows, with chips on all
        // sides.
        ItemData* made = field.hits.CreateItem(bonus, *data.GetCellByCoords(3, 3), true);
        field.bonuses.Activate(*made);
        ASSERT_TRUE(world.RunUntil([&] { return field.calm.NothingMoves(false); }, std::chrono::seconds(30)));
        // The board is calm before its pictures need to be; the extra time lets their movements
        // and fading end.
        world.Run(std::chrono::seconds(3));
        auto pictures = world.FindAll<ItemPicture>();
        // A picture left behind makes the first number larger, a missing one makes it smaller.
        EXPECT_EQ(pictures.size(), data.itemsData.size()) << engine::EnumName(bonus);
        for (const ItemPicture* picture : pictures) {
            EXPECT_EQ(picture->Owner().LocalPosition(), picture->Data().cellData->position);
            EXPECT_FLOAT_EQ(picture->Alpha(), 1);
        }
    }
    field.Clear();
    EXPECT_TRUE(world.FindAll<ItemPicture>().empty());
}

TEST_F(ShownBoard, WhatAColorBombHasMarkedGlowsUntilItGoes) {
    GameField& field = Play(DrawLevel({"RGR", "GRG", "RGR"}));
    // The bomb takes the place of the green chip at the top. Five red chips and three green ones
    // remain, and the five lights below match the reds.
    ItemData* bomb = field.hits.CreateItem(GameItem::ColorBomb, *field.Data().GetCellByCoords(2, 1), true);
    field.bonuses.Activate(*bomb);
    auto lights = [&] { return world.FindAll<ColorBombLight>().size(); };
    EXPECT_TRUE(world.RunUntil([&] { return lights() == 5; }, std::chrono::seconds(5)));
    EXPECT_TRUE(world.RunUntil([&] { return !field.colorBombs.ColorBombActivated(); }, std::chrono::seconds(5)));
    // The lights may need one more step to go after the bomb has reported its end.
    world.Step(1 / 60.f);
    EXPECT_EQ(lights(), 0u);
}

TEST_F(ShownBoard, TemplatesComeOnceAndAFailedOneIsTriedAgain) {
    engine::LogCapture log;
    // AddressOf leaves out the "templates/" under which Content knows the file, and not all items
    // share the same folder, as Snail and Coin show.
    std::string snail = "templates/" + GameItemsLoader::AddressOf(Snail);
    EXPECT_EQ(snail, "templates/Assets/GameItems/Snail");
    EXPECT_EQ(GameItemsLoader::AddressOf(Coin), "GameItems/Coin");

    auto& content = world.Get<engine::Content>();
    content.SetJourney(snail, {.seconds = 0.5f, .size = 1000, .fails = true});
    ASSERT_TRUE(Fill({ColorChip, Snail}));
    EXPECT_TRUE(loader.LoadPrefab(ColorChip));
    // The failed template doesn't hold up the others: ColorChip is there, and Snail gives nothing
    // until it is loaded again.
    EXPECT_FALSE(loader.LoadPrefab(Snail));

    std::vector<float> progress;
    bool filled = false;
    // The same address now succeeds, so the second call has to ask for Snail again instead of
    // remembering the failure.
    content.SetJourney(snail, {.seconds = 0.5f, .size = 1000});
    loader.FillItemsCache(
        {ColorChip, Snail}, [&](float part) { progress.push_back(part); }, [&] { filled = true; });
    world.Run(std::chrono::seconds(1));
    EXPECT_TRUE(filled);
    EXPECT_TRUE(loader.LoadPrefab(Snail));
    // Progress may stand still but never go back, and it ends at exactly 1.
    EXPECT_TRUE(std::ranges::is_sorted(progress));
    EXPECT_EQ(progress.back(), 1);
}

TEST(TileTable, EachQuarterKnowsOnlyItsCorner) {
    TileTable jelly("tiles/jelly");
    auto names = [&](const NeighbourCode& code) {
        std::string all;
        // Cuts off the 12 characters of "tiles/jelly/".
        for (const auto& sprite : jelly.For(code)) all += sprite->name.substr(12) + " ";
        return all;
    };
    EXPECT_EQ(names("00000000"), "jelly_tl jelly_tr jelly_bl jelly_br ");
    EXPECT_EQ(names("11111111"), "tl_full tr_full bl_full br_full ");
    // The second digit is the neighbour above, the fourth the one to the right. The upper right
    // quarter touches both but not the cell between them, so it gets the inner corner. The upper
    // left sees just the one above, the lower right just the one beside it, and the lower left
    // none.
    EXPECT_EQ(names("01010000"), "tl_upright tr_inner jelly_bl br_across ");
}

struct Flight : testing::Test {
    engine::World world{engine::Headless, 1};
    AirplanePathFinder finder;
};

TEST_F(Flight, ANearTargetIsReachedInATurn) {
    // The number of points is 16 for either distance, so a path can be exchanged during the flight
    // without changing its length.
    EXPECT_EQ(finder.GetSimplePath({0, 0}, {1.5f, 0}).size(), 16u);
    EXPECT_EQ(finder.GetSimplePath({0, 0}, {3, 0}).size(), 16u);
    // The target lies to the right of the way, so does the circle.
    auto points = finder.GetPathWithRotation({0, 0}, {0, 1}, {3, 0}, true);
    // The target is 3 away, so the circle has half of that as its radius. The way goes straight up
    // to (0, 1.5), around the middle (1.5, 1.5), and ends at (3, 0).
    EXPECT_EQ(points[1], (Vec2{0, 1.5f}));
    for (size_t i = 2; i + 1 < points.size(); ++i) EXPECT_NEAR(Distance(points[i], {1.5f, 1.5f}), 1.5f, 1e-3f);
    EXPECT_EQ(points.back(), (Vec2{3, 0}));
}

TEST_F(Flight, ItArrivesWhereAMovingTargetIs) {
    AirplanePathMover mover;
    Vec2 place{0, 0}, target{6, 0};
    mover.StartMove(finder.GetSimplePath(place, target));
    bool there = false;
    for (int i = 0; i < 120 && !there; ++i) {
        target.y -= 0.05f;
        // The new path starts at the origin again, not at the present place. The mover therefore
        // has to keep how far it has come and exchange the points alone.
        mover.UpdatePoints(finder.GetSimplePath({0, 0}, target));
        there = mover.Move(place, 1 / 60.f);
    }
    EXPECT_TRUE(there);
    // The target sinks 0.05 a step, so 0.2 is four steps of lag at most.
    EXPECT_LT(Distance(place, target), 0.2f);
}

} // namespace

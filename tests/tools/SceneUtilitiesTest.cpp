/*
 * Checks three helpers for building scenes: one lays out buildings in a grid, one calculates a
 * path that bends around a circle, and one loads a sprite's replacement from a picture on disk.
 * Each test makes its own small world without a screen.
 */
#include <gmock/gmock.h>

#include "engine/Platform.h"
#include "engine/graphics/PictureFile.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/platform/LogCapture.h"
#include "engine/storage/Files.h"
#include "tools/panels/SceneUtilities.h"

namespace {

using namespace game;
using engine::Vec2;

TEST(SceneUtilities, BuildingsStandInRowsOfThreeByTheirNames) {
    engine::World world(engine::Headless, 1);
    engine::Object& street = world.Create("Street");
    for (const char* name : {"G", "B", "A", "C", "F", "E", "D"}) street.AddChild(name);
    street.Add<LevelBuildings>();
    world.Step(0);
    // Columns are at -6.6, 0 and 6.6 and rows are 6.6 apart, starting at -3.3. G is seventh by
    // name, so it opens the third row: -3.3 - 2 * 6.6 = -16.5.
    EXPECT_EQ(street.Find("A")->LocalPosition(), Vec2(-6.6f, -3.3f));
    EXPECT_EQ(street.Find("C")->LocalPosition(), Vec2(6.6f, -3.3f));
    EXPECT_FLOAT_EQ(street.Find("G")->LocalPosition().x, -6.6f);
    EXPECT_FLOAT_EQ(street.Find("G")->LocalPosition().y, -16.5f);
}

TEST(SceneUtilities, APathTouchesItsCircleAndNeverFails) {
    engine::World world(engine::Headless, 1);
    auto& preview = world.Create("Preview").Add<PathDebuger>();
    // The last target is the start itself, where a length of zero could turn a division into NaN.
    for (Vec2 target : {Vec2{3, -2}, Vec2{-4, 1}, Vec2{0.5f, 1.2f}, Vec2{0, 0}}) {
        auto path = preview.CalculatePath({0, 0}, target);
        for (Vec2 point : path.points) EXPECT_TRUE(std::isfinite(point.x) && std::isfinite(point.y));
        EXPECT_EQ(path.points.back(), target);
    }
    auto path = preview.CalculatePath({0, 0}, {8, -3});
    Vec2 leaves = path.points[3], middle = path.points[2];
    // Two points of one circle are at most a diameter apart, here 2, with a little room for
    // rounding.
    EXPECT_LE(Distance(leaves, middle), 2.001f) << "both lie on one circle";
}

TEST(SceneUtilities, APictureFromAFileTakesThePlaceOfItsNamesake) {
    engine::World world(engine::Headless, 1);
    engine::Path folder = world.Get<engine::Platform>().folders.shipped =
        world.Get<engine::Platform>().folders.persistent;
    engine::Sprite coin = engine::Sprites().Make("icons/coin", engine::Picture(4, 4), 50);
    engine::CreateFolder(folder / "Sprites/winter/icons");
    engine::WritePng(engine::Picture(20, 10), folder / "Sprites/winter/icons/coin.png");
    engine::Sprite winter = SpriteReplaceManager::LoadSprite(coin, "winter");
    ASSERT_TRUE(winter);
    // The replacement keeps the 50 pixels per unit of the original, so 20 x 10 pixels become 0.4 x
    // 0.2 and not the original's size.
    EXPECT_EQ(winter->Size(), Vec2(0.4f, 0.2f));
    engine::LogCapture log;
    EXPECT_FALSE(SpriteReplaceManager::LoadSprite(coin, "summer"));
}

} // namespace

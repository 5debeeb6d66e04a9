/*
 * Builds small worlds of squares, masks, lines and canvases, draws them into 64 x 64 pictures and
 * checks the colours at chosen points. The tests share one window, but each has its own world and
 * sprite sheet. A test places its objects, takes a picture and reads it through a helper that
 * relies on the camera made beforehand. The last two tests check camera arithmetic and particle
 * counts by numbers, without a window.
 */
#include "engine/graphics/ClipArea.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/DistortionRing.h"
#include "engine/graphics/GpuFixture.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/LineRenderer.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scenes/SceneFile.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;

constexpr Color Red{1, 0, 0}, Green{0, 1, 0}, Blue{0, 0, 1};

// A world seen by one camera; 64 x 64 pixels show eight units each way, its middle at 0 0.
class WorldDrawingTest : public GpuFixture {
protected:
    void SetUp() override {
        GpuFixture::SetUp();
        graphics = &world.Get<Graphics>();
        graphics->Show(TheGpu().window);
        camera = &world.Create("Camera").Add<Camera>();
        // Half the view's height, so 8 units fill 64 pixels. Seen has these numbers built in and
        // must change with them.
        camera->size = 4;
    }
    SpriteRenderer& AddSquare(Vec2 place, const Color& color, Sorting sorting = {}, Object* parent = nullptr) {
        Object& object = parent ? parent->AddChild("Square") : world.Create("Square");
        object.SetLocalPosition(place);
        auto& square = object.Add<SpriteRenderer>();
        square.sprite = Sprites().White();
        square.color = color;
        square.SetSorting(sorting);
        return square;
    }
    SpriteMask& AddMask(Vec2 place, Sorting back, Sorting front) {
        Object& object = world.Create("Mask");
        object.SetLocalPosition(place);
        auto& mask = object.Add<SpriteMask>();
        mask.SetRange(back, front);
        return mask;
    }
    // The colour at a point of the world.
    std::string Seen(const Picture& picture, Vec2 place) {
        // World y grows upwards, picture rows downwards: {2, 2} is column 48, row 16. An x of 4
        // would already be column 64, past the last.
        return At(picture, static_cast<int>((place.x + 4) * 8), static_cast<int>((4 - place.y) * 8));
    }

    World world{Mode::Windowed, 1};
    Graphics* graphics;
    Camera* camera;
};

// All three squares share one spot, so the top colour tells the order: sorting layer first, then
// the order within it, then the place among siblings. Blue starts lowest in spite of its order
// 100.
TEST_F(WorldDrawingTest, LaterLayersOrdersAndObjectsCoverEarlierOnes) {
    auto& red = AddSquare({0, 0}, Red, {SortingLayer::Chips, 1});
    auto& green = AddSquare({0, 0}, Green, {SortingLayer::Chips, 1});
    auto& blue = AddSquare({0, 0}, Blue, {SortingLayer::Cells, 100});
    auto top = [&] { return Seen(graphics->TakePicture(64, 64), {0, 0}); };
    EXPECT_EQ(top(), "#00FF00");
    red.Owner().SetLastSibling();
    EXPECT_EQ(top(), "#FF0000");
    red.SetSortingOrder(-5);
    EXPECT_EQ(top(), "#00FF00");
    blue.SetSortingLayer(SortingLayer::UI);
    EXPECT_EQ(top(), "#0000FF");
    // Object layers are apart from sorting layers: the camera draws only those it lists, so blue
    // drops out though it is sorted on top.
    blue.Owner().layer = ObjectLayer::Editor;
    camera->layers = {ObjectLayer::Default};
    EXPECT_EQ(top(), "#00FF00");
    green.visible = false;
    EXPECT_EQ(top(), "#FF0000");
    red.Owner().Destroy();
    world.Step(0.01f);
    EXPECT_EQ(top(), "#000000");
    EXPECT_EQ(graphics->DrawCalls(), 1u);
}

TEST_F(WorldDrawingTest, CamerasDrawByDepthAndIntoPictures) {
    AddSquare({0, 0}, Red);
    auto& upper = world.Create("Upper").Add<Camera>();
    upper.size = 4;
    upper.depth = 1;
    upper.background = Blue;
    // {2, 2} lies beside the red square, so it shows the background of the camera that drew last.
    EXPECT_EQ(Seen(graphics->TakePicture(64, 64), {2, 2}), "#0000FF");
    upper.depth = -1;
    EXPECT_EQ(Seen(graphics->TakePicture(64, 64), {2, 2}), "#000000");
    EXPECT_EQ(Seen(graphics->TakePicture(upper, 64, 64), {2, 2}), "#0000FF");

    upper.target = std::make_shared<RenderTarget>(64, 64);
    world.Step(0.01f);
    EXPECT_EQ(Seen(upper.target->Read(), {0, 0}), "#FF0000");
}

// Each mask lies over its own sprite and over half of the other's; it must cut its own only.
TEST_F(WorldDrawingTest, MasksActOnTheirOrdersOnly) {
    for (int i = 0; i < 3; ++i) {
        // Square i reaches from -0.5 to 0.5 across and mask i from 0 to 1 at the same height, so
        // only the right half stays. The mask's range ends at order i, so its front end must count
        // as covered.
        auto& square = AddSquare({0, i * 0.5f}, i == 1 ? Green : Red, {SortingLayer::Chips, i});
        square.mask = MaskMode::Inside;
        AddMask({0.5f, i * 0.5f}, {SortingLayer::Chips, i - 1}, {SortingLayer::Chips, i});
    }
    auto& outside = AddSquare({-3, -3}, Blue, {SortingLayer::Chips, 9});
    outside.mask = MaskMode::Outside;
    AddMask({-3, -3.5f}, {SortingLayer::Chips, 8}, {SortingLayer::Chips, 9});
    AddSquare({3, 3}, Green).mask = MaskMode::Inside;

    Picture picture = graphics->TakePicture(64, 64);
    EXPECT_EQ(Seen(picture, {0.25f, -0.25f}), "#FF0000");
    EXPECT_EQ(Seen(picture, {0.25f, 0.25f}), "#00FF00");
    EXPECT_EQ(Seen(picture, {0.25f, 0.75f}), "#FF0000");
    EXPECT_EQ(Seen(picture, {-0.25f, 0.25f}), "#000000");
    EXPECT_EQ(Seen(picture, {-3, -2.75f}), "#0000FF");
    EXPECT_EQ(Seen(picture, {-3, -3.25f}), "#000000");
    EXPECT_EQ(Seen(picture, {3, 3}), "#000000");
}

// A tutorial shows one button of a dark screen.
TEST_F(WorldDrawingTest, AnOverlayHasWindowsWhereMasksLie) {
    Object& screen = world.Create("Screen");
    screen.SetActive(false);
    SceneFile::Read(
        "<Scene><Object name='Canvas'><Canvas referenceSize='800 800'/>"
        "<Object stretch='true'><Image color='#FF0000' mask='Outside'/></Object>"
        "<Object name='Window' size='200 100' position='100 0'><SpriteMask/></Object></Object></Scene>",
        "test", screen);
    screen.SetActive(true);
    world.Step(1 / 60.f);
    Picture picture = graphics->TakePicture(64, 64);
    // 800 canvas units fill the 8 units of the view, so 100 make one. The window lies from 0 to 2
    // across and from -0.5 to 0.5 in height: the first point is in it, the second left of it, the
    // third above it.
    EXPECT_EQ(Seen(picture, {1.7f, 0.2f}), "#000000");
    EXPECT_EQ(Seen(picture, {-0.5f, 0.2f}), "#FF0000");
    EXPECT_EQ(Seen(picture, {1, 0.8f}), "#FF0000");
}

TEST_F(WorldDrawingTest, ManyMaskedThingsShareFewDrawCalls) {
    for (int i = 0; i < 60; ++i) {
        Vec2 place{static_cast<float>(i % 8) - 3.5f, static_cast<float>(i / 8) - 3.5f};
        AddSquare(place, Red, {SortingLayer::Chips, i}).mask = MaskMode::Inside;
        // At 0.9 of its size a mask doesn't touch its neighbours one unit away, so masks with
        // different ranges can still share a draw call.
        AddMask(place, {SortingLayer::Chips, i - 1}, {SortingLayer::Chips, i}).Owner().SetLocalScale(0.9f);
    }
    world.Step(0.01f);
    EXPECT_EQ(graphics->DrawCalls(), 3u);
    EXPECT_EQ(Seen(graphics->TakePicture(64, 64), {3.5f, 2.5f}), "#FF0000");

    // All on one spot, they need a bit each: more than there are.
    for (auto* part : world.FindAll<SpriteRenderer>()) part->Owner().SetLocalPosition({});
    int place = 0;
    // The masks end up at 0.501 to 0.56, with left edges from 0.051 to 0.11. Whatever order
    // FindAll gives, 0.3 is inside them all and -0.2 outside, though still on the squares.
    for (auto* mask : world.FindAll<SpriteMask>()) mask->Owner().SetLocalPosition({0.5f + 0.001f * ++place, 0});
    Picture picture = graphics->TakePicture(64, 64);
    EXPECT_EQ(Seen(picture, {0.3f, 0}), "#FF0000");
    EXPECT_EQ(Seen(picture, {-0.2f, 0}), "#000000");
}

TEST_F(WorldDrawingTest, ScrollViewsCutWhatLiesBelowThem) {
    Object& view = world.Create("View");
    view.SetSize({4, 2});
    view.Add<ClipArea>();
    auto& square = AddSquare({2, 0}, Red, {}, &view);
    square.Owner().SetLocalScale(2);
    // A quarter turn keeps the outline, from 1 to 3 across, but lays the square's own y along the
    // world's x. The cut at x = 2 must follow the view's axes, not the sprite's.
    square.Owner().SetLocalRotation(90);
    Picture picture = graphics->TakePicture(64, 64);
    EXPECT_EQ(Seen(picture, {1.5f, 0.5f}), "#FF0000");
    EXPECT_EQ(Seen(picture, {2.5f, 0.5f}), "#000000");
}

TEST_F(WorldDrawingTest, LinesMeshesAndTilesReachWhereTheyShould) {
    auto& line = world.Create("Line").Add<LineRenderer>();
    FromText("-3 3; 3 3; 3 -3", line.points);
    line.SetWidth(1);
    line.color = Red;

    auto& mesh = world.Create("Mesh").Add<MeshRenderer>();
    Picture halves = Filled(32, 32, Green);
    // 64 bytes are 16 pixels, so the left half of each row turns blue. The one-row picture is a
    // temporary that lives until the statement ends, just long enough for the copy.
    for (int y = 0; y < 32; ++y) std::copy_n(Filled(16, 1, Blue).pixels.data(), 64, halves.At(0, y));
    mesh.sprite = Sprites().Make("halves", halves, 16);
    mesh.Owner().SetLocalScale(4);
    // The texture wraps round. The mesh reaches from -2 to 2, so x = -1.5 reads at 0.125 - 0.75 =
    // -0.625, which wraps to 0.375, in the blue half; x = 0 gives 0.75, which is green.
    mesh.textureOffset = {-0.75f, 0};

    auto& tiles = world.Create("Tiles").Add<SpriteRenderer>();
    tiles.sprite = mesh.sprite;
    tiles.drawMode = SpriteDrawMode::Tiled;
    // A sprite of 32 pixels at 16 to the unit is two units wide, so two tiles fit: blue, green,
    // blue, green from x = -4 to 0.
    tiles.size = {4, 1};
    tiles.Owner().SetLocalPosition({-2, -3});

    Picture picture = graphics->TakePicture(64, 64);
    EXPECT_EQ(Seen(picture, {0, 3}), "#FF0000");
    EXPECT_EQ(Seen(picture, {3, -3.2f}), "#FF0000"); // the round end
    EXPECT_EQ(Seen(picture, {3, 0}), "#FF0000");
    EXPECT_EQ(Seen(picture, {-1.5f, 0}), "#0000FF");
    EXPECT_EQ(Seen(picture, {0, 0}), "#00FF00");
    EXPECT_EQ(Seen(picture, {1.5f, 0}), "#0000FF");
    EXPECT_EQ(Seen(picture, {-3.5f, -3}), "#0000FF");
    EXPECT_EQ(Seen(picture, {-2.5f, -3}), "#00FF00");
    EXPECT_EQ(Seen(picture, {-1.5f, -3}), "#0000FF");
    EXPECT_EQ(Seen(picture, {1, -3}), "#000000");
}

TEST(HeadlessDrawing, CamerasTurnPointsBothWays) {
    World world{Headless, 1};
    world.Get<Display>().SetSize({1000, 500});
    auto& camera = world.Create("Camera").Add<Camera>();
    camera.Owner().SetPosition({10, 0});
    // The view is 10 units high and, at 1000 x 500, twice as wide, so 50 pixels make a unit. {15,
    // 5} lands at 15 * 50 = 750 and (5 + 5) * 50 = 500: screen y grows upwards.
    EXPECT_FLOAT_EQ(camera.ViewBounds().max.x, 20);
    EXPECT_FLOAT_EQ(camera.WorldToScreen({15, 5}).x, 750);
    EXPECT_FLOAT_EQ(camera.WorldToScreen({15, 5}).y, 500);
    Vec2 back = camera.ScreenToWorld({750, 500});
    EXPECT_NEAR(back.x, 15, 1e-4);
    EXPECT_NEAR(back.y, 5, 1e-4);
}

TEST(HeadlessDrawing, ParticlesLiveAndEndWithoutAWindow) {
    World world{Headless, 1};
    auto& sparks = world.Create("Sparks").Add<ParticleSystem>();
    sparks.burst = 10;
    sparks.rate = 20;
    sparks.life = {0.5f, 0.5f};
    sparks.maxCount = 15;
    int ends = 0;
    sparks.done.Connect(sparks, [&] { ++ends; });
    world.clock.scale = 0;
    world.Run(100ms);
    EXPECT_EQ(sparks.Count(), 0u);
    world.clock.scale = 1;
    world.Run(100ms);
    EXPECT_GE(sparks.Count(), 11u);
    world.Run(350ms);
    // By 0.45 s there would be 10 + 20 * 0.45 = 19, none of them dead yet, so it is maxCount that
    // holds them at 15.
    EXPECT_EQ(sparks.Count(), 15u);
    world.Run(400ms);
    sparks.Stop();
    // Stop ends the supply but spares the living. They last 0.5 s at the longest, so 0.6 s later
    // none is left.
    EXPECT_GT(sparks.Count(), 0u);
    world.Run(600ms);
    EXPECT_EQ(sparks.Count(), 0u);
    EXPECT_EQ(ends, 1);
}

} // namespace
} // namespace engine

/*
 * Reads Text components from scene XML and checks their layout, the quads they draw and the room
 * they ask of layouts. Fields changed in code must show at the next Layout or draw. A last test
 * follows LetterScale, which picks the size for letters while their scale changes.
 */
#include <gmock/gmock.h>

#include "engine/scenes/SceneFile.h"
#include "engine/text/Text.h"
#include "engine/ui/layout/Layouts.h"

namespace engine {
namespace {

// Needs an active scene, which the fixture's constructor adds, and gives the first Text found in
// the world.
Text& ReadText(World& world, const std::string& xml) {
    SceneFile::Read("<Scene>" + xml + "</Scene>", "test.xml", world.ActiveScene());
    return *world.Find<Text>();
}

struct TextComponentTest : testing::Test {
    World world{Headless};

    TextComponentTest() { world.AddScene("Test"); }

    // Draws the text and gives the number of quads. It also keeps the largest distance of a corner
    // from the origin, which is never reset between calls.
    size_t QuadsOf(Text& text) {
        Batch batch;
        batch.BeginPass({.viewport = {{}, {1280, 720}}, .view = Matrix::Of({}, 0, {0.1f, 0.2f})});
        text.Draw(batch);
        for (const Vertex& vertex : batch.Since(0)) farthest = std::max(farthest, vertex.position.Length());
        return batch.Mark();
    }
    float farthest = 0;
};

TEST_F(TextComponentTest, FillsItsRectangleAndFollowsItsFields) {
    Text& text = ReadText(world, R"(<Object name="Title" size="200 50"><Text text="Level 24" autoSize="true" size="60"
                                    outlineColor="#1F6B22" gradient="#FFF3B0 #FF9A3D" alignX="Left"/></Object>)");
    EXPECT_LE(text.Layout().bounds.Size().x, 200);
    EXPECT_EQ(text.Layout().bounds.min.x, -100);
    EXPECT_EQ(text.gradient.corners[3], text.gradient.corners[2]);
    // Seven letters, as the blank draws nothing, in three layers each: 21 quads.
    EXPECT_EQ(QuadsOf(text), 7u * 3);
    text.text = "7";
    text.style = "plain";
    // A line is 1.2 times its size high, as 36 for 30 below shows. 50 / 1.2 is 41.67, and 41.5 is
    // the half step under it.
    EXPECT_EQ(text.Layout().size, 41.5f);
    EXPECT_EQ(QuadsOf(text), 1u);
}

TEST_F(TextComponentTest, StandsInTheWorldAtAHundredthOfItsSize) {
    Text& text = ReadText(world, R"(<Object name="Count"><Text text="12" size="40"/></Object>)");
    QuadsOf(text);
    EXPECT_GT(farthest, 0.2f);
    EXPECT_LT(farthest, 0.5f);
}

TEST_F(TextComponentTest, AsksLayoutsForTheRoomOfItsLines) {
    Text& text =
        ReadText(world, R"(<Object name="Hint" size="150 10"><Text text="Collect all the fruit" size="30"/></Object>)");
    // The width asked for is that of the unbroken text, so it may exceed the 150 the object has.
    EXPECT_GT(text.AskedRoom(Axis::X).preferred, 250);
    // At 150 wide the text takes two lines of 36.
    EXPECT_NEAR(text.AskedRoom(Axis::Y).preferred, 2 * 36, 0.1f);
    text.wrap = false;
    EXPECT_NEAR(text.AskedRoom(Axis::Y).preferred, 36, 0.1f);
}

TEST(LetterScale, SettlesOnTheSizeOnceItRests) {
    LetterScale scale;
    std::set<float> sizes;
    // The scale passes through 61 values from 0.3 to 0.9, but at most four sizes may come out;
    // only at rest is the exact one given.
    for (int frame = 0; frame <= 60; ++frame) sizes.insert(scale.Choose(0.3f + 0.01f * static_cast<float>(frame)));
    EXPECT_LE(sizes.size(), 4u);
    for (int frame = 0; frame < 5; ++frame) scale.Choose(0.9f);
    EXPECT_EQ(scale.Choose(0.9f), 0.9f);
}

} // namespace
} // namespace engine

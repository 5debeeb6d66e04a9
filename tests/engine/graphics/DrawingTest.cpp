/*
 * Draws small scenes into a 64 by 64 target and compares single pixels, and checks how pictures
 * get their places on the sheet. Sprites go into a batch, the painter draws the batch with the
 * sheet's texture, and the target is read back. Other tests use the sheet, the picture files or
 * the catalogue without drawing. Sprites() is one catalogue shared by the tests, so those that
 * open a list of their own outside the fixture reset it afterwards.
 */
#include <fstream>

#include "engine/Random.h"
#include "engine/fields/DataError.h"
#include "engine/graphics/GpuFixture.h"
#include "engine/graphics/PictureFile.h"
#include "engine/graphics/Shapes.h"
#include "engine/platform/LogCapture.h"

namespace engine {
namespace {

constexpr Color Red{1, 0, 0}, Green{0, 1, 0}, Blue{0, 0, 1};

class DrawingTest : public GpuFixture {
protected:
    // One unit is one pixel, from the bottom left.
    DrawingTest() : target(64, 64) {
        // Maps 0 to 64 onto the -1 to 1 of the screen: x / 32 - 1. The background is opaque black.
        batch.BeginPass({&target, {{}, {64, 64}}, {1 / 32.f, 0, 0, 1 / 32.f, -1, -1}, Color{0, 0, 0, 1}});
    }
    // The rows of the picture count from the top while units count from the bottom, so row 60
    // shows height 3.
    Picture Draw() {
        TheGpu().painter.Draw(batch, *sheet);
        return target.Read();
    }
    void AddSquare(Vec2 corner, float side, const Color& color, bool additive = false) {
        AddSprite(batch, *Sprites().White(), {corner, corner + Vec2{side, side}}, PackColor(color, additive));
    }

    RenderTarget target;
    Batch batch;
};

TEST_F(DrawingTest, BlendsAddsAndMasksInOrder) {
    using Kind = DrawState::Kind;
    AddSquare({0, 0}, 32, Red);
    AddSquare({0, 0}, 16, Green.WithAlpha(0.5f));
    AddSquare({16, 0}, 16, Blue, true);
    batch.SetState({Kind::ClearMasks});
    // The mask covers 32 to 48 both ways. The green square reaches to 64 but shows only inside it,
    // and the blue one only outside, so at 44 the green stays although blue is drawn later.
    batch.SetState({Kind::MaskShape, 2});
    AddSquare({32, 32}, 16, {});
    batch.SetState({Kind::InsideMask, 2});
    AddSquare({32, 32}, 32, Green);
    batch.SetState({Kind::OutsideMask, 2});
    AddSquare({40, 32}, 24, Blue);

    Picture picture = Draw();
    // Half green over red: both channels end near the middle.
    EXPECT_EQ(At(picture, 4, 60), "#7F8000");
    // Added to red, blue gives magenta instead of covering it.
    EXPECT_EQ(At(picture, 20, 60), "#FF00FF");
    EXPECT_EQ(At(picture, 20, 40), "#FF0000");
    EXPECT_EQ(At(picture, 36, 20), "#00FF00");
    EXPECT_EQ(At(picture, 44, 20), "#00FF00");
    EXPECT_EQ(At(picture, 50, 20), "#0000FF");
    EXPECT_EQ(At(picture, 36, 4), "#000000");
    // The first three squares share one call, since adding is part of the packed colour; each of
    // the four states after them begins another.
    EXPECT_EQ(batch.DrawCallCount(), 5u);
}

TEST_F(DrawingTest, SlicedSpriteKeepsItsEdgesAndFills) {
    Picture frame = Filled(12, 12, Green);
    // Paints a red edge 4 pixels wide around the green middle, the same width as the border set
    // below.
    for (int i = 0; i < 12; ++i) {
        for (int edge = 0; edge < 4; ++edge) {
            for (uint8_t* pixel :
                 {frame.At(i, edge), frame.At(i, 11 - edge), frame.At(edge, i), frame.At(11 - edge, i)})
                std::copy_n(Filled(1, 1, Red).pixels.data(), 4, pixel);
        }
    }
    Sprite sprite = Sprites().Make("frame", frame, 1);
    // The border is changed in a copy. The sprite itself has to stay alive until the drawing is
    // done, because its place on the sheet goes with it.
    SpriteData data = *sprite;
    data.border = {4, 4, 4, 4};
    // Half of 60 is filled, so the picture ends at x = 30: 28 still shows, 32 doesn't, and the
    // right edge is gone.
    SpriteLook look{SpriteDrawMode::Sliced, {FillMethod::Horizontal, 0.5f}};
    AddSprite(batch, data, {{0, 0}, {60, 40}}, PackColor({}), look);
    Picture picture = Draw();
    EXPECT_EQ(At(picture, 2, 40), "#FF0000");
    EXPECT_EQ(At(picture, 58, 40), "#000000");
    EXPECT_EQ(At(picture, 28, 40), "#00FF00");
    EXPECT_EQ(At(picture, 28, 62), "#FF0000");
    EXPECT_EQ(At(picture, 32, 40), "#000000");
}

TEST_F(DrawingTest, RadialFillTurnsClockwiseFromTheTop) {
    SpriteLook look{SpriteDrawMode::Simple, {FillMethod::Radial, 0.75f}};
    AddSprite(batch, *Sprites().White(), {{0, 0}, {64, 64}}, PackColor(Red), look);
    Picture picture = Draw();
    // Three quarters from the top clockwise are upper right, lower right and lower left; the upper
    // left stays black.
    EXPECT_EQ(At(picture, 50, 10), "#FF0000");
    EXPECT_EQ(At(picture, 50, 50), "#FF0000");
    EXPECT_EQ(At(picture, 10, 50), "#FF0000");
    EXPECT_EQ(At(picture, 10, 10), "#000000");
}

TEST_F(DrawingTest, DistortionBendsWhatLiesBehind) {
    AddSquare({0, 0}, 32, Red);
    batch.SetState({DrawState::Kind::Distortion});
    Vertex* lens = batch.Add(1);
    // One quad over the whole target. Its second value runs from -1 to 1, with 0 in the middle of
    // the lens.
    for (Vec2 corner : {Vec2{-1, -1}, Vec2{1, -1}, Vec2{1, 1}, Vec2{-1, 1}})
        *lens++ = {Vec2{32, 32} + corner * 32, corner, 0.5f, PackColor({})};
    Picture picture = Draw();
    EXPECT_EQ(At(picture, 2, 62), "#FF0000");
    // Seen from the lens, the red corner reaches further out than it does.
    EXPECT_EQ(At(picture, 16, 40), "#FF0000");
    EXPECT_NE(At(picture, 16, 35), At(picture, 2, 31));
}

TEST_F(DrawingTest, PicturesComeAndGoWhileTheSheetGrows) {
    Sprite first = Sprites().Make("first", Filled(40, 40, Red), 1);
    SheetRegion place = first->region;
    // As large as a whole page, so it can't share the first one and opens layer 1. Both layers are
    // then drawn from one batch.
    Sprite large = Sprites().Make("large", Filled(2048, 2048, Blue), 1);
    EXPECT_EQ(large->region.layer, 1);
    AddSprite(batch, *first, {{0, 0}, {40, 40}}, PackColor({}));
    AddSprite(batch, *large, {{40, 40}, {64, 64}}, PackColor({}));
    Picture picture = Draw();
    EXPECT_EQ(At(picture, 20, 44), "#FF0000");
    EXPECT_EQ(At(picture, 50, 10), "#0000FF");

    // Letting go of the last handle frees the place, and the next picture of that size gets the
    // same one.
    first = Sprite();
    EXPECT_EQ(sheet->Add(Filled(40, 40, Green)).uv, place.uv);
    EXPECT_THROW(sheet->Add(Picture(2049, 1)), std::length_error);
}

TEST(Sheet, NothingIsPaintedOnBakedPages) {
    PackedSheet sheet;
    EXPECT_EQ(sheet.AddPage("page.rgba"), 0);
    // Pictures added at run time get a page of their own and return to it, even after another
    // baked page has come in between.
    EXPECT_EQ(sheet.Add(Picture(32, 32)).layer, 1);
    EXPECT_EQ(sheet.AddPage("other.rgba"), 2);
    EXPECT_EQ(sheet.Add(Picture(32, 32)).layer, 1);
}

TEST(Sheet, NoTwoPicturesShareAPlace) {
    PackedSheet sheet;
    // A fixed seed, so that a failure comes back with the same steps.
    Random random(7);
    std::vector<SheetRegion> placed;
    for (int i = 0; i < 3000; ++i) {
        if (random.Value() < 0.4f && !placed.empty()) {
            // Moves a random region to the end, where it can be removed without shifting the
            // others.
            std::swap(random.Pick(placed), placed.back());
            sheet.Remove(placed.back());
            placed.pop_back();
        } else {
            SheetRegion region = sheet.Add(Picture(random.Range(1, 200), random.Range(1, 200)));
            for (const SheetRegion& other : placed)
                ASSERT_FALSE(other.layer == region.layer && other.uv.Overlaps(region.uv)) << i;
            placed.push_back(region);
        }
    }
    // About 600 regions are left, some 100 by 100 each, which is roughly one and a half pages;
    // three leave room for waste.
    EXPECT_LE(sheet.Layers(), 3);
    for (const SheetRegion& region : placed) sheet.Remove(region);
    int layers = sheet.Layers();
    // Once all is removed, each layer must be whole again. If the free pieces weren't joined, a
    // full-size picture would need a new layer.
    for (int i = 0; i < layers; ++i) sheet.Add(Picture(2048, 2048));
    EXPECT_EQ(sheet.Layers(), layers);
}

TEST_F(DrawingTest, APageThatIsCutOffCostsOnlyItsRest) {
    auto file = std::filesystem::path(testing::TempDir()) / "page.rgba";
    // 64 rows of a page and no more. The temporary stream closes at the end of the statement, so
    // the file is complete when it is read.
    std::ofstream(file, std::ios::binary) << std::string(Sheet::Size * 4 * 64, '\0');
    LogCapture log;
    int page = sheet->AddPage(file);
    sheet->Texture();
    EXPECT_TRUE(log.Has("page.rgba is no whole page"));
    // Row 8 lies in the part that exists and is clear, so the black background shows. Row 200 lies
    // in the missing part and comes out white. They are drawn at heights 1 and 25.
    for (float y : {8.f, 200.f}) {
        SpriteData part;
        part.region = {page, {Vec2{8, y} / Sheet::Size, Vec2{16, y + 8} / Sheet::Size}};
        AddSprite(batch, part, {{0, y / 8}, {8, y / 8 + 8}}, PackColor({}));
    }
    Picture picture = Draw();
    EXPECT_EQ(At(picture, 4, 63 - 5), "#000000");
    EXPECT_EQ(At(picture, 4, 63 - 29), "#FFFFFF");
}

TEST(Pictures, SurviveAFileAndRefuseRubbish) {
    auto file = std::filesystem::path(testing::TempDir()) / "picture.png";
    Picture picture(3, 2);
    picture.pixels = {255, 0, 0, 255, 64, 0, 32, 128, 0, 0, 0, 0, 1, 2, 3, 255, 0, 200, 0, 200, 9, 9, 9, 255};
    WritePng(picture, file);
    std::ifstream in(file, std::ios::binary);
    std::string bytes(std::istreambuf_iterator<char>(in), {});
    auto read = DecodePicture(bytes);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->pixels, picture.pixels);
    EXPECT_FALSE(DecodePicture("no picture"));
    EXPECT_FALSE(DecodePicture(""));
    // Cut off, and with a part that is said to be longer than the file.
    EXPECT_FALSE(DecodePicture(bytes.substr(0, bytes.size() - 20)));
    // 33 bytes are the signature (8) and the header part (25); after them comes a part that claims
    // over two billion bytes.
    EXPECT_FALSE(DecodePicture(bytes.substr(0, 33) + std::string("\x7F\xFF\xFF\xFFgAMA", 8)));
    std::string huge = bytes;
    // The width starts at byte 16 with its highest byte first, so a 1 here adds 65,536 to the 3.
    huge[17] = 1; // 65,539 pixels wide
    EXPECT_FALSE(DecodePicture(huge));

    Picture middle = SquareOf(picture);
    EXPECT_EQ(middle.width, 2);
    // One column of three is cut, and (3 - 2) / 2 is 0, so it goes on the right. The value is 200
    // there, and 2 and 9 in the neighbours, so a shift would show.
    EXPECT_EQ(middle.At(1, 1)[1], picture.At(1, 1)[1]);
    // In proportion the height would be 3 * 40 / 301, less than one pixel.
    Picture small = FittedInto(Picture(301, 3), 40);
    EXPECT_LE(small.width, 40);
    EXPECT_THROW(WritePng(picture, "/no/such/folder/picture.png"), std::runtime_error);
}

TEST_F(DrawingTest, PagesAreLoadedWhenTheyAreSeen) {
    auto folder = std::filesystem::path(testing::TempDir()) / "baked";
    std::filesystem::create_directories(folder / "atlas");
    std::ofstream(folder / "atlas/atlas.json") << R"({"pages":["a.rgba","b.rgba","c.rgba"],"sprites":{
        "map/hill":{"page":0,"width":8,"height":8},"shop/door":{"page":1,"width":8,"height":8},
        "shop/wall":{"page":2,"width":8,"height":8}}})";
    // The names of pages count from the folder above the one with the list.
    for (const char* page : {"a.rgba", "b.rgba", "c.rgba"})
        std::ofstream(folder / page, std::ios::binary) << std::string(Sheet::Size * Sheet::Size * 4 * 85 / 64, '\x7F');
    Sprites().Open(folder / "atlas/atlas.json", sheet);
    // Opening reads the list alone. PrepareFor then brings in the page that the batch shows, and
    // Prepare the pages of all names with that beginning, so the one with the hill stays out.
    EXPECT_EQ(sheet->Layers(), 0);
    AddSprite(batch, *Sprites().Find("shop/door"), {{0, 0}, {64, 64}}, PackColor({}));
    Sprites().PrepareFor(batch.Since(0));
    EXPECT_EQ(sheet->Layers(), 1);
    EXPECT_EQ(At(Draw(), 20, 20), "#7F7F7F");
    Sprites().Prepare("shop/");
    EXPECT_EQ(sheet->Layers(), 2);
    std::filesystem::remove_all(folder);
}

TEST(Catalogue, AFullSheetGivesUpThePageThatWasNotSeenForLongest) {
    auto folder = std::filesystem::path(testing::TempDir()) / "full";
    std::filesystem::create_directories(folder / "atlas");
    std::ofstream(folder / "atlas/atlas.json") << R"({"pages":["a.rgba","b.rgba","c.rgba"],"sprites":{
        "a":{"page":0,"width":8,"height":8},"b":{"page":1,"width":8,"height":8},"c":{"page":2,"width":8,"height":8}}})";
    auto sheet = std::make_shared<PackedSheet>();
    Sprites().Open(folder / "atlas/atlas.json", sheet);
    while (sheet->Layers() < PackedSheet::UsualLayers - 2) sheet->Add(Picture(Sheet::Size, Sheet::Size));
    // Draws the names as one frame and tells the layer of each. The layers are read after
    // PrepareFor, which puts the pages in place.
    auto layersOf = [](const std::vector<std::string>& names) {
        Batch batch;
        batch.BeginPass({});
        for (const std::string& name : names) AddSprite(batch, *Sprites().Find(name), {{0, 0}, {1, 1}}, 0);
        Sprites().PrepareFor(batch.Since(0));
        std::vector<int> layers;
        for (size_t i = 0; i < names.size(); ++i) layers.push_back(static_cast<int>(batch.Vertices()[i * 4].layer));
        return layers;
    };
    int last = PackedSheet::UsualLayers - 1;
    EXPECT_EQ(layersOf({"a", "b"}), (std::vector{last - 1, last}));
    EXPECT_EQ(layersOf({"a"}), std::vector{last - 1});
    // a was seen more recently than b, so c takes b's layer. In the next frame c is in use, so b
    // takes the layer of a.
    EXPECT_EQ(layersOf({"c"}), std::vector{last});
    EXPECT_EQ(layersOf({"b", "c"}), (std::vector{last - 1, last}));
    // With b and c both in this frame no page can go, so a gets a layer beyond the usual number.
    EXPECT_EQ(layersOf({"a", "b", "c"}), (std::vector{last + 1, last - 1, last})); // nothing that is seen now
    Sprites().Reset();
    std::filesystem::remove_all(folder);
}

TEST(Catalogue, ReadsTheBakedListAndReportsMissingNamesOnce) {
    auto folder = std::filesystem::path(testing::TempDir()) / "baked";
    std::filesystem::create_directories(folder / "atlas");
    auto list = folder / "atlas" / "atlas.json";
    std::ofstream(list) << R"({"pages":["atlas/page0.rgba"],"sprites":{"items/red":{"page":0,"x":8,"y":16,"width":176,
        "height":88,"pivot":[0.5,0.25],"border":[1,2,3,4],"pixelsPerUnit":88}}})";
    Sprites().Open(list, std::make_shared<PackedSheet>());
    Sprite red = Sprites().Find("items/red");
    // 176 and 88 pixels at 88 to the unit make 2 by 1. The pivot lies half across and a quarter
    // up, so the bounds reach from -0.25 to 0.75 in height.
    EXPECT_EQ(red->Size(), (Vec2{2, 1}));
    EXPECT_EQ(red->Bounds(), (Rect{{-1, -0.25f}, {1, 0.75f}}));
    EXPECT_EQ(red->border.top, 4);

    LogCapture log;
    Sprite missing, same;
    FromText("items/rde", missing);
    FromText("items/rde", same);
    EXPECT_EQ(missing, same);
    EXPECT_EQ(missing->name, "items/rde");
    ASSERT_EQ(log.Lines().size(), 1u);
    EXPECT_EQ(log.Lines()[0].message, "No picture is named \"items/rde\"");

    // The sprite names page 0 of an empty list, which is refused when the list is opened and not
    // later when it is drawn.
    std::ofstream(list) << R"({"pages":[],"sprites":{"items/red":{"page":0}}})";
    EXPECT_THROW(Sprites().Open(list, std::make_shared<PackedSheet>()), DataError);
    Sprites().Reset();
}

} // namespace
} // namespace engine

/*
 * Follows text from its tags to its quads: RichText parses styles, LayOutText places glyphs in a
 * box, and TextPainter draws them through a GlyphCache that keeps letters on a Sheet. The fixture
 * holds one format and one box, which a test changes before it lays out. A counting sheet stands
 * in for the real one, so that what is kept, reused and removed can be counted.
 */
#include <gmock/gmock.h>
#include <set>

#include "engine/storage/Folders.h"
#include "engine/text/LineBreaks.h"
#include "engine/text/TextPainter.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::FloatNear;

// Counts what lies in it instead of drawing.
class CountingSheet : public Sheet {
public:
    // Every picture gets a layer number of its own, from 1 upwards and never given twice, so a
    // region can be told by its layer alone.
    SheetRegion Add(const Picture&) override {
        layers.insert(++last);
        return {last, {{0, 0}, {1, 1}}};
    }
    // Fails the test if a region is removed twice or was never added.
    void Remove(const SheetRegion& region) override { EXPECT_EQ(layers.erase(region.layer), 1u); }

    std::set<int> layers;
    int last = 0;
};

struct TextTest : testing::Test {
    // Must stay before format, which takes a pointer to the default font as it is built.
    Fonts fonts{Folders::Find({}).shipped / "fonts/fonts.json"};
    TextFormat format{&fonts.Default()};
    Rect box{{0, 0}, {300, 100}};

    TextLayout LayOut(std::string_view text) { return LayOutText(RichText::Parse(text), format, box); }
};

// Each letter with its style: b, i, c for a colour, s for a size, p for a picture.
std::string Spelled(const RichText& text) {
    std::string out;
    for (size_t i = 0; i < text.characters.size(); ++i) {
        const LetterStyle& style = text.StyleAt(i);
        // The cast keeps one byte of a character, so this suits only texts in ASCII.
        out += text.characters[i] == RichText::Picture ? "[" + *style.sprite + "]"
                                                       : std::string(1, static_cast<char>(text.characters[i]));
        if (style.bold) out += 'b';
        if (style.italic) out += 'i';
        if (style.color) out += 'c';
        // 10 is just a size to compare with: a style without a size of its own gives it back
        // unchanged.
        if (style.SizeAt(10) != 10) out += 's';
    }
    return out;
}

TEST(RichTextTest, TagsGiveStylesAndAnythingElseStays) {
    // Tags may close in another order than they opened: in the second case B is bold and coloured,
    // C only bold. After the inner </size>, C goes back to 50%, not to the plain size. Tags that
    // are unknown or have bad values stay as text.
    const std::pair<const char*, const char*> cases[] = {
        {"X<b>Y</b>Z", "XYbZ"},
        {"<color=red>A<b>B</color>C</b>D", "AcBbcCbD"},
        {"<color=#00D0FF>A</color><color=#00D0FF80>B</color>", "AcBc"},
        {"<size=50%>A<size=24>B</size>C</size>D", "AsBsCsD"},
        {"<sprite name=coinIcon>+<sprite name=\"LevelComplete\"><sprite=0>", "[coinIcon]+[LevelComplete][0]"},
        {"X<br>Y", "X\nY"},
        {"<noparse><b>X</noparse><i>Y", "<b>XYi"},
        {"1 < 2 <3> <color=mud> <size=-1> </x> <", "1 < 2 <3> <color=mud> <size=-1> </x> <"},
    };
    for (auto [text, spelled] : cases) EXPECT_EQ(Spelled(RichText::Parse(text)), spelled) << text;
    // Hex 80 is 128, so the alpha is 128 / 255.
    EXPECT_EQ(*RichText::Parse("<color=#0000FF80>x").StyleAt(0).color, (Color{0, 0, 1, 128 / 255.f}));
    // A name passed through Literal is shown letter by letter, even if it holds </noparse>, while
    // the <br> on both sides still works.
    for (const char* name : {"<b>Max", "</noparse><i>", "<noparse>", "<"})
        EXPECT_EQ(Spelled(RichText::Parse("<br>" + RichText::Literal(name) + "<br>")), "\n" + std::string(name) + "\n");
}

TEST_F(TextTest, EveryLanguageOfTheGameHasItsLetters) {
    const char* texts[] = {"Levels & más ¡fácil! Größe œuvre",
                           "Съешь ещё этих мягких булок, Ёж",
                           "Zażółć gęślą jaźń Țară",
                           "مرحبا لديك",
                           "สวัสดีครั้ง",
                           "İğne şıp çöz",
                           "Thử thách tiếp Ế Ặ",
                           "∞ × ✓ ★ 3 000 %",
                           "Ελλάδα"};
    for (const char* text : texts) {
        // Glyph 0 is what a font gives for a character it doesn't have.
        for (const PlacedGlyph& glyph : LayOut(text).glyphs) EXPECT_NE(glyph.glyph, 0u) << text;
    }
}

TEST_F(TextTest, ArabicRunsFromTheRightAndJoinsItsLetters) {
    // The characters are numbered as written: 0 and 1 are the letters, 2 the blank, 3 and 4 the
    // digits. The glyphs come in the order they stand from left to right.
    auto glyphs = fonts.Default().Shape(U"سس 12", true);
    std::vector<uint32_t> order;
    for (const ShapedGlyph& glyph : glyphs) order.push_back(glyph.character);
    EXPECT_THAT(order, ElementsAre(3, 4, 2, 1, 0)); // the number still reads from the left
    EXPECT_NE(glyphs[3].glyph, glyphs[4].glyph);    // an end and a beginning look different
}

TEST_F(TextTest, LinesBreakBetweenWordsAndInsideThoseThatAreTooLong) {
    format.size = 30;
    EXPECT_EQ(LayOut("Collect all the fruit before the moves run out").lines, 3);
    // The empty line between two breaks counts as a line.
    EXPECT_EQ(LayOut("one\n\nthree").lines, 3);
    EXPECT_LE(LayOut("Donaudampfschifffahrtsgesellschaft").bounds.Size().x, 300);
    // The numbers are the places where words end, after 4, 3 and 2 characters; the last is the end
    // of the text.
    EXPECT_THAT(FindLineBreaks(U"ก่อนที่จะ"), ElementsAre(4, 7, 9)); // three Thai words, written without blanks
    format.wrap = false;
    TextLayout unbroken = LayOut("Collect all the fruit before the moves run out");
    EXPECT_EQ(unbroken.lines, 1);
    EXPECT_GT(unbroken.bounds.Size().x, 300);
}

TEST_F(TextTest, AutomaticSizeFillsTheBoxWithoutBreakingWords) {
    format.minSize = 10;
    format.maxSize = 60;
    // The box has room for more, so the largest size allowed decides.
    EXPECT_EQ(LayOut("24").size, 60);
    TextLayout fitted = LayOut("Überraschungsgeschenk");
    EXPECT_EQ(fitted.lines, 1);
    EXPECT_LE(fitted.bounds.Size().x, 300.1f);
    // The word may not be made much smaller than the box requires either.
    EXPECT_GT(fitted.bounds.Size().x, 280);
    box.max = {20, 20};
    // Shrinking stops at the smallest size, even if the word then still doesn't fit.
    EXPECT_EQ(LayOut("Überraschungsgeschenk").size, 10);
}

TEST_F(TextTest, TextStandsWhereItIsAligned) {
    format.size = 30;
    format.alignX = AlignX::Left;
    format.alignY = AlignY::Top;
    TextLayout text = LayOut("Go\nnow");
    EXPECT_EQ(text.bounds.min.x, 0);
    // y grows upwards, so the top of the box is its max.
    EXPECT_EQ(text.bounds.max.y, 100);
    format.alignX = AlignX::Right;
    format.alignY = AlignY::Bottom;
    text = LayOut("Go\nnow");
    EXPECT_THAT(text.bounds.max.x, FloatNear(300, 0.01f));
    EXPECT_THAT(text.bounds.min.y, FloatNear(0, 0.01f));
    // Measuring takes a width instead of a box and must agree with the layout, or layouts would
    // reserve the wrong room.
    Vec2 wanted = MeasureText(RichText::Parse("Go\nnow"), format, 1000);
    EXPECT_THAT(wanted.y, FloatNear(text.bounds.Size().y, 0.01f));
    EXPECT_THAT(wanted.x, FloatNear(text.bounds.Size().x, 0.01f));
}

TEST_F(TextTest, OutlinesLieBelowAllLettersAndTagsColourOnlyLetters) {
    CountingSheet sheet;
    {
        GlyphCache cache(sheet);
        TextPainter painter(cache, fonts);
        TextLook look{{.outline = 3, .outlineColor = {0, 0, 0}}, {}, 0.5f};
        Batch batch;
        painter.Paint(LayOut("A<color=red>B"), look, 1, batch);
        // Two outlines first, then two letters. Were they drawn letter by letter, the outline of B
        // could cover A.
        ASSERT_EQ(batch.Mark(), 4u);
        auto quad = [&](int index) { return batch.Vertices()[index * 4]; };
        // The look's 0.5 gives letters an alpha of 0.5 and outlines 0.25, its square. The red tag
        // leaves the outline of B black.
        EXPECT_EQ(quad(0).color, PackColor({0, 0, 0, 0.25f}));
        EXPECT_EQ(quad(1).color, PackColor({0, 0, 0, 0.25f}));
        EXPECT_EQ(quad(2).color, PackColor({1, 1, 1, 0.5f}));
        EXPECT_EQ(quad(3).color, PackColor({1, 0, 0, 0.5f}));
        EXPECT_LT(quad(0).position.x, quad(2).position.x - 2);
        // What was drawn once is used again. A player's name may hold the sign that stands for pictures.
        painter.Paint(LayOut("AB A\xEF\xBF\xBC"), look, 1, batch);
        // A, B and the picture sign take a letter and an outline each, which makes 6. The repeated
        // A adds nothing, nor does the blank.
        EXPECT_EQ(sheet.layers.size(), 6u);
    }
    // The cache ended with the block above and must have given back everything it put on the
    // sheet.
    EXPECT_TRUE(sheet.layers.empty());
}

TEST_F(TextTest, LettersUnseenForLongMakeRoom) {
    CountingSheet sheet;
    GlyphCache cache(sheet);
    FontFace* face = LayOut("A").glyphs[0].face;
    uint32_t glyph = LayOut("A").glyphs[0].glyph;
    // 150 sizes from 100 to 398, and the same again with an outline, make the 300 entries expected
    // below.
    for (int size = 100; size < 400; size += 2) cache.Get(*face, glyph, static_cast<float>(size), 0, false);
    for (int size = 100; size < 400; size += 2) cache.Get(*face, glyph, static_cast<float>(size), 4, false);
    size_t all = cache.Count();
    // Only the letter of size 200 is asked for again in each frame. The other 299 grow old and
    // have to leave both the cache and the sheet.
    for (int frame = 0; frame < 700; ++frame) {
        cache.NextFrame();
        cache.Get(*face, glyph, 200, 0, false);
    }
    EXPECT_EQ(all, 300u);
    EXPECT_EQ(cache.Count(), 1u);
    EXPECT_EQ(sheet.layers.size(), 1u);
}

TEST_F(TextTest, AnEllipsisStandsForWhatFindsNoRoom) {
    format.size = 30;
    format.ellipsis = true;
    // A text that fits is left without an ellipsis.
    EXPECT_EQ(LayOut("Short").glyphs.size(), 5u);
    const char* text = "Collect all the <b>fruit</b> before the moves run out, or the goose will be sad";
    TextLayout lines = LayOut(text);
    // The text needs more lines than the box can hold, so it is cut after the second.
    EXPECT_EQ(lines.lines, 2);
    EXPECT_LE(lines.bounds.Size().y, 100);
    format.wrap = false;
    TextLayout line = LayOut(text);
    EXPECT_EQ(line.lines, 1);
    EXPECT_LE(line.bounds.Size().x, 300.1f);
    EXPECT_GT(line.bounds.Size().x, 250);
    // With wrapping off the cut comes at the box's width, and the last glyph is the ellipsis
    // itself.
    EXPECT_EQ(line.glyphs.back().glyph, LayOut("\u2026").glyphs[0].glyph);
    box.max = {2, 2};
    // Even a box too small for any letter keeps one glyph instead of coming out empty.
    EXPECT_EQ(LayOut(text).glyphs.size(), 1u);
}

} // namespace
} // namespace engine

/*
 * Breaks a text into lines and places its glyphs in a box. A Flow shapes the paragraphs once for
 * widths relative to letter size, then can break the same text again at many sizes. LayOutText
 * picks the size, cuts the text where an ellipsis is wanted, then breaks and places it;
 * MeasureText stops after breaking and returns the room taken. Break fills the lines that Size and
 * Place read, so it has to run first, with the size in question.
 */
#include "engine/text/TextLayout.h"

#include <algorithm>
#include <limits>

#include "engine/text/LineBreaks.h"

namespace engine {
namespace {

// As a width it is never exceeded, so without wrapping a paragraph stays on one line.
constexpr float Endless = std::numeric_limits<float>::infinity();
constexpr float Tolerance = 0.01f;
constexpr float SizeStep = 0.5f;

struct Paragraph {
    size_t begin;
    size_t end;
    bool rightToLeft;
    std::vector<size_t> breaks{}; // found when a line is first too long
};

struct Line {
    size_t begin;
    size_t end;
    bool rightToLeft;
    float width;
    float size; // of its largest letter
};

// Breaks a text into lines, as often as the search for its size takes. Widths are measured once.
class Flow {
public:
    // Text and format are kept by reference and must outlive the Flow. An empty text still gives
    // one empty paragraph, and so does the end of a text after a final newline: "a\n" becomes 0 to
    // 1 and 2 to 2.
    Flow(const RichText& text, const TextFormat& format)
        : text(text), format(format), advances(text.characters.size()) {
        std::u32string_view all = text.characters;
        for (size_t begin = 0; begin <= all.size();) {
            size_t end = std::min(all.find(U'\n', begin), all.size());
            std::u32string_view part = all.substr(begin, end - begin);
            paragraphs.push_back({begin, end, HasRightToLeft(part) && RunsRightToLeft(part)});
            Measure(paragraphs.back());
            begin = end + 1;
        }
    }

    void Break(float size, float width) {
        lines.clear();
        wholeWords = true;
        for (Paragraph& paragraph : paragraphs) BreakParagraph(paragraph, size, format.wrap ? width : Endless);
    }

    // Even the smallest box has one line.
    bool Fits(float size, Vec2 room) {
        Break(size, room.x);
        Vec2 taken = Size();
        return taken.x <= room.x + Tolerance && (lines.size() == 1 || taken.y <= room.y + Tolerance);
    }

    // Tries the steps between the two sizes by halving. With 12 and 36 there are steps 0 to 48,
    // and the first try is step 24, which is size 24. The smallest size is returned untested when
    // nothing larger fits. The lines left behind belong to the last try, not to the result.
    float LargestFitting(Vec2 room) {
        auto fits = [&](float size) {
            Break(size, room.x);
            Vec2 taken = Size();
            // A size at which a word had to be split counts as too large, even if the pieces fit.
            return wholeWords && taken.x <= room.x + Tolerance && taken.y <= room.y + Tolerance;
        };
        if (fits(format.maxSize)) return format.maxSize;
        int low = 0, high = static_cast<int>((format.maxSize - format.minSize) / SizeStep) + 1;
        while (high - low > 1) {
            int middle = (low + high) / 2;
            (fits(format.minSize + static_cast<float>(middle) * SizeStep) ? low : high) = middle;
        }
        return format.minSize + static_cast<float>(low) * SizeStep;
    }

    Vec2 Size() const {
        Vec2 size;
        for (const Line& line : lines) {
            size.x = std::max(size.x, line.width);
            // Line spacing counts between lines only: two lines of height 10 with a spacing of 1.5
            // take 25, not 30.
            size.y += HeightOf(line) * (&line == &lines.back() ? 1 : format.lineSpacing);
        }
        return size;
    }

    TextLayout Place(float size, const Rect& box) {
        TextLayout layout;
        layout.styles = text.styles;
        layout.size = size;
        layout.lines = static_cast<int>(lines.size());
        layout.glyphs.reserve(text.characters.size());
        Vec2 taken = Size(), room = box.Size();
        // y grows upwards, so lines are placed from the top down by subtracting.
        float top = format.alignY == AlignY::Top      ? box.max.y
                    : format.alignY == AlignY::Middle ? box.Center().y + taken.y / 2
                                                      : box.min.y + taken.y;
        // The sides start swapped, so that the first line sets both of them.
        layout.bounds = {{box.max.x, top - taken.y}, {box.min.x, top}};
        for (const Line& line : lines) {
            float spare = room.x - line.width;
            // The alignment counts 0, 1, 2 from the left: a spare 40 moves the line by 0, 20 or
            // 40. A line too wide has negative spare room and, when centred, hangs over both
            // edges.
            float left = box.min.x + spare * static_cast<float>(format.alignX) / 2;
            layout.bounds.min.x = std::min(layout.bounds.min.x, left);
            layout.bounds.max.x = std::max(layout.bounds.max.x, left + line.width);
            PlaceLine(line, {left, top - format.font->Ascent() * line.size}, size, layout);
            top -= HeightOf(line) * format.lineSpacing;
        }
        return layout;
    }

private:
    static float HeightOf(const Line& line) { return line.size * Font::LineHeight; }

    float WidthOf(size_t character, float size) const {
        return advances[character] * text.StyleAt(character).SizeAt(size);
    }

    bool IsBlank(size_t character) const { return text.characters[character] == ' '; }

    // Glyphs name their character counted from `begin`. Where the style has a sprite, the font's
    // glyph gives way to one without a face, which keeps room for the picture.
    std::vector<ShapedGlyph> Shape(size_t begin, size_t end, bool rightToLeft) const {
        auto part = std::u32string_view(text.characters).substr(begin, end - begin);
        std::vector<ShapedGlyph> glyphs = format.font->Shape(part, rightToLeft);
        for (ShapedGlyph& glyph : glyphs) {
            if (text.StyleAt(begin + glyph.character).sprite)
                glyph = {nullptr, 0, glyph.character, TextLayout::PictureRoom, {}};
        }
        return glyphs;
    }

    void Measure(const Paragraph& paragraph) {
        for (const ShapedGlyph& glyph : Shape(paragraph.begin, paragraph.end, paragraph.rightToLeft)) {
            // Added up, since several glyphs can belong to one character; a character without a
            // glyph of its own stays at 0.
            advances[paragraph.begin + glyph.character] += glyph.advance;
        }
    }

    void BreakParagraph(Paragraph& paragraph, float size, float width) {
        size_t begin = paragraph.begin;
        // 0 can mean "the rest fits" because a real end always lies after `begin`.
        while (size_t end = EndOfLine(paragraph, begin, size, width)) {
            AddLine(paragraph, begin, end, size);
            begin = end;
        }
        AddLine(paragraph, begin, paragraph.end, size);
    }

    // Where the line that starts at `begin` has to end, or 0 where the rest fits. Blanks may hang over the edge.
    size_t EndOfLine(Paragraph& paragraph, size_t begin, float size, float width) {
        float x = 0;
        size_t i = begin;
        for (; i < paragraph.end; ++i) {
            x += WidthOf(i, size);
            if (x > width + Tolerance && !IsBlank(i)) break;
        }
        if (i == paragraph.end) return 0;
        if (paragraph.breaks.empty()) FindBreaks(paragraph);
        // Finds the last break at or before the character that ran over. If breaks lie at 4 and 8
        // and character 6 is too far right, the line ends at 4.
        auto after = std::ranges::upper_bound(paragraph.breaks, i);
        if (after != paragraph.breaks.begin() && *(after - 1) > begin) return *(after - 1);
        // No break lies within the line, so the word itself is split before the character that ran
        // over. At least one character is taken even if it is too wide, or the loop would never
        // advance.
        wholeWords = false;
        return std::max(i, begin + 1) < paragraph.end ? std::max(i, begin + 1) : 0;
    }

    void FindBreaks(Paragraph& paragraph) const {
        auto part = std::u32string_view(text.characters).substr(paragraph.begin, paragraph.end - paragraph.begin);
        paragraph.breaks = FindLineBreaks(part);
        for (size_t& at : paragraph.breaks) at += paragraph.begin;
    }

    void AddLine(const Paragraph& paragraph, size_t begin, size_t end, float size) {
        while (end > begin && IsBlank(end - 1)) --end;
        // Hanging blanks are already cut off and don't count in the width. An empty line takes the
        // text's size, as it has no letter to give it a height.
        Line line{begin, end, paragraph.rightToLeft, 0, begin == end ? size : 0};
        for (size_t i = begin; i < end; ++i) {
            line.width += WidthOf(i, size);
            line.size = std::max(line.size, text.StyleAt(i).SizeAt(size));
        }
        lines.push_back(line);
    }

    void PlaceLine(const Line& line, Vec2 pen, float textSize, TextLayout& layout) const {
        // Shaped anew for each line, because letters can join or change order differently once the
        // paragraph is broken.
        for (const ShapedGlyph& glyph : Shape(line.begin, line.end, line.rightToLeft)) {
            size_t character = line.begin + glyph.character;
            float size = text.StyleAt(character).SizeAt(textSize);
            Vec2 position = pen + glyph.offset * size;
            // Moves from the pen to the picture's middle: half its room to the right and half the
            // height of a capital up.
            if (!glyph.face) position += Vec2{glyph.advance, format.font->CapHeight()} * (size / 2);
            layout.glyphs.push_back({glyph.face, glyph.glyph, position, size, text.styleOf[character]});
            pen.x += glyph.advance * size;
        }
    }

    const RichText& text;
    const TextFormat& format;
    std::vector<float> advances; // of each character, in parts of its size
    std::vector<Paragraph> paragraphs;
    std::vector<Line> lines;
    bool wholeWords = true;
};

RichText WithEllipsis(const RichText& text, size_t length) {
    while (length > 0 && text.characters[length - 1] == ' ') --length;
    RichText cut = text;
    cut.characters.resize(length);
    cut.styleOf.resize(length);
    auto isLetter = [&](uint16_t style) { return !text.styles[style].sprite; };
    // The ellipsis looks like the last letter that is kept. The style of a picture would turn it
    // into a picture too.
    auto last = std::find_if(cut.styleOf.rbegin(), cut.styleOf.rend(), isLetter);
    uint16_t style = last == cut.styleOf.rend() ? 0 : *last;
    cut.characters += U'\u2026';
    cut.styleOf.push_back(style);
    return cut;
}

// As much of it as there is room for.
RichText Shortened(const RichText& text, const TextFormat& format, float size, Vec2 room) {
    // The whole text is known not to fit, so `high` is never the answer. With no room even for one
    // character, the ellipsis stands alone.
    size_t low = 0, high = text.characters.size();
    while (high - low > 1) {
        size_t middle = (low + high) / 2;
        RichText cut = WithEllipsis(text, middle);
        (Flow(cut, format).Fits(size, room) ? low : high) = middle;
    }
    return WithEllipsis(text, low);
}

} // namespace

TextLayout LayOutText(const RichText& text, const TextFormat& format, const Rect& box) {
    Flow flow(text, format);
    float size = format.maxSize > 0 ? flow.LargestFitting(box.Size()) : format.size;
    if (format.ellipsis && !flow.Fits(size, box.Size())) {
        TextFormat given = format;
        // With ellipsis and automatic size off, the call below goes one level deep and keeps the
        // size already found.
        given.ellipsis = false;
        given.maxSize = 0;
        given.size = size;
        return LayOutText(Shortened(text, given, size, box.Size()), given, box);
    }
    // Needed even after a search, which may have ended on a size that was too large.
    flow.Break(size, box.Size().x);
    return flow.Place(size, box);
}

Vec2 MeasureText(const RichText& text, const TextFormat& format, float width) {
    Flow flow(text, format);
    // An automatic size asks for the room of its largest, since the box isn't known yet.
    flow.Break(format.maxSize > 0 ? format.maxSize : format.size, width);
    return flow.Size();
}

} // namespace engine

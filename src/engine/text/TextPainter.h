#pragma once

#include <array>
#include <functional>
#include <optional>
#include <vector>

#include "engine/text/Fonts.h"
#include "engine/text/GlyphCache.h"
#include "engine/text/TextLayout.h"

namespace engine {

// What can change about a text without laying it out again.
struct TextLook {
    TextStyle style;
    // Over the whole text: bottom left, top left, top right, bottom right.
    std::array<Color, 4> corners;
    float alpha = 1;
};

// A piece of the sheet to be drawn; corners in the order of TextLook::corners.
struct TextQuad {
    SheetRegion region;
    std::array<Vec2, 4> corners;
    std::array<Color, 4> colors;
};

// Turns a text that was laid out into quads: all shadows first, then all outlines, then the letters, so that no letter
// lies under the outline of its neighbour.
class TextPainter {
public:
    // The place of a picture in the sheet, by the name in its tag.
    using Pictures = std::function<std::optional<SheetRegion>(std::string_view)>;

    TextPainter(GlyphCache& glyphs, Pictures pictures) : glyphs(glyphs), pictures(std::move(pictures)) {}

    // `pixelsPerUnit` tells how large the text appears on the screen: letters are drawn for that size.
    void Paint(const TextLayout& layout, const TextLook& look, float pixelsPerUnit, std::vector<TextQuad>& quads);

private:
    struct Pass;

    void PaintGlyph(const PlacedGlyph& glyph, const LetterStyle& style, const Pass& pass, std::vector<TextQuad>& quads);
    void PaintPicture(const PlacedGlyph& glyph, const LetterStyle& style, const Pass& pass,
                      std::vector<TextQuad>& quads);

    GlyphCache& glyphs;
    Pictures pictures;
};

} // namespace engine

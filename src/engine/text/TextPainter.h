#pragma once

#include <array>

#include "engine/graphics/Batch.h"
#include "engine/text/Fonts.h"
#include "engine/text/GlyphCache.h"
#include "engine/text/TextLayout.h"

namespace engine {

// What can change about a text without laying it out again.
struct TextLook {
    TextStyle style;
    // Over the whole text: bottom left, bottom right, top right, top left.
    std::array<Color, 4> corners;
    float alpha = 1;
};

// Turns a text that was laid out into quads: all shadows first, then all outlines, then the letters, so that no letter
// lies under the outline of its neighbour.
class TextPainter {
public:
    TextPainter(GlyphCache& glyphs, const Fonts& fonts) : glyphs(glyphs), fonts(fonts) {}

    // `pixelsPerUnit` tells how large the text appears on the screen: letters are drawn for that size.
    void Paint(const TextLayout& layout, const TextLook& look, float pixelsPerUnit, Batch& batch);

private:
    struct Pass;

    void PaintGlyph(const PlacedGlyph& glyph, const LetterStyle& style, const Pass& pass);
    void PaintPicture(const PlacedGlyph& glyph, const LetterStyle& style, const Pass& pass);

    GlyphCache& glyphs;
    const Fonts& fonts;
};

} // namespace engine

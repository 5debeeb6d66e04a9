#pragma once

#include <vector>

#include "engine/fields/Enum.h"
#include "engine/text/Font.h"
#include "engine/text/RichText.h"

namespace engine {

ENUM(AlignX, Left, Center, Right)
ENUM(AlignY, Top, Middle, Bottom)

// How a text is to fill its box. What doesn't fit runs over the edge, or is left out with an ellipsis in its place.
struct TextFormat {
    Font* font = nullptr;
    float size = 36;
    // With a largest size given, the text takes the largest one between the two at which it fits.
    float minSize = 0;
    float maxSize = 0;
    bool wrap = true;
    bool ellipsis = false;
    float lineSpacing = 1;
    AlignX alignX = AlignX::Center;
    AlignY alignY = AlignY::Middle;

    bool operator==(const TextFormat&) const = default;
};

// A letter in its place. The position is that of the pen, on the base line; a picture has no face, and its position is
// the middle of it.
struct PlacedGlyph {
    FontFace* face = nullptr;
    uint32_t glyph = 0;
    Vec2 position;
    float size = 0;
    uint16_t style = 0; // in TextLayout::styles
};

// A text laid out in a box, in the units of the box. Colours, outlines and pixels come in when it is painted, so it
// stays as it is while these change.
struct TextLayout {
    // Width and height of a picture in a text, in parts of the text size.
    static constexpr float PictureSize = 1.2f;
    static constexpr float PictureRoom = 1.4f; // with some air at its sides

    std::vector<PlacedGlyph> glyphs;
    std::vector<LetterStyle> styles;
    Rect bounds;
    float size = 0; // the one chosen, where the size is automatic
    int lines = 0;
};

TextLayout LayOutText(const RichText& text, const TextFormat& format, const Rect& box);
// The room that the text would like to have, in lines no wider than `width`.
Vec2 MeasureText(const RichText& text, const TextFormat& format, float width);

} // namespace engine

#pragma once

#include "engine/World.h"
#include "engine/text/TextPainter.h"

namespace engine {

// What the texts of one world share: the fonts and the letters drawn so far.
class TextTools : public Service {
public:
    explicit TextTools(World& world);

    Fonts fonts;
    GlyphCache glyphs;
    TextPainter painter{glyphs, fonts};
};

} // namespace engine

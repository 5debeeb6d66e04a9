#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/graphics/Picture.h"

struct FT_FaceRec_;
struct FT_LibraryRec_;

namespace engine {

// A letter drawn in white, and where its picture lies, in pixels: `left` of the pen, `top` above the base line.
struct GlyphPicture {
    Picture picture;
    int left = 0;
    int top = 0;
};

// One font file. It tells which characters it has and draws its glyphs at any size, plain or fattened for an outline.
class FontFace {
public:
    // The size, in pixels, at which text is measured: large, so that rounding does not show.
    static constexpr int ShapingSize = 256;

    // Throws DataError where the file can't be read. The id tells faces apart in the glyph cache.
    FontFace(std::shared_ptr<FT_LibraryRec_> library, const std::string& path, int id);

    bool Has(char32_t character) const;
    // Of a capital letter, in parts of the text size.
    float CapHeight() const;
    // `outline` is how many pixels the letter grows on every side.
    GlyphPicture Draw(uint32_t glyph, float pixelSize, float outline, bool bold);
    // Ready for measuring text.
    FT_FaceRec_* ForShaping();

    const int id;

private:
    void SetSize(float pixels);

    std::shared_ptr<FT_LibraryRec_> library;
    std::unique_ptr<FT_FaceRec_, int (*)(FT_FaceRec_*)> face;
    bool isThin = false; // the file has regular letters only
    int size = 0;        // in 64ths of a pixel
};

} // namespace engine

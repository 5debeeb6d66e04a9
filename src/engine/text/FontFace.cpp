/*
 * Opens a font file with FreeType and turns its glyphs into white pictures. Drawing loads an
 * unhinted outline, thickens it for bold or thin faces, grows it for an outline, renders it and
 * copies the coverage. The FreeType face holds one size at a time, shared by drawing and shaping,
 * so both set it before use. Only opening a file throws; a glyph that can't be loaded or rendered
 * comes back as an empty picture.
 */
#include "engine/text/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include FT_TRUETYPE_TABLES_H

#include <algorithm>
#include <cmath>

#include "engine/fields/DataError.h"

namespace engine {
namespace {

// Hinting would bend the letters differently at each size, and bitmaps stored in the file could be
// neither thickened nor stroked.
constexpr int PlainOutline = FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP;
// Both strengths are shares of the text size and add up: bold at 40 pixels adds 1.4 pixels, and
// 4.2 where the face is thin too.
constexpr float BoldStrength = 0.035f;
constexpr float MissingStrength = 0.07f; // from a regular font to the fat letters of the others

struct GlyphDeleter {
    void operator()(FT_Glyph glyph) const { FT_Done_Glyph(glyph); }
};
using GlyphPtr = std::unique_ptr<FT_GlyphRec_, GlyphDeleter>;

// The letter grown by `width` pixels on every side, round at the corners.
void Fatten(FT_Library library, GlyphPtr& glyph, float width) {
    FT_Stroker made = nullptr;
    if (FT_Stroker_New(library, &made)) return;
    std::unique_ptr<FT_StrokerRec_, void (*)(FT_Stroker)> stroker(made, FT_Stroker_Done);
    // FreeType counts in 64ths of a pixel, so a width of 1.5 becomes a radius of 96.
    FT_Stroker_Set(made, std::lround(width * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph fat = glyph.get();
    // The border is a new glyph and the old one stays with its pointer until the reset, so on
    // failure the letter is kept as it was.
    if (FT_Glyph_StrokeBorder(&fat, made, false, false)) return;
    glyph.reset(fat);
}

// White, with one clear pixel around, so that the letter stays smooth where it is scaled a little.
GlyphPicture ToPicture(const FT_BitmapGlyph glyph) {
    const FT_Bitmap& bitmap = glyph->bitmap;
    GlyphPicture result;
    if (bitmap.width == 0 || bitmap.rows == 0) return result;
    int width = static_cast<int>(bitmap.width), height = static_cast<int>(bitmap.rows);
    result.picture = Picture(width + 2, height + 2);
    // The clear rim moves the corner of the picture out by one pixel: left 3 and top 20 become 2
    // and 21.
    result.left = glyph->left - 1;
    result.top = glyph->top + 1;
    for (int y = 0; y < height; ++y) {
        // Rows are found by pitch, as FreeType may pad them beyond the width.
        const uint8_t* from = bitmap.buffer + static_cast<ptrdiff_t>(y) * bitmap.pitch;
        uint8_t* to = result.picture.At(1, y + 1);
        // Coverage fills all four bytes, which makes white already multiplied by its alpha.
        for (int x = 0; x < width; ++x, to += 4) std::fill_n(to, 4, from[x]);
    }
    return result;
}

} // namespace

FontFace::FontFace(std::shared_ptr<FT_LibraryRec_> library, const std::string& path, int id)
    : id(id), library(std::move(library)), face(nullptr, FT_Done_Face) {
    FT_Face opened = nullptr;
    // The parameter was moved into the member by now, so the member has to be used here.
    if (FT_New_Face(this->library.get(), path.c_str(), 0, &opened)) throw DataError(path, 0, "not a font");
    face.reset(opened);
    auto* table = static_cast<TT_OS2*>(FT_Get_Sfnt_Table(opened, FT_SFNT_OS2));
    isThin = table && table->usWeightClass < 600;
}

bool FontFace::Has(char32_t character) const { return FT_Get_Char_Index(face.get(), character) != 0; }

float FontFace::CapHeight() const {
    auto* table = static_cast<TT_OS2*>(FT_Get_Sfnt_Table(face.get(), FT_SFNT_OS2));
    // The height of capitals is in this table only from version 2 on; without it a usual share
    // stands in.
    if (!table || table->version < 2 || table->sCapHeight <= 0) return 0.7f;
    return static_cast<float>(table->sCapHeight) / static_cast<float>(face->units_per_EM);
}

void FontFace::SetSize(float pixels) {
    // At least one pixel, whatever was asked for.
    int wanted = std::max(static_cast<int>(std::lround(pixels * 64)), 64);
    if (wanted == size) return;
    size = wanted;
    // At 72 dots per inch a point is a pixel, so the size needs no conversion.
    FT_Set_Char_Size(face.get(), 0, size, 72, 72);
}

// The face stays owned here, and the next Draw may change its size, so shaping has to be done
// before that.
FT_FaceRec_* FontFace::ForShaping() {
    SetSize(ShapingSize);
    return face.get();
}

GlyphPicture FontFace::Draw(uint32_t index, float pixelSize, float outline, bool bold) {
    SetSize(pixelSize);
    if (FT_Load_Glyph(face.get(), index, PlainOutline)) return {};
    FT_GlyphSlot slot = face->glyph;
    if ((bold || isThin) && slot->format == FT_GLYPH_FORMAT_OUTLINE) {
        float share = (bold ? BoldStrength : 0) + (isThin ? MissingStrength : 0);
        FT_Pos strength = std::lround(pixelSize * share * 64);
        FT_Outline_Embolden(&slot->outline, strength);
        // Thickening pushes the outline to the right and up; half the strength back keeps the
        // letter centred.
        FT_Outline_Translate(&slot->outline, -strength / 2, -strength / 2);
    }
    FT_Glyph loaded = nullptr;
    if (FT_Get_Glyph(slot, &loaded)) return {};
    GlyphPtr glyph(loaded);
    if (outline > 0) Fatten(library.get(), glyph, outline);
    FT_Glyph drawn = glyph.get();
    if (FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, nullptr, false)) return {};
    GlyphPtr bitmap(drawn);
    return ToPicture(reinterpret_cast<FT_BitmapGlyph>(drawn));
}

} // namespace engine

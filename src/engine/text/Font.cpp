/*
 * Text becomes positioned glyphs in units of the font size, so one result serves all sizes.
 * `Shape` cuts plain left-to-right text into small pieces and takes text with right-to-left parts
 * whole; both go through `Remembered`, which calls `ShapeAnew` for what it doesn't know. There
 * `ChooseFaces` picks a face for each character before Raqm lays out the text.
 */
#include "engine/text/Font.h"

#include <algorithm>
#include <fribidi.h>
#include <raqm.h>

#include "engine/text/RichText.h"

namespace engine {
namespace {

// The limit holds for each direction separately, as each has its own memory.
constexpr size_t MostWords = 4000;
constexpr float CommonCapHeight = 0.7f;

bool IsDigit(char32_t c) { return c >= '0' && c <= '9'; }

// These look the same in every font: they stay with the letters before them, so that runs are long.
bool JoinsAnyFace(char32_t c) {
    return c == ' ' || c == RichText::Picture || c == 0xA0 || (c >= 0x200B && c <= 0x200F) ||
           (c >= 0xFE00 && c <= 0xFE0F);
}

// A word, a blank or a single digit: what is remembered as a piece.
std::u32string_view FirstPiece(std::u32string_view text) {
    // The text must not be empty. "Lv 12" gives the pieces "Lv", " ", "1" and "2", so a changing
    // number needs no more than ten remembered digits. Pieces are shaped apart, so kerning and
    // ligatures don't cross their borders.
    size_t length = 1;
    if (IsDigit(text[0]) || text[0] == ' ') return text.substr(0, 1);
    while (length < text.size() && !IsDigit(text[length]) && text[length] != ' ') ++length;
    return text.substr(0, length);
}

} // namespace

bool HasRightToLeft(std::u32string_view text) {
    return std::ranges::any_of(text, [](char32_t c) {
        // Latin, Greek and Cyrillic letters end here, before the longer list of ranges. Direction
        // controls such as U+202E count as well, so a yes can come from text without any
        // right-to-left letter.
        if (c < 0x590) return false;
        return c < 0x900 || c == 0x200F || (c >= 0x202A && c <= 0x202E) || (c >= 0x2066 && c <= 0x2069) ||
               (c >= 0xFB1D && c < 0xFE00) || (c >= 0xFE70 && c < 0xFF00) || (c >= 0x10800 && c < 0x11000) ||
               (c >= 0x1E800 && c < 0x1F000);
    });
}

bool RunsRightToLeft(std::u32string_view paragraph) {
    for (char32_t c : paragraph) {
        FriBidiCharType type = fribidi_get_bidi_type(c);
        // The first letter decides; digits, blanks and punctuation before it are passed over. A
        // paragraph without letters runs left to right.
        if (FRIBIDI_IS_LETTER(type)) return FRIBIDI_IS_RTL(type);
    }
    return false;
}

Font::Font(std::string name, std::vector<std::shared_ptr<FontFace>> faces)
    : name(std::move(name)),
      faces(std::move(faces)),
      capHeight(this->faces.empty() ? CommonCapHeight : this->faces.front()->CapHeight()) {}

std::vector<ShapedGlyph> Font::Shape(std::u32string_view text, bool rightToLeft) {
    // The order of such text depends on its neighbours, so it can't be put together from separate
    // pieces.
    if (rightToLeft || HasRightToLeft(text)) return Remembered(text, rightToLeft);
    std::vector<ShapedGlyph> result;
    for (size_t start = 0; start < text.size();) {
        std::u32string_view piece = FirstPiece(text.substr(start));
        for (ShapedGlyph glyph : Remembered(piece, false)) {
            // Indices in a remembered piece count from its own start: the "2" of "Lv 12" has 0
            // there and becomes 4. The loop variable is a copy, so the remembered glyphs stay
            // unchanged.
            glyph.character += static_cast<uint32_t>(start);
            result.push_back(glyph);
        }
        start += piece.size();
    }
    return result;
}

const std::vector<ShapedGlyph>& Font::Remembered(std::u32string_view text, bool rightToLeft) {
    Words& known = words[rightToLeft];
    if (auto word = known.find(text); word != known.end()) return word->second;
    // Everything goes at once when the memory is full, before the new entry is added. A reference
    // from an earlier call may end here, so callers must not keep it across another call.
    if (known.size() >= MostWords) known.clear();
    return known.emplace(text, ShapeAnew(text, rightToLeft)).first->second;
}

std::vector<FontFace*> Font::ChooseFaces(std::u32string_view text) const {
    std::vector<FontFace*> chosen(text.size());
    FontFace* current = nullptr;
    for (size_t i = 0; i < text.size(); ++i) {
        bool isMark = FRIBIDI_IS_EXPLICIT_OR_BN_OR_NSM(fribidi_get_bidi_type(text[i]));
        // A mark stays with the face of its letter where that face has it, so that both are shaped
        // in one run. Anything else goes to the first face that has the character, or to the very
        // first face where none does. `faces` must not be empty.
        if (!current || !(JoinsAnyFace(text[i]) || (isMark && current->Has(text[i])))) {
            auto owner = std::ranges::find_if(faces, [&](const auto& face) { return face->Has(text[i]); });
            current = (owner == faces.end() ? faces.front() : *owner).get();
        }
        chosen[i] = current;
    }
    return chosen;
}

std::vector<ShapedGlyph> Font::ShapeAnew(std::u32string_view text, bool rightToLeft) {
    std::vector<ShapedGlyph> result;
    if (faces.empty()) {
        // Without a face each character still takes half the font size in width, so text can be
        // measured.
        for (uint32_t i = 0; i < text.size(); ++i) result.push_back({nullptr, 0, i, 0.5f, {}});
        return result;
    }
    std::vector<FontFace*> chosen = ChooseFaces(text);
    std::unique_ptr<raqm_t, void (*)(raqm_t*)> shaper(raqm_create(), raqm_destroy);
    std::vector<uint32_t> characters(text.begin(), text.end());
    if (!shaper || !raqm_set_text(shaper.get(), characters.data(), characters.size())) return result;
    raqm_set_par_direction(shaper.get(), rightToLeft ? RAQM_DIRECTION_RTL : RAQM_DIRECTION_LTR);
    for (size_t i = 0; i < text.size(); ++i) {
        raqm_set_freetype_face_range(shaper.get(), chosen[i]->ForShaping(), i, 1);
    }
    // Hinting would fit the widths to the shaping size; without it they can be scaled.
    raqm_set_freetype_load_flags(shaper.get(), FT_LOAD_NO_HINTING);
    if (!raqm_layout(shaper.get())) return result;

    size_t count = 0;
    const raqm_glyph_t* glyphs = raqm_get_glyphs(shaper.get(), &count);
    // Raqm reports lengths in 64ths of a pixel at the shaping size, so 64 * ShapingSize becomes 1,
    // the full font size.
    constexpr float Unit = 1.f / (64 * FontFace::ShapingSize);
    for (const raqm_glyph_t* glyph = glyphs; glyph != glyphs + count; ++glyph) {
        // `cluster` is the index of the character that the glyph came from. Glyphs come in visual
        // order and a ligature merges characters, so the position in this list can't stand in for
        // it.
        result.push_back({chosen[glyph->cluster], glyph->index, glyph->cluster,
                          static_cast<float>(glyph->x_advance) * Unit,
                          Vec2{static_cast<float>(glyph->x_offset), static_cast<float>(glyph->y_offset)} * Unit});
    }
    return result;
}

} // namespace engine

#include "engine/text/TextPainter.h"

#include <cmath>

namespace engine {
namespace {

constexpr float ItalicSlant = 0.2f;
constexpr float StyledSize = 40;

// How lengths of a style grow with the text.
float StyleScale(float textSize) { return std::sqrt(textSize * StyledSize) / StyledSize; }

std::array<Vec2, 4> CornersOf(const Rect& box) {
    return {{box.min, {box.min.x, box.max.y}, box.max, {box.max.x, box.min.y}}};
}

} // namespace

// One of the layers of a text: its shadow, its outline or the letters themselves.
struct TextPainter::Pass {
    enum class Part { Shadow, Outline, Letters };

    Part part;
    const TextLook& look;
    const Rect& bounds;
    float pixelsPerUnit;

    Color ColorAt(Vec2 point, const LetterStyle& letter) const {
        if (part == Part::Shadow) return Faded(look.style.shadowColor);
        if (part == Part::Outline) return Faded(look.style.outlineColor);
        Vec2 size = bounds.Size();
        float x = size.x > 0 ? Clamp01((point.x - bounds.min.x) / size.x) : 0;
        float y = size.y > 0 ? Clamp01((point.y - bounds.min.y) / size.y) : 0;
        const auto& c = look.corners;
        Color color =
            c[0] == c[1] && c[1] == c[2] && c[2] == c[3] ? c[0] : Lerp(Lerp(c[0], c[3], x), Lerp(c[1], c[2], x), y);
        return Faded(letter.color ? letter.color->WithAlpha(letter.color->a * color.a) : color);
    }
    Color Faded(const Color& color) const { return color.WithAlpha(color.a * look.alpha); }
};

void TextPainter::Paint(const TextLayout& layout, const TextLook& look, float pixelsPerUnit,
                        std::vector<TextQuad>& quads) {
    if (look.alpha <= 0 || pixelsPerUnit <= 0) return;
    auto paint = [&](Pass::Part part) {
        Pass pass{part, look, layout.bounds, pixelsPerUnit};
        for (const PlacedGlyph& glyph : layout.glyphs) {
            const LetterStyle& style = layout.styles[glyph.style];
            if (glyph.face)
                PaintGlyph(glyph, style, pass, quads);
            else if (part == Pass::Part::Letters)
                PaintPicture(glyph, style, pass, quads);
        }
    };
    if (look.style.shadowColor.a > 0 && look.style.shadow != Vec2{}) paint(Pass::Part::Shadow);
    if (look.style.outline > 0 && look.style.outlineColor.a > 0) paint(Pass::Part::Outline);
    paint(Pass::Part::Letters);
}

void TextPainter::PaintGlyph(const PlacedGlyph& glyph, const LetterStyle& style, const Pass& pass,
                             std::vector<TextQuad>& quads) {
    float scale = StyleScale(glyph.size);
    bool isFat = pass.part != Pass::Part::Letters;
    float outline = isFat ? pass.look.style.outline * scale * pass.pixelsPerUnit : 0;
    const auto& entry = glyphs.Get(*glyph.face, glyph.glyph, glyph.size * pass.pixelsPerUnit, outline, style.bold);
    if (entry.size.x <= 0) return;

    float unit = glyph.size / entry.pixelSize;
    Vec2 pen = glyph.position;
    if (pass.part == Pass::Part::Shadow) pen += pass.look.style.shadow * scale;
    Vec2 topLeft = pen + Vec2{entry.left, entry.top} * unit;
    TextQuad quad{
        entry.region,
        CornersOf({{topLeft.x, topLeft.y - entry.size.y * unit}, {topLeft.x + entry.size.x * unit, topLeft.y}}),
        {}};
    for (size_t i = 0; i < 4; ++i) {
        quad.colors[i] = pass.ColorAt(quad.corners[i], style);
        if (style.italic) quad.corners[i].x += (quad.corners[i].y - pen.y) * ItalicSlant;
    }
    quads.push_back(quad);
}

void TextPainter::PaintPicture(const PlacedGlyph& glyph, const LetterStyle& style, const Pass& pass,
                               std::vector<TextQuad>& quads) {
    std::optional<SheetRegion> region = pictures ? pictures(*style.sprite) : std::nullopt;
    if (!region) return;
    Vec2 size = region->uv.Size();
    Vec2 half = size * (glyph.size * TextLayout::PictureSize / 2 / std::max(size.x, size.y));
    Color white = pass.Faded({1, 1, 1, pass.look.corners[0].a});
    quads.push_back({*region, CornersOf({glyph.position - half, glyph.position + half}), {white, white, white, white}});
}

} // namespace engine

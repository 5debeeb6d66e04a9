/*
 * Paints a laid out text as textured quads, in up to three passes over the same glyphs. Paint
 * decides which passes are visible; PaintGlyph fetches a letter's picture from the glyph cache and
 * PaintPicture a sprite from the catalogue. Both hand a box to the Pass, which slants it, colours
 * its corners and adds it to the batch.
 */
#include "engine/text/TextPainter.h"

#include <cmath>

#include "engine/graphics/SpriteCatalogue.h"

namespace engine {
namespace {

constexpr float ItalicSlant = 0.2f;
// At this size a style's lengths count as given. They grow with the root: at size 160 they double,
// at 10 they halve.
constexpr float StyledSize = 40;

// How lengths of a style grow with the text.
float StyleScale(float textSize) { return std::sqrt(textSize / StyledSize); }

} // namespace

// One of the layers of a text: its shadow, its outline or the letters themselves.
struct TextPainter::Pass {
    enum class Part { Shadow, Outline, Letters };

    Part part;
    const TextLook& look;
    const Rect& bounds;
    float pixelsPerUnit;
    Batch& batch;

    void AddQuad(const SheetRegion& region, const Rect& box, float slantFrom, const LetterStyle& letter) const {
        const Vec2 corners[] = {box.min, {box.max.x, box.min.y}, box.max, {box.min.x, box.max.y}};
        const Rect& uv = region.uv; // the picture's top is its smaller side
        const Vec2 uvs[] = {{uv.min.x, uv.max.y}, uv.max, {uv.max.x, uv.min.y}, uv.min};
        Vertex* vertex = batch.Add(1);
        for (int i = 0; i < 4; ++i) {
            Vec2 place = corners[i];
            // Only the height above the base line shifts a corner, so the foot of the letter stays
            // put: 10 units up move it 2 to the right. The colour is taken at the upright corner.
            if (letter.italic) place.x += (place.y - slantFrom) * ItalicSlant;
            vertex[i] = {place, uvs[i], static_cast<float>(region.layer), PackColor(ColorAt(corners[i], letter))};
        }
    }

    Color ColorAt(Vec2 point, const LetterStyle& letter) const {
        // These go sooner in a text that fades, or they would show through its letters.
        if (part == Part::Shadow) return Faded(Faded(look.style.shadowColor));
        // Fading twice squares the text's alpha: at 0.5 the outline keeps a quarter of its own.
        if (part == Part::Outline) return Faded(Faded(look.style.outlineColor));
        Color color = Blended(point);
        // A picture keeps its own colours and takes only the alpha of the gradient.
        if (letter.sprite) return Faded({1, 1, 1, color.a});
        return Faded(letter.color ? letter.color->WithAlpha(letter.color->a * color.a) : color);
    }

    Color Blended(Vec2 point) const {
        const auto& c = look.corners;
        if (c[0] == c[1] && c[1] == c[2] && c[2] == c[3]) return c[0];
        // A side without length would divide by zero, so it takes the left or bottom colour.
        Vec2 size = bounds.Size();
        float x = size.x > 0 ? Clamp01((point.x - bounds.min.x) / size.x) : 0;
        float y = size.y > 0 ? Clamp01((point.y - bounds.min.y) / size.y) : 0;
        return Lerp(Lerp(c[0], c[1], x), Lerp(c[3], c[2], x), y);
    }

    Color Faded(const Color& color) const { return color.WithAlpha(color.a * look.alpha); }
};

void TextPainter::Paint(const TextLayout& layout, const TextLook& look, float pixelsPerUnit, Batch& batch) {
    if (look.alpha <= 0 || pixelsPerUnit <= 0) return;
    auto paint = [&](Pass::Part part) {
        Pass pass{part, look, layout.bounds, pixelsPerUnit, batch};
        for (const PlacedGlyph& glyph : layout.glyphs) {
            const LetterStyle& style = layout.styles[glyph.style];
            if (glyph.face)
                PaintGlyph(glyph, style, pass);
            else if (style.sprite && part == Pass::Part::Letters)
                PaintPicture(glyph, style, pass);
        }
    };
    if (look.style.shadowColor.a > 0 && look.style.shadow != Vec2{}) paint(Pass::Part::Shadow);
    if (look.style.outline > 0 && look.style.outlineColor.a > 0) paint(Pass::Part::Outline);
    paint(Pass::Part::Letters);
}

void TextPainter::PaintGlyph(const PlacedGlyph& glyph, const LetterStyle& style, const Pass& pass) {
    float scale = StyleScale(glyph.size);
    // The shadow is widened by the outline as well, so it is cast by the outlined letter.
    float outline = pass.part == Pass::Part::Letters ? 0 : pass.look.style.outline * scale * pass.pixelsPerUnit;
    const auto& entry = glyphs.Get(*glyph.face, glyph.glyph, glyph.size * pass.pixelsPerUnit, outline, style.bold);
    if (entry.size.x <= 0) return;

    // Turns pixels of the cached picture into text units, whatever size it was drawn at: size 36
    // drawn at 72 pixels gives 0.5.
    float unit = glyph.size / entry.pixelSize;
    Vec2 pen = glyph.position;
    if (pass.part == Pass::Part::Shadow) pen += pass.look.style.shadow * scale;
    Vec2 bottomLeft = pen + Vec2{entry.left, entry.top - entry.size.y} * unit;
    pass.AddQuad(entry.region, {bottomLeft, bottomLeft + entry.size * unit}, pen.y, style);
}

void TextPainter::PaintPicture(const PlacedGlyph& glyph, const LetterStyle& style, const Pass& pass) {
    Sprite sprite = Sprites().Find(fonts.SpriteOf(*style.sprite));
    // The longer side becomes 1.2 times the letter's size. At size 10, a picture of 200 by 100
    // pixels measures 12 by 6, so half of it is 6 by 3.
    Vec2 half =
        sprite->pixels * (glyph.size * TextLayout::PictureSize / 2 / std::max(sprite->pixels.x, sprite->pixels.y));
    pass.AddQuad(sprite->region, {glyph.position - half, glyph.position + half}, glyph.position.y, style);
}

} // namespace engine

/*
 * Lays out, measures and draws the text of an object. Layout and measures are remembered together
 * with everything they were made from, and are made anew only when some of that has changed.
 * Drawing paints the layout in the text's own units and then moves what was painted into the
 * world.
 */
#include "engine/text/Text.h"

#include <limits>

#include "engine/graphics/Shapes.h"
#include "engine/text/TextTools.h"
#include "engine/text/Translator.h"

namespace engine {

static const Register<Text> known;

void Text::OnEnable() {
    if (!key.empty()) GetWorld().Get<Translator>().translated(*this);
}

// For objects without a rectangle: text of size 50 is half a world unit high.
static constexpr float SizePerWorldUnit = 100;

bool FromText(std::string_view text, CornerColors& colors) {
    std::vector<std::string_view> words = Split(Trim(text), ' ');
    if (words.size() != 2 && words.size() != 4) return false;
    std::array<Color, 4>& c = colors.corners;
    if (words.size() == 4) {
        return FromText(words[0], c[0]) && FromText(words[1], c[1]) && FromText(words[2], c[2]) &&
               FromText(words[3], c[3]);
    }
    // Of two colors the first goes to corners 3 and 2, the second to 0 and 1. When false is
    // returned, some corners may be changed already.
    if (!FromText(words[0], c[3]) || !FromText(words[1], c[0])) return false;
    c[2] = c[3];
    c[1] = c[0];
    return true;
}

void ToText(const CornerColors& colors, std::string& out) {
    for (const Color& color : colors.corners) {
        if (&color != colors.corners.data()) out += ' ';
        ToText(color, out);
    }
}

static RichText Read(const std::string& text, bool rich) {
    return rich ? RichText::Parse(text) : RichText::Plain(text);
}

TextFormat Text::Format() const {
    Fonts& fonts = GetWorld().Get<TextTools>().fonts;
    Font* chosen = font.empty() ? nullptr : fonts.Find(font);
    TextFormat format;
    format.font = chosen ? chosen : &fonts.Default();
    format.size = size;
    format.minSize = minSize;
    // Zero turns fitting off. With fitting on and no largest size given, the text's own size is
    // the limit.
    format.maxSize = !autoSize ? 0 : maxSize > 0 ? maxSize : size;
    format.wrap = wrap;
    format.ellipsis = ellipsis;
    format.lineSpacing = lineSpacing;
    format.alignX = alignX;
    format.alignY = alignY;
    return format;
}

const TextLayout& Text::Layout() const {
    Source source{text, rich, Format(), {}};
    if (Owner().HasRect()) {
        source.box = Owner().LocalRect();
    } else {
        // Without a rectangle there is no box to wrap, shorten or fit the text to.
        source.format.wrap = source.format.ellipsis = false;
        source.format.maxSize = 0;
    }
    // The reference returned before stays good, but its content changes when this is redone.
    if (source != laidOut) {
        layout = LayOutText(Read(text, rich), source.format, source.box);
        laidOut = std::move(source);
    }
    return layout;
}

Room Text::AskedRoom(Axis axis) const {
    // The height depends on the width the owner has now, so widths have to be settled first. Each
    // axis remembers its own measure, or the two would push each other out.
    float width = axis == Axis::X ? std::numeric_limits<float>::infinity() : Owner().Size().x;
    return {.preferred = Along(Measure(width, asked[static_cast<int>(axis)]), axis)};
}

float Text::WidthOf(std::string_view other) const {
    // With a letter behind it, as blanks at the end of a line take no room.
    auto width = [this](const std::string& all) {
        return MeasureText(RichText::Plain(all), Format(), std::numeric_limits<float>::infinity()).x;
    };
    return width(std::string(other) + "|") - width("|");
}

Vec2 Text::Measure(float width, Measured& last) const {
    // The width stands in as the box, so that a new width counts as a change; infinity equals
    // itself and is found again.
    Source source{text, rich, Format(), {{}, {width, 0}}};
    if (source != last.source) {
        Vec2 wanted = MeasureText(Read(text, rich), source.format, width);
        last = {std::move(source), wanted};
    }
    return last.size;
}

Matrix Text::ToWorld() const {
    const Matrix& matrix = Owner().ToWorld();
    if (Owner().HasRect()) return matrix;
    return matrix * Matrix::Of({}, 0, Vec2{1, 1} / SizePerWorldUnit);
}

Rect Text::WorldBounds() const { return BoundsIn(ToWorld(), Layout().bounds); }

void Text::Draw(Batch& batch) {
    if (text.empty() || color.a <= 0) return;
    TextTools& tools = GetWorld().Get<TextTools>();
    TextLook look;
    if (const TextStyle* found = tools.fonts.FindStyle(style)) look.style = *found;
    if (outlineColor) {
        look.style.outlineColor = *outlineColor;
        // The shadow takes the color but keeps its own alpha, so a style without a shadow doesn't
        // gain one.
        look.style.shadowColor = outlineColor->WithAlpha(look.style.shadowColor.a);
    }
    // The text's alpha is left out of the corners and handed on once, in look.alpha.
    for (size_t i = 0; i < look.corners.size(); ++i) look.corners[i] = gradient.corners[i] * color.WithAlpha(1);
    look.alpha = Clamp01(color.a);

    const BatchPass& pass = batch.Passes().back();
    Matrix world = ToWorld();
    // The view spans 2 from top to bottom: a scale of 0.002 in a viewport 1080 high gives 1.08
    // pixels per unit.
    float pixelsPerUnit = std::abs((pass.view * world).Scale().y) * pass.viewport.Size().y / 2;
    // Taken before painting, so that only this text is transformed and not what the batch held
    // already.
    size_t mark = batch.Mark();
    tools.painter.Paint(Layout(), look, letterScale.Choose(pixelsPerUnit), batch);
    batch.Transform(mark, world);
}

} // namespace engine

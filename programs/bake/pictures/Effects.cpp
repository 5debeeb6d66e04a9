/*
 * Effects that change a canvas in place, and one that copies it onto a wider one. Colour changes
 * go pixel by pixel through plain colours and back. Outline and shadow copy the opacity into a
 * `Silhouette`, grow or blur it, and add it beneath what is already drawn. They can't reach beyond
 * the canvas, so it needs a free margin first, such as `Widened` adds.
 */
#include "Effects.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace bake {

namespace {

using engine::Color;

float LightnessOf(const Color& color) { return 0.3f * color.r + 0.59f * color.g + 0.11f * color.b; }

// Turns a colour around the grey axis, which keeps its lightness better than a turn in HSL does.
Color TurnHue(const Color& color, float degrees) {
    float c = std::cos(degrees * engine::Pi / 180), s = std::sin(degrees * engine::Pi / 180);
    // The three weights add up to 1, so grey stays grey. At 120 degrees `same` and `next` are 0
    // and `last` is 1, which turns red into green.
    float same = c + (1 - c) / 3, next = (1 - c) / 3 - s * std::sqrt(1 / 3.f),
          last = (1 - c) / 3 + s * std::sqrt(1 / 3.f);
    return {color.r * same + color.g * next + color.b * last, color.r * last + color.g * same + color.b * next,
            color.r * next + color.g * last + color.b * same, color.a};
}

// From dark to the colour itself, and only the lightest parts towards white.
Color ShadeOf(const Color& tint, float lightness) {
    constexpr float Full = 0.78f;
    Color dark{tint.r * 0.2f, tint.g * 0.2f, tint.b * 0.2f};
    // Lightness 0 gives a fifth of the tint, 0.39 gives 0.6 of it and 0.78 all of it, where the
    // second branch takes over without a jump.
    if (lightness < Full) return engine::Lerp(dark, tint, lightness / Full);
    return engine::Lerp(tint, Color{}, (lightness - Full) / (1 - Full) * 0.85f);
}

// Channel by channel: rounding may push one over the top.
uint32_t Sum(uint32_t a, uint32_t b) {
    uint32_t sum = 0;
    // Without the limit, 200 + 100 would carry into the next channel.
    for (int shift = 0; shift < 32; shift += 8) sum |= std::min((a >> shift & 255) + (b >> shift & 255), 255u) << shift;
    return sum;
}

// The opacity of every pixel, from 0 to 1, to draw a silhouette from.
class Silhouette {
public:
    explicit Silhouette(const Canvas& canvas)
        : width(canvas.Width()), height(canvas.Height()), alpha(static_cast<size_t>(width) * height) {
        for (int y = 0; y < height; y++) {
            const uint32_t* row = canvas.Row(y);
            for (int x = 0; x < width; x++) alpha[static_cast<size_t>(y) * width + x] = float(AlphaOf(row[x])) / 255;
        }
    }

    float At(int x, int y) const {
        // Outside the canvas all is transparent, so `Grow`, `Blur` and the shifted drawing can ask
        // for any position.
        return x < 0 || y < 0 || x >= width || y >= height ? 0 : alpha[static_cast<size_t>(y) * width + x];
    }

    // A pixel is as opaque as the strongest one that a disc of this radius around it covers.
    void Grow(float radius) {
        struct Near {
            int x, y;
            float cover;
        };
        std::vector<Near> disc;
        int reach = static_cast<int>(std::ceil(radius));
        for (int y = -reach; y <= reach; y++) {
            for (int x = -reach; x <= reach; x++) {
                // Gives the disc a soft rim: with radius 2, a pixel at distance 1 counts fully,
                // one at distance 2 by half, and one at (2, 1) by about 0.26.
                float cover = engine::Clamp01(radius + 0.5f - std::hypot(float(x), float(y)));
                if (cover > 0) disc.push_back({x, y, cover});
            }
        }
        // From the middle outwards: most pixels are done after the first look.
        std::ranges::stable_sort(disc, std::greater(), &Near::cover);
        ForEach([&](int x, int y) {
            float strongest = 0;
            for (const Near& near : disc) {
                // Opacity is at most 1, so a pixel can't add more than its cover, and those that
                // follow cover no more than this one. This holds only because the disc is sorted.
                if (near.cover <= strongest) break;
                strongest = std::max(strongest, near.cover * At(x + near.x, y + near.y));
            }
            return strongest;
        });
    }

    void Blur(float radius) {
        int reach = static_cast<int>(std::ceil(radius * 2));
        std::vector<float> weights;
        float sum = 0;
        // Bell-shaped weights: about 0.37 at one radius and 0.02 at two, where they are cut off.
        for (int i = -reach; i <= reach; i++) sum += weights.emplace_back(std::exp(-float(i * i) / (radius * radius)));
        // Such a blur can be split into a pass across and a pass down. With radius 3 that takes 2
        // x 13 looks for each pixel instead of 13 x 13.
        for (bool across : {true, false}) {
            ForEach([&](int x, int y) {
                float blurred = 0;
                for (int i = -reach; i <= reach; i++) {
                    blurred += weights[i + reach] * (across ? At(x + i, y) : At(x, y + i));
                }
                // Dividing by the sum keeps an area opaque where everything within reach is
                // opaque.
                return blurred / sum;
            });
        }
    }

    void DrawBeneath(Canvas& canvas, const Color& color, int down) const {
        for (int y = 0; y < height; y++) {
            uint32_t* row = canvas.Row(y);
            for (int x = 0; x < width; x++) {
                // Only what the pixel lets through is added: at alpha 51, an opaque colour beneath
                // adds 204, which makes 255. Opaque pixels stay as they are.
                float seen = At(x, y - down) * float(255 - AlphaOf(row[x])) / 255;
                row[x] = Sum(row[x], PixelOf(color.WithAlpha(color.a * seen)));
            }
        }
    }

private:
    template <class Value> void ForEach(Value value) {
        // Results go into a second buffer, because `value` still reads the old opacity of
        // neighbouring pixels.
        std::vector<float> changed(alpha.size());
        for (int y = 0; y < height; y++) {
            for (int x = 0; x < width; x++) changed[static_cast<size_t>(y) * width + x] = value(x, y);
        }
        alpha = std::move(changed);
    }

    // These must stay declared before `alpha`: members are initialized in this order, and its size
    // is computed from them.
    int width, height;
    std::vector<float> alpha;
};

} // namespace

Canvas Widened(const Canvas& canvas, int margin) {
    Canvas wide(canvas.Width() + 2 * margin, canvas.Height() + 2 * margin);
    Pen pen(wide);
    cairo_set_source_surface(pen, canvas.Surface(), margin, margin);
    cairo_paint(pen);
    return wide;
}

void KeepInside(Canvas& canvas, const Canvas& mask) {
    Pen pen(canvas);
    // Stretches the mask over the whole canvas: a mask 64 wide on a canvas 128 wide is scaled by
    // 2.
    cairo_scale(pen, double(canvas.Width()) / mask.Width(), double(canvas.Height()) / mask.Height());
    cairo_set_source_surface(pen, mask.Surface(), 0, 0);
    // Keeps the canvas's colours and multiplies them by the mask's alpha; the mask's own colours
    // don't matter.
    cairo_set_operator(pen, CAIRO_OPERATOR_DEST_IN);
    cairo_paint(pen);
}

void ChangeColors(Canvas& canvas, const ColorChange& change) {
    if (change.hue == 0 && change.saturation == 1 && change.brightness == 1 && !change.tint) return;
    for (int y = 0; y < canvas.Height(); y++) {
        uint32_t* row = canvas.Row(y);
        for (int x = 0; x < canvas.Width(); x++) {
            if (row[x] == 0) continue;
            Color color = TurnHue(ColorOf(row[x]), change.hue);
            float lightness = LightnessOf(color);
            if (change.tint) {
                // The tint's alpha is its strength, not an opacity, so the pixel's own alpha is
                // put back afterwards.
                color = engine::Lerp(color, ShadeOf(*change.tint, lightness), change.tint->a).WithAlpha(color.a);
            }
            Color grey{lightness, lightness, lightness, color.a};
            // Saturation 0 gives the grey and 1 leaves the colour. The grey has the lightness from
            // before the tint.
            color = engine::Lerp(grey, color, change.saturation);
            float light = change.brightness;
            // `PixelOf` limits each channel, so a brightness above 1 can't spill into the next
            // one.
            row[x] = PixelOf({color.r * light, color.g * light, color.b * light, color.a});
        }
    }
}

void DrawOutline(Canvas& canvas, float width, const Color& color) {
    // Taken before anything is drawn, so the new pixels don't feed back into the shape.
    Silhouette silhouette(canvas);
    silhouette.Grow(width);
    silhouette.DrawBeneath(canvas, color, 0);
}

void DrawShadow(Canvas& canvas, float depth) {
    Silhouette silhouette(canvas);
    silhouette.Blur(depth * 0.7f);
    // A depth of 10 blurs with radius 7 and moves the shadow down 7 pixels. An outline drawn
    // earlier is part of the silhouette and casts a shadow too.
    silhouette.DrawBeneath(canvas, Color{0.10f, 0.08f, 0.25f, 0.4f}, static_cast<int>(std::lround(depth * 0.7f)));
}

} // namespace bake

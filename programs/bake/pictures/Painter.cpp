/*
 * Turns a row into pixels in two stages. Figure prepares the source by itself, then Draw sets it
 * into its box, lays the layers over it and adds outline and shadow beneath. Layers are rows too,
 * so Draw calls itself for them, and FilesOf walks the same tree to name the files. The order of
 * the steps matters, since sizes and offsets are in pixels of the canvas as it is at that step.
 */
#include "Painter.h"

#include <cmath>
#include <stdexcept>

#include "Effects.h"

namespace bake {

namespace {

// At least 1, so that a very thin or empty picture still gets a canvas.
int Pixels(float length) { return std::max(1, static_cast<int>(std::lround(length))); }

Canvas CutOut(const Canvas& canvas, const engine::Rect& box) {
    Canvas cut(Pixels(box.Size().x), Pixels(box.Size().y));
    Pen pen(cut);
    cairo_set_source_surface(pen, canvas.Surface(), -box.min.x, -box.min.y);
    cairo_paint(pen);
    return cut;
}

// Mirrors and turns around the middle, then trims the empty margin, so the result can be larger or
// smaller than what came in.
Canvas Turned(const Canvas& canvas, float degrees, bool flip) {
    // The diagonal is the longest extent at any angle: 30 by 40 needs a square of 50.
    int side = static_cast<int>(std::ceil(std::hypot(canvas.Width(), canvas.Height())));
    Canvas turned(side, side);
    {
        Pen pen(turned);
        cairo_translate(pen, side / 2., side / 2.);
        // Cairo turns clockwise for positive angles as y points down, so with the minus positive
        // degrees turn counterclockwise.
        cairo_rotate(pen, -degrees * engine::Pi / 180);
        // Set after the rotation and so applied to the picture before it: it is mirrored first,
        // then turned.
        cairo_scale(pen, flip ? -1 : 1, 1);
        cairo_set_source_surface(pen, canvas.Surface(), -canvas.Width() / 2., -canvas.Height() / 2.);
        cairo_pattern_set_filter(cairo_get_source(pen), CAIRO_FILTER_BEST);
        cairo_paint(pen);
    }
    return CutOut(turned, turned.VisibleBox());
}

// Brings the longer side to `size` and keeps the proportions: 200 by 100 at size 50 becomes 50 by
// 25.
Canvas Scaled(const Canvas& canvas, float size) {
    double scale = size / std::max(canvas.Width(), canvas.Height());
    Canvas scaled(Pixels(float(canvas.Width() * scale)), Pixels(float(canvas.Height() * scale)));
    Pen pen(scaled);
    // Taken from the rounded sizes, not from `scale`, so that the picture fills the new canvas
    // right to its edges.
    cairo_scale(pen, double(scaled.Width()) / canvas.Width(), double(scaled.Height()) / canvas.Height());
    cairo_set_source_surface(pen, canvas.Surface(), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(pen), CAIRO_FILTER_BEST);
    cairo_paint(pen);
    return scaled;
}

// Draws over what is there. `at` counts from the middle with y upwards, hence the minus before
// at.y.
void PutInMiddle(Canvas& canvas, const Canvas& figure, engine::Vec2 at, float opacity) {
    Pen pen(canvas);
    // Whole pixels: half a pixel off would blur the figure.
    cairo_set_source_surface(pen, figure.Surface(), std::round((canvas.Width() - figure.Width()) / 2. + at.x),
                             std::round((canvas.Height() - figure.Height()) / 2. - at.y));
    cairo_paint_with_alpha(pen, opacity);
}

engine::Picture PictureOf(const Canvas& canvas) {
    engine::Picture picture(canvas.Width(), canvas.Height());
    for (int y = 0; y < picture.height; y++) {
        const uint32_t* row = canvas.Row(y);
        for (int x = 0; x < picture.width; x++) {
            uint8_t* to = picture.At(x, y);
            to[0] = uint8_t(row[x] >> 16);
            to[1] = uint8_t(row[x] >> 8);
            to[2] = uint8_t(row[x]);
            to[3] = uint8_t(row[x] >> 24);
        }
    }
    return picture;
}

} // namespace

engine::Picture Painter::Paint(const PictureRow& row) const { return PictureOf(Draw(row)); }

// A row's own `at` and opacity count only where it has a box or is a layer of another row.
Canvas Painter::Draw(const PictureRow& row) const {
    if (row.source.empty() && row.box.empty()) throw std::runtime_error(row.name + " needs a source or a box");

    // A row with only a box starts from one empty pixel, which leaves the box empty for the
    // layers.
    Canvas canvas = row.source.empty() ? Canvas(1, 1) : Figure(row);
    if (!row.box.empty()) {
        Canvas box(Pixels(row.box.at(0)), Pixels(row.box.at(1)));
        PutInMiddle(box, canvas, row.at, row.opacity);
        canvas = std::move(box);
    }
    // Later layers cover earlier ones. Each arrives complete, with its own outline and shadow.
    for (const PictureRow& layer : row.layers) PutInMiddle(canvas, Draw(layer), layer.at, layer.opacity);

    // Pixels needed on each side: an outline of 3 and a shadow of 4 make 3 + 1 + 8 = 12.
    float room = (row.outline > 0 ? row.outline + 1 : 0) + row.shadow * 2;
    // A box fixes the size of the picture, so there the effects have to fit inside it.
    if (room > 0 && row.box.empty()) canvas = Widened(canvas, static_cast<int>(std::ceil(room)));
    if (row.outline > 0) DrawOutline(canvas, row.outline, row.outlineColor);
    // After the outline, so that the shadow lies beneath it as well.
    if (row.shadow > 0) DrawShadow(canvas, row.shadow);
    return canvas;
}

Canvas Painter::Figure(const PictureRow& row) const {
    bool drawing = IsDrawing(row.source);
    auto file = sources.FileOf(row.source);
    // A drawing is rendered at its final size at once, which is sharper than scaling pixels later.
    // Its crop is therefore measured at that size, while that of an emoji is measured in its own
    // trimmed pixels.
    Canvas figure = drawing ? LoadDrawing(file, row.size, row.colors) : LoadEmoji(file);
    if (!drawing) figure = CutOut(figure, figure.VisibleBox());
    // Left, top, width and height; at() throws if there are fewer than four.
    if (!row.crop.empty()) {
        engine::Vec2 corner{row.crop.at(0), row.crop.at(1)};
        figure = CutOut(figure, {corner, corner + engine::Vec2{row.crop.at(2), row.crop.at(3)}});
    }
    if (!row.mask.empty()) {
        KeepInside(figure, LoadDrawing(sources.FileOf(row.mask), 0, {}));
        figure = CutOut(figure, figure.VisibleBox());
    }
    if (row.turn != 0 || row.flip) figure = Turned(figure, row.turn, row.flip);
    // Skips a second resampling where the size is right already, as for a drawing that was neither
    // cropped, masked nor turned.
    if (row.size > 0 && std::max(figure.Width(), figure.Height()) != Pixels(row.size))
        figure = Scaled(figure, row.size);
    // The tint is passed as a pointer into the row, which outlives this call.
    ChangeColors(figure, {row.hue, row.saturation, row.brightness, row.tint ? &*row.tint : nullptr});
    return figure;
}

// The row's own source and mask come first, then those of its layers, at any depth. A file used
// twice is listed twice.
std::vector<std::filesystem::path> Painter::FilesOf(const PictureRow& row) const {
    std::vector<std::filesystem::path> files;
    for (const std::string& source : {row.source, row.mask}) {
        if (source.empty()) continue;
        files.push_back(sources.FileOf(source));
        if (!std::filesystem::exists(files.back())) {
            throw std::runtime_error(row.name + ": there is no picture " + files.back().string());
        }
    }
    for (const PictureRow& layer : row.layers) {
        for (auto& file : FilesOf(layer)) files.push_back(std::move(file));
    }
    return files;
}

} // namespace bake

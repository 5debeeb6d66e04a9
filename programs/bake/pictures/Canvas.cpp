/*
 * Wraps a Cairo image surface, gives access to its rows, and converts between its premultiplied
 * pixels and plain colours.
 */
#include "Canvas.h"

#include <stdexcept>

namespace bake {

Canvas::Canvas(int width, int height)
    : surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy) {
    // Cairo reports a failure through the status of the surface, not through a null pointer.
    if (cairo_surface_status(surface.get()) != CAIRO_STATUS_SUCCESS) {
        throw std::runtime_error("no picture can be " + std::to_string(width) + " x " + std::to_string(height));
    }
}

uint32_t* Canvas::Row(int y) {
    cairo_surface_flush(surface.get());
    cairo_surface_mark_dirty(surface.get());
    unsigned char* pixels = cairo_image_surface_get_data(surface.get());
    // Rows lie a stride apart, counted in bytes, so the offset is added before the cast.
    return reinterpret_cast<uint32_t*>(pixels + static_cast<size_t>(y) * cairo_image_surface_get_stride(surface.get()));
}

engine::Rect Canvas::VisibleBox() const {
    constexpr int Faint = 8; // stray pixels that nobody sees
    // Starts inside out, so a canvas with nothing visible ends with left >= right and gives an
    // empty box. Right and bottom are exclusive: a lone pixel at (3, 5) gives (3, 5) to (4, 6).
    int left = Width(), right = 0, top = Height(), bottom = 0;
    for (int y = 0; y < Height(); y++) {
        const uint32_t* row = Row(y);
        for (int x = 0; x < Width(); x++) {
            if (AlphaOf(row[x]) < Faint) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = std::max(bottom, y + 1);
        }
    }
    if (left >= right) return {};
    return {{float(left), float(top)}, {float(right), float(bottom)}};
}

uint32_t PixelOf(const engine::Color& color) {
    float alpha = engine::Clamp01(color.a);
    // Adding 0.5 rounds to the nearest value: red 1 at alpha 0.5 gives 128 for both, so the pixel
    // is 0x80800000.
    auto Channel = [&](float value) { return static_cast<uint32_t>(engine::Clamp01(value) * alpha * 255 + 0.5f); };
    return static_cast<uint32_t>(alpha * 255 + 0.5f) << 24 | Channel(color.r) << 16 | Channel(color.g) << 8 |
           Channel(color.b);
}

engine::Color ColorOf(uint32_t pixel) {
    float alpha = float(pixel >> 24);
    // There is no colour to recover here, and the division below would be by zero.
    if (alpha == 0) return {0, 0, 0, 0};
    return {float(pixel >> 16 & 255) / alpha, float(pixel >> 8 & 255) / alpha, float(pixel & 255) / alpha, alpha / 255};
}

} // namespace bake

#pragma once

#include <cairo.h>
#include <cstdint>
#include <memory>

#include "engine/Math.h"

namespace bake {

// A picture while it is being drawn: Cairo's pixels, 0xAARRGGBB with the colours multiplied by their alpha.
class Canvas {
public:
    Canvas(int width, int height);

    int Width() const { return cairo_image_surface_get_width(surface.get()); }
    int Height() const { return cairo_image_surface_get_height(surface.get()); }
    cairo_surface_t* Surface() const { return surface.get(); }
    uint32_t* Row(int y);
    const uint32_t* Row(int y) const { return const_cast<Canvas*>(this)->Row(y); }

    // The smallest rectangle that holds everything visible, in pixels from the top left.
    engine::Rect VisibleBox() const;

private:
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface;
};

// Draws on a canvas for as long as it lives; use the canvas's pixels only after that.
class Pen {
public:
    explicit Pen(Canvas& canvas) : context(cairo_create(canvas.Surface()), cairo_destroy) {}
    operator cairo_t*() const { return context.get(); }

private:
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> context;
};

inline int AlphaOf(uint32_t pixel) { return static_cast<int>(pixel >> 24); }
uint32_t PixelOf(const engine::Color& color);
// Without the multiplication by alpha.
engine::Color ColorOf(uint32_t pixel);

} // namespace bake

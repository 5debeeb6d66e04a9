#pragma once

#include "Canvas.h"

namespace bake {

// The canvas with `margin` empty pixels around it.
Canvas Widened(const Canvas& canvas, int margin);
// Keeps the picture only where `mask` is opaque; the mask is stretched over it.
void KeepInside(Canvas& canvas, const Canvas& mask);

struct ColorChange {
    float hue = 0; // degrees around the colour wheel
    float saturation = 1;
    float brightness = 1;
    const engine::Color* tint = nullptr; // everything in shades of this colour; its alpha says how much so
};
void ChangeColors(Canvas& canvas, const ColorChange& change);

// Both draw beneath what is there and need room around it.
void DrawOutline(Canvas& canvas, float width, const engine::Color& color);
void DrawShadow(Canvas& canvas, float depth);

} // namespace bake

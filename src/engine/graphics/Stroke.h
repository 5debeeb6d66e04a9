#pragma once

#include <span>

#include "engine/graphics/Batch.h"

namespace engine {

// A drawn line: through its points, from one width and colour to another. Its edges are soft by a pixel, so it looks
// smooth at any angle.
struct Stroke {
    std::span<const Vec2> points;
    float startWidth = 0.1f;
    float endWidth = 0.1f;
    Color startColor;
    Color endColor;
    bool rounded = true; // half a disc at either end
    bool closed = false;

    void AddTo(Batch& batch) const;
};

} // namespace engine

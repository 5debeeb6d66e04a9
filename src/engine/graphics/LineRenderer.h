#pragma once

#include "engine/fields/WordList.h"
#include "engine/graphics/Drawable.h"

namespace engine {

// A line through points, in the space of its object or of the world.
class LineRenderer final : public Drawable {
public:
    WordList<Vec2> points;
    bool worldSpace = false;
    float startWidth = 0.1f;
    float endWidth = 0.1f;
    Color endColor; // multiplied with `color`, as the start is by white
    bool rounded = true;
    bool closed = false;

    void SetWidth(float width) { startWidth = endWidth = width; }

    Rect WorldBounds() const override;
    void Draw(Batch& batch) override;

    template <class V> static void Fields(V& v) {
        Drawable::Fields(v);
        v("points", &LineRenderer::points);
        v("worldSpace", &LineRenderer::worldSpace);
        v("startWidth", &LineRenderer::startWidth);
        v("endWidth", &LineRenderer::endWidth);
        v("endColor", &LineRenderer::endColor);
        v("rounded", &LineRenderer::rounded);
        v("closed", &LineRenderer::closed);
    }
};

} // namespace engine

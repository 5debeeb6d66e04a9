#pragma once

#include "engine/graphics/Drawable.h"
#include "engine/graphics/Shapes.h"
#include "engine/graphics/Sprite.h"

namespace engine {

// Shows a sprite where its object is.
class SpriteRenderer final : public Drawable {
public:
    Sprite sprite;
    bool flipX = false;
    bool flipY = false;
    SpriteDrawMode drawMode = SpriteDrawMode::Simple;
    Vec2 size; // of a stretched or tiled one; 0 0 is the sprite's own

    // In the space of the object.
    Rect LocalBounds() const;
    Rect WorldBounds() const override { return BoundsIn(Owner().ToWorld(), LocalBounds()); }
    void Draw(Batch& batch) override;

    template <class V> static void Fields(V& v) {
        Drawable::Fields(v);
        v("sprite", &SpriteRenderer::sprite);
        v("flipX", &SpriteRenderer::flipX);
        v("flipY", &SpriteRenderer::flipY);
        v("drawMode", &SpriteRenderer::drawMode);
        v("size", &SpriteRenderer::size);
    }
};

} // namespace engine

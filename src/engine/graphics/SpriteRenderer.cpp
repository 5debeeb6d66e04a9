/*
 * Draws a sprite in its object's place: simple ones go straight into the world, other modes are
 * built in object space and then moved.
 */
#include "engine/graphics/SpriteRenderer.h"

namespace engine {

static const Register<SpriteRenderer> known;

Rect SpriteRenderer::LocalBounds() const {
    if (!sprite) return {};
    return Rect::Around(sprite->pivot, size == Vec2{} ? sprite->Size() : size);
}

void SpriteRenderer::Draw(Batch& batch) {
    if (!sprite || color.a <= 0) return;
    const Matrix& place = Owner().ToWorld();
    bool simple = drawMode == SpriteDrawMode::Simple;
    if (simple && !flipX && !flipY) return AddSpriteAt(batch, *sprite, LocalBounds(), place, PackColor(color));
    // The mirror acts first, in object space, so it turns about the object's origin.
    Matrix world = place * Matrix{flipX ? -1.f : 1.f, 0, 0, flipY ? -1.f : 1.f};
    if (simple) return AddSpriteAt(batch, *sprite, LocalBounds(), world, PackColor(color));
    size_t mark = batch.Mark();
    AddSprite(batch, *sprite, LocalBounds(), PackColor(color), {drawMode});
    batch.Transform(mark, world);
}

} // namespace engine

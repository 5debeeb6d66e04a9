#include "engine/graphics/SpriteRenderer.h"

namespace engine {

static const Register<SpriteRenderer> known;

Rect SpriteRenderer::LocalBounds() const {
    if (!sprite) return {};
    return Rect::Around(sprite->pivot, size == Vec2{} ? sprite->Size() : size);
}

void SpriteRenderer::Draw(Batch& batch) {
    if (!sprite || color.a <= 0) return;
    Matrix world = Owner().ToWorld();
    if (flipX || flipY) world = world * Matrix{flipX ? -1.f : 1.f, 0, 0, flipY ? -1.f : 1.f};
    if (drawMode == SpriteDrawMode::Simple) {
        AddSpriteAt(batch, *sprite, LocalBounds(), world, PackColor(color));
        return;
    }
    size_t mark = batch.Mark();
    AddSprite(batch, *sprite, LocalBounds(), PackColor(color), {drawMode});
    batch.Transform(mark, world);
}

} // namespace engine

/*
 * Draws a sprite, or a white one in the image's colour, into the rectangle of its object, and
 * tells layouts how much room it asks for.
 */
#include "engine/ui/Image.h"

#include "engine/graphics/SpriteCatalogue.h"

namespace engine {

static const Register<Image> known;

Rect Image::Area() const {
    Rect rect = Owner().LocalRect();
    if (!preserveAspect || !sprite) return rect;
    Vec2 room = rect.Size() / sprite->pixels;
    // The smaller factor fits both ways: 100x50 pixels in a room of 200x200 have 2 and 4, so the
    // picture becomes 200x100, centred.
    Vec2 half = sprite->pixels * std::min(room.x, room.y) * 0.5f;
    return {rect.Center() - half, rect.Center() + half};
}

void Image::Draw(Batch& batch) {
    if (color.a <= 0) return;
    const SpriteData& picture = sprite ? *sprite : *Sprites().White();
    Rect area = Area();
    if (!sliced && !tiled && fill == FillMethod::None) {
        AddSpriteAt(batch, picture, area, Owner().ToWorld(), PackColor(color));
        return;
    }
    size_t mark = batch.Mark();
    auto mode = sliced ? SpriteDrawMode::Sliced : tiled ? SpriteDrawMode::Tiled : SpriteDrawMode::Simple;
    AddSprite(batch, picture, area, PackColor(color),
              {mode, {fill, Clamp01(fillAmount), fillReverse, fillStart}, edgeScale});
    // The shape was added in local places; only what came after `mark` is moved into the world.
    batch.Transform(mark, Owner().ToWorld());
}

Room Image::AskedRoom(Axis axis) const {
    if (!sprite) return {};
    const SpriteBorder& border = sprite->border;
    float edges = axis == Axis::X ? border.left + border.right : border.bottom + border.top;
    // Sliced, it asks for its edges alone, since the middle can stretch.
    return {0, sliced ? edges * edgeScale / sprite->pixelsPerUnit : Along(sprite->Size(), axis), 0};
}

} // namespace engine

#pragma once

#include "engine/fields/Enum.h"
#include "engine/graphics/Batch.h"
#include "engine/graphics/Sprite.h"

// The shapes that sprites, images, lines and meshes are made of. Each adds quads to the batch in the units of its
// object; `batch.Transform(mark, world)` then puts them where the object is.
namespace engine {

// How a sprite covers its rectangle: whole, with edges that keep their width (nine slices), or repeated.
ENUM(SpriteDrawMode, Simple, Sliced, Tiled)
// Shows a part of a picture only, as in a progress bar or a round countdown.
ENUM(FillMethod, None, Horizontal, Vertical, Radial)

struct Fill {
    FillMethod method = FillMethod::None;
    float amount = 1;
    bool reverse = false; // from the right, from the top, counter-clockwise
    float start = 0;      // of a radial fill: degrees clockwise from the top
};

struct SpriteLook {
    SpriteDrawMode mode = SpriteDrawMode::Simple;
    Fill fill;
    float edgeScale = 1; // of the edges of a sliced sprite and the tiles of a tiled one
};

void AddSprite(Batch& batch, const SpriteData& sprite, const Rect& area, uint32_t color, const SpriteLook& look = {});
// The smallest upright rectangle around a turned one.
Rect BoundsIn(const Matrix& world, const Rect& area);

// Cuts everything since `mark` down to the filled part of the area.
void CutToFill(Batch& batch, size_t mark, const Rect& area, const Fill& fill);

// The one that is drawn a thousand times: a whole sprite, put in place at once.
inline void AddSpriteAt(Batch& batch, const SpriteData& sprite, const Rect& area, const Matrix& world, uint32_t color) {
    Vec2 corner = world * area.min;
    Vec2 size = area.Size();
    Vec2 right{world.a * size.x, world.b * size.x};
    Vec2 up{world.c * size.y, world.d * size.y};
    const Rect& uv = sprite.region.uv;
    auto layer = static_cast<float>(sprite.region.layer);
    Vertex* v = batch.Add(1);
    v[0] = {corner, {uv.min.x, uv.max.y}, layer, color};
    v[1] = {corner + right, uv.max, layer, color};
    v[2] = {corner + right + up, {uv.max.x, uv.min.y}, layer, color};
    v[3] = {corner + up, uv.min, layer, color};
}

} // namespace engine

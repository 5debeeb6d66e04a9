/*
 * Works out the area a mask covers and draws its sprite there; WorldBounds and DrawShape both
 * start from Area(), so they agree.
 */
#include "engine/graphics/SpriteMask.h"

#include "engine/graphics/Shapes.h"
#include "engine/graphics/SpriteCatalogue.h"

namespace engine {

static const Register<SpriteMask> known;

const SpriteData& SpriteMask::Shape() const { return sprite ? *sprite : *Sprites().White(); }

// An object's rectangle wins over the sprite's own bounds.
Rect SpriteMask::Area() const { return Owner().HasRect() ? Owner().LocalRect() : Shape().Bounds(); }

Rect SpriteMask::WorldBounds() const { return BoundsIn(Owner().ToWorld(), Area()); }

void SpriteMask::DrawShape(Batch& batch) const {
    AddSpriteAt(batch, Shape(), Area(), Owner().ToWorld(), PackColor({}));
}

} // namespace engine

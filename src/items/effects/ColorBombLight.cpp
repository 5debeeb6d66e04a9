/*
 * Keeps the light on the marked picture, and destroys it once the picture is gone or its item is
 * no longer a target.
 */
#include "items/effects/ColorBombLight.h"

namespace game {

static const engine::Register<ColorBombLight> known;

void ColorBombLight::Init(ItemPicture& picture, const ItemData& item) {
    marked = &picture;
    data = &item;
}

void ColorBombLight::Update() {
    if (marked && data->colorBombTarget)
        Owner().SetPosition(marked->Owner().Position());
    else
        Owner().Destroy();
}

} // namespace game

/*
 * Gives a flat picture height: SetZ scales the sprite and its shadow and moves the shadow aside,
 * while Start first lends the shadow the picture's sprite.
 */
#include "items/pictures/ShadowView.h"

namespace game {

using engine::SpriteRenderer;
using engine::Vec2;

static const engine::Register<ShadowView> known;

// A shadow shows a little even of what lies flat.
static constexpr float Thickness = 0.1f;

void ShadowView::Start() {
    InitSprite();
    SetZ(z);
}

void ShadowView::SetZ(float value) {
    z = value;
    if (sprite) sprite->SetLocalScale(Vec2{1, 1} + itemZScaleOffset * z);
    if (!shadow) return;
    // With the default offsets, z 0.5 scales the sprite to 1.2 and the shadow to 1.24, and moves
    // the shadow to (0.24, -0.24).
    shadow->SetLocalScale(Vec2{1, 1} + itemZScaleOffset * (z + Thickness));
    if (z >= 0) shadow->SetLocalPosition(-itemZPositionOffset * (z + Thickness));
}

void ShadowView::InitSprite() {
    auto* copy = shadow ? shadow->Get<SpriteRenderer>() : nullptr;
    auto* original = sprite ? sprite->Get<SpriteRenderer>() : nullptr;
    if (copy && original && !copy->sprite) copy->sprite = original->sprite;
}

void ShadowView::ForceInitSprite() {
    auto* copy = shadow ? shadow->Get<SpriteRenderer>() : nullptr;
    if (!copy) return;
    // InitSprite fills only an empty sprite, so the old one has to go first.
    copy->sprite = {};
    InitSprite();
}

} // namespace game

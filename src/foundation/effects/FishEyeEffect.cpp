/*
 * Grows its object from nothing to the given radius while a curve sets the ring's alpha, then
 * destroys it.
 */
#include "foundation/effects/FishEyeEffect.h"

#include "engine/graphics/DistortionRing.h"

namespace game {

static const engine::Register<FishEyeEffect> known;

void FishEyeEffect::Activate(float radius, float delay) {
    explosionRadius = radius;
    // Keeps the ring unseen during the delay.
    Owner().SetLocalScale(0);
    Invoke<&FishEyeEffect::Begin>(delay);
}

void FishEyeEffect::Activate() {
    Animate(effectTime, [this](float f) {
        if (auto* ring = Get<engine::DistortionRing>()) ring->color = engine::Color().WithAlpha(alphaCurve.At(f));
        // With radius 4, f = 0.5 gives scale 2.
        Owner().SetLocalScale(f * explosionRadius);
    });
    Owner().Destroy(effectTime);
}

} // namespace game

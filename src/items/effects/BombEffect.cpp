/*
 * Fits a blast to its reach: Init grows the wave, starts the lens and scales the particles,
 * skipping those the template lacks. Grow fades the wave and hides it at the end.
 */
#include "items/effects/BombEffect.h"

#include "board/Tuning.h"
#include "engine/graphics/Drawable.h"

namespace game {

static const engine::Register<BombEffect> known;

void BombEffect::Init(float explosionRadius) {
    constexpr float UsualRadius = 1.5f;
    constexpr float Rim = 0.5f; // the reach is counted to the middle of the cells
    float radius = explosionRadius + Rim;
    // A reach of 1 gives a radius of 1.5 and a wave 3 wide; small blasts still last a quarter of a
    // second.
    Grow(wave, radius * 2, std::max(radius / Tuning().bombExplosionSpeed * 1.8f, 0.25f));
    if (lens) lens->Activate(radius, Tuning().explosionWaveDelay);
    if (burst) burst->SetLocalScale(std::sqrt(radius / UsualRadius));
}

void BombEffect::Grow(engine::Ref<engine::Object>& ring, float size, float time) {
    if (!ring) return;
    auto* drawable = ring->Get<engine::Drawable>();
    float full = drawable->color.a;
    Animate(time, [this, ring, drawable, size, full](float t) {
        if (!ring) return;
        ring->SetLocalScale(size * engine::Apply(engine::Ease::QuadOut, t));
        drawable->color.a = full * alphaCurve.At(t);
    }).Then([ring] {
        if (ring) ring->SetActive(false);
    });
}

} // namespace game

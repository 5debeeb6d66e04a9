/*
 * Plays a line in two stages, both driven by Update: Widen opens the beam over the cell, then Move
 * sends the halves apart while DrawBeam stretches and thins the beam between them. The stages
 * share the distance of the halves, so the flight goes on where widening left it. Init has to come
 * before the first Update, as it gives the halves their objects and directions.
 */
#include "items/effects/LineEffect.h"

#include "engine/graphics/Drawable.h"
#include "engine/graphics/ParticleSystem.h"
#include "items/ItemViews.h"
#include "items/config/GameConfiguration.h"

namespace game {

using engine::Vec2;

static const engine::Register<LineEffect> known;

void LineEffect::Init(float firstBlock, float secondBlock, bool isCross) {
    crossBonusLine = isCross;
    halves[0] = {firstLineMove, -1, firstBlock};
    halves[1] = {secondLineMove, 1, secondBlock};
}

void LineEffect::Update() {
    const GameParameters& tuning = Tuning();
    float deltaTime = GetWorld().clock.delta;
    timer += deltaTime;
    // With the scaling turned off, t is 1 from the start and the flight begins at once.
    float t = tuning.lineEffectScale ? timer / tuning.lineEffectScaleTime : 1;
    if (t < 1) return Widen(t);
    for (Half& half : halves) Move(half, deltaTime);
    DrawBeam(deltaTime);
}

void LineEffect::Widen(float t) {
    constexpr float CrossWidth = 0.75f;
    constexpr float Apart = 0.3f; // so the two rockets can be told apart before they start
    const GameConfiguration& look = Look();
    float width = look.lineEffectYScaleCurve.At(t) * (crossBonusLine ? CrossWidth : 1);
    beam->SetLocalScale({look.lineEffectXScaleCurve.At(t), width});
    for (Half& half : halves) {
        half.object->SetActive(true);
        half.distance = Apart * t;
        half.object->SetLocalPosition({half.direction * half.distance, 0});
    }
}

void LineEffect::Move(Half& half, float deltaTime) {
    if (half.broken || !half.object) return;
    half.distance += Tuning().rocketSpeed * deltaTime;
    half.object->SetLocalPosition({half.direction * half.distance, 0});
    if (half.blockCell <= 0 || half.distance < half.blockCell) return;

    constexpr float Before = 0.5f;
    half.broken = true;
    // Pins the half to the block, even if a long frame carried it past, so the beam stops growing
    // on that side.
    half.distance = half.blockCell;
    // Half a cell short of the middle is the near edge of the block: one 3 cells to the left
    // breaks the rocket at -2.5.
    Vec2 place = Owner().ToWorld() * Vec2{half.direction * (half.blockCell - Before), 0};
    Owner().GetInParents<ItemViews>()->CreateEffect(Look().rocketBrokenEffect, place, 2);
    for (auto* drawable : half.object->GetAllBelow<engine::Drawable>()) {
        auto* particles = drawable->As<engine::ParticleSystem>();
        if (particles)
            particles->Stop();
        else
            drawable->visible = false;
    }
}

// It stays behind the rockets and fades.
void LineEffect::DrawBeam(float deltaTime) {
    constexpr float FadeTime = 0.34f;
    if (!beam) return;
    float length = halves[0].distance + halves[1].distance;
    // Halves at 1 and 3 give a length of 4 around a middle of 1, so the beam reaches from -1 to 3.
    float middle = (halves[1].distance - halves[0].distance) / 2;
    Vec2 scale = beam->LocalScale();
    scale.y = std::max(scale.y - deltaTime / FadeTime, 0.f);
    beam->SetLocalScale({length / beamLength, scale.y});
    beam->SetLocalPosition({middle, 0});
    if (scale.y <= 0) beam->SetActive(false);
}

} // namespace game

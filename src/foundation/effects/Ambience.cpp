/*
 * Drives the background effects in two ways. Glints, lightning and spawned particles wait a random
 * time, act, and schedule themselves again through `Invoke`. Fire and smoke move a little each
 * frame by speed times the clock's delta, so their pace does not depend on the frame rate.
 */
#include "foundation/effects/Ambience.h"

#include "engine/animation/Animator.h"
#include "engine/graphics/ParticleSystem.h"
#include "foundation/random/ExtentionMethods.h"

namespace game {

static const engine::Register<BlicksEffect, FireBlinkEffect, Level9BackLightingAnimation, ParticlesEnabler, SmokeEffect,
                              SmokeEffectSteampunk>
    known;

// The first wait is shorter than the later ones: with the defaults 0 to 2 instead of 1 to 3.
void BlicksEffect::OnEnable() { Invoke<&BlicksEffect::Emit>(GetWorld().random.Range(0.f, maxDelay - minDelay)); }

void BlicksEffect::Emit() {
    Get<engine::ParticleSystem>()->Play();
    Invoke<&BlicksEffect::Emit>(GetWorld().random.Range(minDelay, maxDelay));
}

void FireBlinkEffect::Start() { fire->color = engine::Color().WithAlpha(alpha); }

void FireBlinkEffect::Update() {
    constexpr float Dim = 0.6f, Bright = 0.9f;
    float step = speed * GetWorld().clock.delta;
    // The limit may be passed by one step. Rising from 0.895 by 0.01 gives 0.905; the next frame
    // only turns round and picks a new speed, and the one after dims.
    if (up ? alpha <= Bright : alpha >= Dim) {
        alpha += up ? step : -step;
    } else {
        up = !up;
        speed = GetWorld().random.Range(minSpeed, maxSpeed);
    }
    fire->color = engine::Color().WithAlpha(alpha);
}

void Level9BackLightingAnimation::PlayLightingAnimation() {
    Light();
    Invoke<&Level9BackLightingAnimation::PlayLightingAnimation>(GetWorld().random.Range(minValue, maxValue));
}

void Level9BackLightingAnimation::Light() { Get<engine::Animator>()->SetTrigger("Light"); }

void ParticlesEnabler::EnableObject() {
    constexpr float Lifetime = 10;
    // Returns without `Await`, so an empty list ends the chain.
    if (objectsToEnable.empty()) return;
    if (engine::Object* made = ExtentionMethods::Random(objectsToEnable).Make(GetWorld(), &Owner())) {
        made->SetActive(true);
        made->Destroy(Lifetime);
    }
    // Reached even when nothing was made, so one failure does not stop later effects.
    Await();
}

void DriftingSmoke::Update() {
    for (const auto& smoke : {smoke_1, smoke_2})
        if (smoke) smoke->SetLocalPosition(Next(smoke->LocalPosition(), speed * GetWorld().clock.delta));
}

engine::Vec2 SmokeEffect::Next(engine::Vec2 position, float distance) const {
    constexpr float Edge = 27;
    position.x -= distance;
    // With a step of 0.2, x = -26.9 becomes -27.1 and the cloud restarts at 27. Its height becomes
    // 0 as well.
    return position.x < -Edge ? engine::Vec2{Edge, 0} : position;
}

engine::Vec2 SmokeEffectSteampunk::Next(engine::Vec2 position, float distance) const {
    constexpr float Edge = 13;
    position.y += distance;
    return position.y > Edge ? engine::Vec2{0, -Edge} : position;
}

} // namespace game

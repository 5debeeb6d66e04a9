#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "engine/scenes/Templates.h"

// Small life in the background of the map: glints, fire, smoke, lightning.
namespace game {

// Lets the particles of its object play now and then.
class BlicksEffect : public engine::Component {
public:
    void OnEnable();
    void OnDisable() { CancelInvoke<&BlicksEffect::Emit>(); }
    void Emit();

    template <class V> static void Fields(V& v) {
        v("minDelay", &BlicksEffect::minDelay);
        v("maxDelay", &BlicksEffect::maxDelay);
    }

private:
    float minDelay = 1;
    float maxDelay = 3;
};

// The restless light of a fire.
class FireBlinkEffect : public engine::Component {
public:
    void Start();
    void Update();

    template <class V> static void Fields(V& v) {
        v("fire", &FireBlinkEffect::fire);
        v("minSpeed", &FireBlinkEffect::minSpeed);
        v("maxSpeed", &FireBlinkEffect::maxSpeed);
    }

private:
    engine::Ref<engine::SpriteRenderer> fire;
    float minSpeed = 0.3f;
    float maxSpeed = 1;
    float speed = 0.5f;
    float alpha = 0.6f;
    bool up = true;
};

// Flashes of lightning, by the animator's trigger "Light".
class Level9BackLightingAnimation : public engine::Component {
public:
    void Start() { Invoke<&Level9BackLightingAnimation::PlayLightingAnimation>(2); }
    void PlayLightingAnimation();
    void Light();

    template <class V> static void Fields(V& v) {
        v("minValue", &Level9BackLightingAnimation::minValue);
        v("maxValue", &Level9BackLightingAnimation::maxValue);
    }

private:
    float minValue = 4; // seconds between two flashes
    float maxValue = 9;
};

// Makes one of several effects appear now and then.
class ParticlesEnabler : public engine::Component {
public:
    void Start() { Await(); }
    void EnableObject();

    template <class V> static void Fields(V& v) {
        v("minWaitTime", &ParticlesEnabler::minWaitTime);
        v("maxWaitTime", &ParticlesEnabler::maxWaitTime);
        v("objectsToEnable", &ParticlesEnabler::objectsToEnable);
    }

private:
    void Await() { Invoke<&ParticlesEnabler::EnableObject>(GetWorld().random.Range(minWaitTime, maxWaitTime)); }

    float minWaitTime = 1;
    float maxWaitTime = 1;
    std::vector<engine::Template> objectsToEnable;
};

// Two clouds of smoke that follow each other across the view without end.
class DriftingSmoke : public engine::Component {
public:
    void Update();

    template <class V> static void Fields(V& v) {
        v("smoke_1", &DriftingSmoke::smoke_1);
        v("smoke_2", &DriftingSmoke::smoke_2);
        v("speed", &DriftingSmoke::speed);
    }

protected:
    // Moves one cloud on, or back to where it begins.
    virtual engine::Vec2 Next(engine::Vec2 position, float distance) const = 0;

private:
    engine::Ref<engine::Object> smoke_1;
    engine::Ref<engine::Object> smoke_2;
    int speed = 0;
};

// To the left.
class SmokeEffect : public DriftingSmoke {
    engine::Vec2 Next(engine::Vec2 position, float distance) const override;
};

// Upwards, from chimneys.
class SmokeEffectSteampunk : public DriftingSmoke {
    engine::Vec2 Next(engine::Vec2 position, float distance) const override;
};

} // namespace game

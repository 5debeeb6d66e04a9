#pragma once

#include "engine/animation/Shaker.h"

// Small movements that scenes put on their objects.
namespace game {

// Shakes its object when an event or a button says so.
class ShakeAnimation : public engine::Component {
public:
    void Shake();

    template <class V> static void Fields(V& v) {
        v("duration", &ShakeAnimation::duration);
        v("shakeMagnitude", &ShakeAnimation::shakeMagnitude);
        v("degrees", &ShakeAnimation::degrees);
        v("shakeType", &ShakeAnimation::shakeType);
    }
    template <class V> static void Operations(V& v) { v("Shake", &ShakeAnimation::Shake); }

private:
    float duration = 1;
    engine::Vec2 shakeMagnitude;
    float degrees = 0;
    int shakeType = engine::ShakePosition; // the channels, added up
};

// In another player's garden, when a balloon bursts and when a spade strikes.
class AttackShakeAnimation : public ShakeAnimation {};
class StealShakeAnimation : public ShakeAnimation {};

// Shows and hides what has an animator with the flag "Show".
class DefaultScaleAnimationComponent : public engine::Component {
public:
    void Show();
    void Hide();

    template <class V> static void Operations(V& v) {
        v("Show", &DefaultScaleAnimationComponent::Show);
        v("Hide", &DefaultScaleAnimationComponent::Hide);
    }
};

// Turns a clock hand by a step at a time.
class ClockHandRotator : public engine::Component {
public:
    void Update();

    template <class V> static void Fields(V& v) {
        v("step", &ClockHandRotator::step);
        v("stepTime", &ClockHandRotator::stepTime);
    }

private:
    float step = 18; // degrees, clockwise
    float stepTime = 1;
    float timer = 0;
};

} // namespace game

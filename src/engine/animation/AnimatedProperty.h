#pragma once

#include <span>

#include "engine/animation/AnimatorFile.h"

namespace engine {

// One number of an object that an animator can move.
struct AnimatedProperty {
    enum class Effect { Adds, Multiplies, Replaces }; // to what the object was laid out with

    Curve Motion::*curve;
    Effect effect;
    float (*get)(const Object&);
    void (*set)(Object&, float);

    // The value of a clip that leaves everything as it was.
    float Neutral(float rest) const { return effect == Effect::Adds ? 0 : effect == Effect::Multiplies ? 1 : rest; }
    float Result(float rest, float value) const {
        return effect == Effect::Adds ? rest + value : effect == Effect::Multiplies ? rest * value : value;
    }
};

std::span<const AnimatedProperty> AnimatedProperties();

// Of whatever shows one on the object.
Sprite SpriteOf(const Object& object);
void SetSpriteOf(Object& object, const Sprite& sprite);

} // namespace engine

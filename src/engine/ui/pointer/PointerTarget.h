#pragma once

#include "engine/World.h"

namespace engine {

// What a pointer can touch: a component that covers the rectangle of its object.
class PointerTarget {
public:
    virtual bool TakesPointer() const = 0;
    // For one with holes: whether it has none at this place of the world.
    virtual bool TakesPointerAt(Vec2) const { return true; }

protected:
    ~PointerTarget() = default;
};

// Takes the pointer without showing anything: the free space around a small button, a screen that closes on a tap.
class HitArea : public Component, public PointerTarget {
public:
    bool TakesPointer() const override { return true; }
};

} // namespace engine

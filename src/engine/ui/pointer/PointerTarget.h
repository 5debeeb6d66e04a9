#pragma once

#include "engine/World.h"

namespace engine {

// What a pointer can touch: a component that covers the rectangle of its object.
class PointerTarget {
public:
    virtual bool TakesPointer() const = 0;

protected:
    ~PointerTarget() = default;
};

// Takes the pointer without showing anything: the free space around a small button, a screen that closes on a tap.
class HitArea : public Component, public PointerTarget {
public:
    bool TakesPointer() const override { return true; }
};

} // namespace engine

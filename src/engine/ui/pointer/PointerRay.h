#pragma once

#include "engine/World.h"

namespace engine {

class Canvas;
class PointerTarget;

// Finds the element of the interface that lies under a point of the screen: of all that are hit the one that is drawn
// last. Groups that let pointers pass, and what scroll views hide, are respected.
class PointerRay {
public:
    explicit PointerRay(World& world) : world(world) {}

    Object* Find(Vec2 screenPoint);

private:
    struct Target {
        const Component* component;
        const PointerTarget* target;
        const Canvas* canvas;
    };
    void Collect();

    World& world;
    std::vector<Target> targets; // in the order of the tree
    uint64_t version = 0;
};

} // namespace engine

#pragma once

#include "engine/Math.h"

namespace engine {

// Where an interface element sits in the rectangle around it. The anchors are points of that rectangle (0 0 its bottom
// left, 1 1 its top right); the element keeps its distance to them when the rectangle changes.
struct Anchors {
    Vec2 min{0.5f, 0.5f};
    Vec2 max{0.5f, 0.5f};
    Vec2 pivot{0.5f, 0.5f}; // the point of the element that `position` places and that it turns around
    Vec2 position;          // from the anchor to the pivot
    Vec2 size;              // added to the distance between the anchors
};

} // namespace engine

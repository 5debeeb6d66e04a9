#pragma once

#include <memory>

#include "engine/World.h"
#include "engine/graphics/LayerMask.h"
#include "engine/graphics/RenderTarget.h"

namespace engine {

// Looks at the world from where its object is. Cameras draw one over the other in the order of their depth; each shows
// the objects of its layers. Points of the screen are pixels from the bottom left.
class Camera : public Component {
public:
    float size = 5; // world units from the middle of the view to its top
    float depth = 0;
    LayerMask layers = LayerMask::All();
    bool clears = true; // covers what lies behind with the background colour
    Color background{0, 0, 0, 1};
    Rect viewport{{0, 0}, {1, 1}};        // the part of the screen or target that it fills
    std::shared_ptr<RenderTarget> target; // instead of the screen

    // Width to height of what it fills.
    float Aspect() const;
    // What it sees, in world units; exact while it is not turned.
    Rect ViewBounds() const;
    Vec2 ScreenToWorld(Vec2 screenPoint) const;
    Vec2 WorldToScreen(Vec2 worldPoint) const;

    // From the world to -1 .. 1 across a view of this aspect.
    Matrix ViewMatrix(float aspect) const;
    // What it fills, in pixels of its target or the screen.
    Rect PixelArea() const;

    template <class V> static void Fields(V& v) {
        v("size", &Camera::size);
        v("depth", &Camera::depth);
        v("layers", &Camera::layers);
        v("clears", &Camera::clears);
        v("background", &Camera::background);
    }
};

} // namespace engine

#pragma once

#include "engine/animation/Keys.h"
#include "engine/graphics/Sprite.h"
#include "engine/time/Curve.h"

namespace engine {

// How one thing moves in an animation: an object of a screen, or a bone of a figure. What it starts from is said by
// those who play it.
struct Movement {
    Curve x;
    Curve y;
    Curve rotation;
    Curve scale; // both ways, where they have no curve of their own
    Curve scaleX;
    Curve scaleY;
    Curve alpha;
    Keys<Sprite> sprite;

    template <class V> static void Fields(V& v) {
        v("x", &Movement::x);
        v("y", &Movement::y);
        v("rotation", &Movement::rotation);
        v("scale", &Movement::scale);
        v("scaleX", &Movement::scaleX);
        v("scaleY", &Movement::scaleY);
        v("alpha", &Movement::alpha);
        v("sprite", &Movement::sprite);
    }

    void SpreadScale() {
        if (scaleX.Keys().empty()) scaleX = scale;
        if (scaleY.Keys().empty()) scaleY = scale;
    }
};

} // namespace engine

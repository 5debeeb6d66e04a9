#pragma once

#include "engine/graphics/Drawable.h"
#include "engine/graphics/Sprite.h"

namespace engine {

// A shape that cuts others: what asks for masks shows only inside (or outside) of the masks that act on it. One with a
// range acts on what stands in front of `back` and no further than `front`; others act on everything.
//
// In an interface it fills the rectangle of its object, as an image would: a window in a dark overlay is such a mask
// over an image with mask="Outside".
class SpriteMask : public Component {
public:
    Sprite sprite; // none: a square of one unit, or the whole rectangle
    bool hasRange = false;
    Sorting back;
    Sorting front;

    void SetRange(Sorting backmost, Sorting frontmost) {
        hasRange = true;
        back = backmost;
        front = frontmost;
    }
    bool ActsOn(Sorting sorting) const { return !hasRange || (back < sorting && sorting <= front); }

    Rect WorldBounds() const;
    void DrawShape(Batch& batch) const;

    template <class V> static void Fields(V& v) {
        v("sprite", &SpriteMask::sprite);
        v("hasRange", &SpriteMask::hasRange);
        v("back", &SpriteMask::back);
        v("front", &SpriteMask::front);
    }

private:
    const SpriteData& Shape() const;
    Rect Area() const;
};

} // namespace engine

#pragma once

#include "engine/graphics/Drawable.h"

namespace engine {

// A round lens of one unit's radius that bends what was drawn behind it: the wave of a blast.
class DistortionRing final : public Drawable {
public:
    float strength = 0.2f; // how far it bends, in parts of its radius; multiplied by the alpha of its colour

    Rect WorldBounds() const override;
    void Draw(Batch& batch) override;

    template <class V> static void Fields(V& v) {
        Drawable::Fields(v);
        v("strength", &DistortionRing::strength);
    }
};

} // namespace engine

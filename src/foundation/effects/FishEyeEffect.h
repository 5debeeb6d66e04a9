#pragma once

#include "engine/World.h"

namespace game {

// The wave of a blast: a ring that bends what lies behind it, grows and is gone.
class FishEyeEffect : public engine::Component {
public:
    void Activate(float radius, float delay);
    void Activate();

    template <class V> static void Fields(V& v) {
        v("alphaCurve", &FishEyeEffect::alphaCurve);
        v("effectTime", &FishEyeEffect::effectTime);
    }

private:
    void Begin() { Activate(); }

    engine::Curve alphaCurve{"0:1 1:0"};
    float effectTime = 0.4f;
    float explosionRadius = 1;
};

} // namespace game

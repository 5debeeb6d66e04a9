#pragma once

#include "engine/Object.h"
#include "engine/time/Curve.h"
#include "foundation/effects/FishEyeEffect.h"

namespace game {

// The blast of a bomb, as large as its reach: a flash, a wave that runs outwards with the hits, and a lens that bends
// the board behind it.
class BombEffect : public engine::Component {
public:
    void Init(float explosionRadius);

    template <class V> static void Fields(V& v) {
        v("wave", &BombEffect::wave);
        v("lens", &BombEffect::lens);
        v("burst", &BombEffect::burst);
        v("alphaCurve", &BombEffect::alphaCurve);
    }

private:
    void Grow(engine::Ref<engine::Object>& ring, float size, float time);

    engine::Ref<engine::Object> wave; // a picture one unit wide
    engine::Ref<FishEyeEffect> lens;
    engine::Ref<engine::Object> burst; // particles for a reach of one cell and a half
    engine::Curve alphaCurve;
};

} // namespace game

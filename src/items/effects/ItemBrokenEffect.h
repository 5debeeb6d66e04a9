#pragma once

#include "engine/scenes/Templates.h"

namespace game {

// The pieces that fly off something that breaks. The template has them as particles; they wait hidden until the hit
// lands and take themselves away.
class ItemBrokenEffect : public engine::Component {
public:
    float destroyTime = 2;

    // At the place of an object, but not a part of it: that may be gone before the pieces are. Null for no template.
    static engine::Object* Create(const engine::Template& effect, const engine::Object& at, float delay);

    void Init(float delay);

    template <class V> static void Fields(V& v) { v("destroyTime", &ItemBrokenEffect::destroyTime); }

private:
    void CreateEffect() { Owner().SetActive(true); }
};

} // namespace game

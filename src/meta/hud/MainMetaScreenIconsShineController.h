#pragma once

#include "engine/Component.h"

namespace game {

// The light that runs over a button.
struct IconShine : engine::Component {};

// Lets a light run over one button after the other, so that none is forgotten.
class MainMetaScreenIconsShineController : public engine::Component {
public:
    void OnEnable();
    void OnDisable();

    template <class V> static void Fields(V& v) {
        v("shineDelay", &MainMetaScreenIconsShineController::shineDelay);
        v("eachItemDelay", &MainMetaScreenIconsShineController::eachItemDelay);
    }

private:
    engine::Routine Shine();

    float shineDelay = 5;
    float eachItemDelay = 5;
};

} // namespace game

#pragma once

#include "engine/Object.h"

namespace game {

// The glint of one precious thing. It shows once whenever a sweep passes.
class ItemShineView : public engine::Component {
public:
    void ShowIdleAnimation();
    // The next sweep may show it again.
    void ResetShow() { showed = false; }

    template <class V> static void Fields(V& v) {
        v("animationParticles", &ItemShineView::animationParticles);
        v("disableParticlesDelay", &ItemShineView::disableParticlesDelay);
    }

private:
    void DisableParticles();

    engine::Ref<engine::Object> animationParticles;
    float disableParticlesDelay = 3;
    bool showed = false;
};

// Lets the precious things on a board shine, not each for itself but in a sweep that crosses the board now and then, from
// the lower left to the upper right.
class ItemsShineController : public engine::Component {
public:
    void Update();

private:
    void StartEffect();

    float timer = 0; // since the last sweep began
};

} // namespace game

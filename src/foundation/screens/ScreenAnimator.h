#pragma once

#include "engine/World.h"
#include "engine/animation/Animator.h"
#include "engine/ui/CanvasGroup.h"

namespace game {

// Lets a screen come and go: it fades in while its child "Content" pops up to its size, and back. A screen with an
// animator of its own is told by the flag "Show" instead. Out of sight it is switched off.
class ScreenAnimator : public engine::Component {
public:
    void Show();
    void Hide();
    void DisableScreen();

    void Awake();
    void Start();

    engine::Animator* Animator() const { return animator.Get(); }

    template <class V> static void Fields(V& v) {
        v("disableDelay", &ScreenAnimator::disableDelay);
        v("disableOnStart", &ScreenAnimator::disableOnStart);
    }
    template <class V> static void Operations(V& v) { v("Hide", &ScreenAnimator::Hide); }

private:
    void TakeInput(bool on);
    void StopTween();

    float disableDelay = 0.5f; // the time that the animator needs to hide it
    bool disableOnStart = true;
    engine::Ref<engine::Animator> animator;
    engine::Ref<engine::CanvasGroup> canvasGroup;
    engine::Ref<engine::Object> content;
    engine::Ref<engine::Tween> currentAnimationTween;
};

} // namespace game

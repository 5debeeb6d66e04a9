/*
 * Opens and closes a screen with the object's own engine::Animator or, where there is none, with a
 * tween. Input is taken from the start of Show() until the start of Hide(). The object is switched
 * off later, after disableDelay or by the tween's callback.
 */
#include "foundation/screens/ScreenAnimator.h"

#include "foundation/screens/ScreenBase.h"
#include "foundation/tweens/TweenUtil.h"

namespace game {

static const engine::Register<ScreenAnimator> known;

void ScreenAnimator::Awake() {
    content = Owner().Find("Content");
    animator = Get<engine::Animator>();
    canvasGroup = Owner().GetOrAdd<engine::CanvasGroup>();
    canvasGroup->alpha = animator ? 1 : 0;
    TakeInput(false);
}

void ScreenAnimator::Start() {
    auto* screen = Get<ScreenBase>();
    // A screen that is already shown by now stays on.
    if (disableOnStart && screen && !screen->IsShow()) DisableScreen();
}

void ScreenAnimator::Show() {
    // A switch-off still pending from Hide() would otherwise close the reopened screen.
    CancelInvoke<&ScreenAnimator::DisableScreen>();
    Owner().SetActive(true);
    TakeInput(true);
    if (animator) {
        animator->SetBool("Show", true);
        return;
    }
    // The closing tween would otherwise run on against the new one and could still switch the
    // object off.
    StopTween();
    currentAnimationTween = TweenUtil::ScreenAnimationTween(*canvasGroup, content.Get(), false);
}

void ScreenAnimator::Hide() {
    TakeInput(false);
    if (animator) {
        Invoke<&ScreenAnimator::DisableScreen>(disableDelay);
        animator->SetBool("Show", false);
        return;
    }
    StopTween();
    currentAnimationTween =
        TweenUtil::ScreenAnimationTween(*canvasGroup, content.Get(), true, [this] { DisableScreen(); });
}

void ScreenAnimator::DisableScreen() { Owner().SetActive(false); }

void ScreenAnimator::TakeInput(bool on) {
    canvasGroup->interactable = on;
    canvasGroup->blocksRaycasts = on;
}

void ScreenAnimator::StopTween() {
    if (currentAnimationTween) currentAnimationTween->Stop();
}

} // namespace game

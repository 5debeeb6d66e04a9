/*
 * Shrinks a target on press and grows it back on release. One tween is held at a time, and each
 * new movement stops the last one first. `Start` records the scale that both release and disabling
 * return to.
 */
#include "foundation/buttons/ButtonPressScale.h"

#include "foundation/buttons/ButtonClickSound.h"
#include "foundation/ports/TutorialPort.h"

namespace game {

static const engine::Register<ButtonPressScale, ButtonClickSound> known;

static constexpr float Duration = 0.25f;

void ButtonPressScale::Start() {
    if (!rectToScale) rectToScale = Owner();
    startScale = rectToScale->LocalScale();
}

void ButtonPressScale::StopTween() {
    if (tween) tween->Stop();
}

void ButtonPressScale::OnPointerDown(const engine::PointerEvent&) {
    if (!TutorialPort::Instance().AllowsHighlighted(Owner())) return;
    StopTween();
    // At the end f is 1, so the factor is 1 - 0.1 = 0.9 of the starting scale.
    auto shrink = [this](float f) { rectToScale->SetLocalScale(startScale * (1 - 0.1f * f)); };
    tween = Animate(Duration, shrink).By(engine::Ease::CubicOut);
}

void ButtonPressScale::OnPointerUp(const engine::PointerEvent&) {
    StopTween();
    // Starts from the scale reached so far, so letting go halfway through the shrink makes no
    // jump.
    auto grow = [this, from = rectToScale->LocalScale()](float f) {
        rectToScale->SetLocalScale(Lerp(from, startScale, f));
    };
    tween = Animate(Duration, grow).By(engine::Ease::CubicIn).Then([this] { rectToScale->SetLocalScale(startScale); });
}

void ButtonPressScale::OnDisable() {
    StopTween();
    if (rectToScale) rectToScale->SetLocalScale(startScale);
}

} // namespace game

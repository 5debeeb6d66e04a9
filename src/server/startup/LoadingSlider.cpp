/*
 * Eases the shown share towards the target each frame and writes it to the bar and its label,
 * while the Animator's "Show" flag brings the bar in and out.
 */
#include "server/startup/LoadingSlider.h"

#include "engine/Object.h"
#include "engine/World.h"
#include "engine/animation/Animator.h"
#include "foundation/localization/LocalizationService.h"

namespace game {

static const engine::Register<LoadingSlider> known;

void LoadingSlider::OnEnable() { Owner().Get<engine::Animator>()->SetBool("Show", true); }
void LoadingSlider::Hide() { Owner().Get<engine::Animator>()->SetBool("Show", false); }

void LoadingSlider::Update() {
    constexpr float Rate = 5;
    // The min keeps a long frame from overshooting: 0.1 s closes half of the gap, 0.2 s or more
    // closes all of it.
    animatedValue += (value - animatedValue) * std::min(GetWorld().clock.delta * Rate, 1.f);
    slider->SetValue(animatedValue);
    int percent = static_cast<int>(std::round(animatedValue * 100));
    text->text = Localize("LoadingLabel") + " " + std::to_string(percent) + "%";
}

} // namespace game

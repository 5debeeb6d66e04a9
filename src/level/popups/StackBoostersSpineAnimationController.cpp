/*
 * Plays the egg's animations over a darkened background. Enabling it loads the opening animation,
 * holds it still and fades the shadow in. The operations registered by name then set it running,
 * show the particles, change to the end animation and switch the object off.
 */
#include "level/popups/StackBoostersSpineAnimationController.h"

#include <algorithm>

#include "foundation/sound/SoundSheduler.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<StackBoostersSpineAnimationController> known;

static constexpr float Dark = 0.5f;

static std::string Egg(const char* what) {
    // Limits the count to the names that exist for 0 to 3: 5 wins with "_open" give "egg_3_open".
    int wins = std::clamp(UserDataManager::UserData().boosters->lastWinStack, 0, 3);
    return "egg_" + std::to_string(wins) + what;
}

void StackBoostersSpineAnimationController::OnEnable() {
    particles->SetActive(false);
    // Holds the animation until EggOpen sets the scale to 1.
    skeletonAnimation->timeScale = 0;
    skeletonAnimation->Set(Egg("_open"));
    ShowShadow();
}

engine::Tween& StackBoostersSpineAnimationController::FadeShadow(float from, float to) {
    constexpr float FadeTime = 0.5f;
    return Animate(FadeTime, [this, from, to](float t) { shadow->color.a = engine::Lerp(from, to, t); })
        .By(engine::Ease::QuadInOut);
}

void StackBoostersSpineAnimationController::ShowShadow() {
    shadow->Owner().SetActive(true);
    FadeShadow(0, Dark);
}

void StackBoostersSpineAnimationController::HideShadow() {
    // Switched off after the fade, as doing it at once would cut the fade off.
    FadeShadow(Dark, 0).Then([this] { shadow->Owner().SetActive(false); });
}

void StackBoostersSpineAnimationController::EggOpen() {
    skeletonAnimation->timeScale = 1;
    SoundSheduler::Play("r_m3_egg_open_snd");
}

void StackBoostersSpineAnimationController::PlaySound() { SoundSheduler::Play("puzzle_swap"); }

void StackBoostersSpineAnimationController::Hide() {
    // Needs EggOpen to have run before: the time scale isn't touched here, and at 0 the end
    // animation would stand still.
    skeletonAnimation->Set(Egg("_end"));
    HideShadow();
}

} // namespace game

#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/ui/Image.h"

namespace game {

// The egg that the goose brings for levels won in a row. What hatches depends on how many there were. Its animation
// says when it opens and goes.
class StackBoostersSpineAnimationController : public engine::Component {
public:
    void ShowShadow();
    void HideShadow();
    void EggOpen();
    void PlaySound();
    void EnableParticles() { particles->SetActive(true); }
    void Hide();
    void Disable() { Owner().SetActive(false); }

    void OnEnable();

    template <class V> static void Fields(V& v) {
        using C = StackBoostersSpineAnimationController;
        v("skeletonAnimation", &C::skeletonAnimation);
        v("shadow", &C::shadow);
        v("particles", &C::particles);
    }
    template <class V> static void Operations(V& v) {
        using C = StackBoostersSpineAnimationController;
        v("EggOpen", &C::EggOpen);
        v("PlaySound", &C::PlaySound);
        v("EnableParticles", &C::EnableParticles);
        v("Hide", &C::Hide);
        v("Disable", &C::Disable);
    }

private:
    engine::Tween& FadeShadow(float from, float to);

    engine::Ref<engine::SkeletonAnimation> skeletonAnimation;
    engine::Ref<engine::Image> shadow;
    engine::Ref<engine::Object> particles;
};

} // namespace game

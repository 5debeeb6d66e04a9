#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scenes/Templates.h"
#include "foundation/events/Events.h"

namespace game {

// The goose that the player's lives carry, beside the windows in which a level is given up. A life that is lost is a
// balloon that bursts: then the player may try again, or, with the last one, the goose falls and the map opens.
//
// It does what `M3CharacterEvent`s tell it.
class CharacterAnimationController : public engine::Component {
public:
    void Activate();
    void Deactivate();
    void BalloonExplosion();

    void Awake();

    template <class V> static void Fields(V& v) {
        v("parent", &CharacterAnimationController::parent);
        v("characterAnimation", &CharacterAnimationController::characterAnimation);
        v("balloonParticles", &CharacterAnimationController::balloonParticles);
        v("balloonsExplosionPoints", &CharacterAnimationController::balloonsExplosionPoints);
    }

private:
    void Listener(const M3CharacterEvent& event);
    void OnBalloonDestroyed();
    void Fall();

    engine::Ref<engine::Object> parent; // what holds the goose comes to the front with it
    engine::Ref<engine::SkeletonAnimation> characterAnimation;
    std::vector<engine::Template> balloonParticles;
    std::vector<engine::Ref<engine::Object>> balloonsExplosionPoints;
    bool afterLiveLost = false; // it keeps the balloons that it had then
};

} // namespace game

/*
 * Ties animated figures to events and to other objects. Some parts act once, when enabled, started
 * or called; others copy a position or an alpha every frame. Those that drive an animator or a
 * skeleton take it from their own object.
 */
#include "foundation/effects/FigureHelpers.h"

#include "engine/animation/Animator.h"
#include "engine/graphics/ParticleSystem.h"

namespace game {

static const engine::Register<TransformFollow, BarrelOfHoneyStartAnimation, SkeletonAnimationAutoStart, TreeController,
                              SkeletonAlphaFromImage, DisablerFromAnimation, BuildingGlow>
    known;

void TransformFollow::Update() {
    if (transformFollowTo) Owner().SetPosition(transformFollowTo->Position());
}

void BarrelOfHoneyStartAnimation::OnEnable() { Get<engine::Animator>()->SetTrigger(triggerName); }

void SkeletonAnimationAutoStart::OnEnable() {
    using Figure = engine::SkeletonAnimation;
    Get<Figure>()->Set(animationName, loop ? Figure::Loop : Figure::Once);
}

// The factor lies between 1 and 1.45, so trees that start together drift out of step.
void TreeController::Start() { Get<engine::SkeletonAnimation>()->timeScale = GetWorld().random.Range(1.f, 1.45f); }

// Invisible until `Update`, which `OnEnable` also calls, copies the picture's alpha; without a
// picture it stays so.
void SkeletonAlphaFromImage::Awake() { Get<engine::SkeletonAnimation>()->SetAlpha(0); }

void SkeletonAlphaFromImage::Update() {
    if (targetImage) Get<engine::SkeletonAnimation>()->SetAlpha(targetImage->color.a);
}

void BuildingGlow::DisableParticles() {
    if (auto* particles = Owner().GetBelow<engine::ParticleSystem>()) particles->Stop();
}

} // namespace game

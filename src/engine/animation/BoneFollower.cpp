/*
 * Copies the world position of a bone, and its rotation if turns is set, to the owner in the
 * Layout phase while enabled; without a skeleton nothing moves.
 */
#include "engine/animation/BoneFollower.h"

namespace engine {

static const Register<BoneFollower> known;

void BoneFollower::OnEnable() {
    GetWorld().In(Phase::Layout).Connect(*this, [this] { Follow(); });
}

void BoneFollower::OnDisable() { GetWorld().In(Phase::Layout).Disconnect(*this); }

void BoneFollower::Follow() {
    if (!skeleton) return;
    Matrix place = skeleton->BoneToWorld(bone);
    Owner().SetPosition(place.Position());
    if (turns) Owner().SetRotation(place.Rotation());
}

} // namespace engine

/*
 * Moves the owner by random offsets that shrink to nothing over the time of a tween. Shake stores
 * the resting values, each step puts them back before Push adds a new offset, and Stop puts them
 * back for good.
 */
#include "engine/animation/Shaker.h"

#include "engine/World.h"

namespace engine {

static const Register<Shaker> known;

void Shaker::Shake(float seconds, const ShakeStrength& strength, int moved) {
    // A running shake must end before the values are read, or its offset would be stored as the
    // resting place.
    Stop();
    channels = moved;
    const Object& object = Owner();
    position = object.AnchoredPosition();
    scale = object.LocalScale();
    rotation = object.LocalRotation();
    shake = Animate(seconds, [this, strength](float progress) {
        PutBack();
        // At a progress of 0.75, a reach of 0.1 is down to 0.025.
        float left = 1 - progress;
        if (left > 0) Push({strength.reach * left, strength.degrees * left});
    });
}

void Shaker::Stop() {
    if (!shake) return;
    shake->Stop();
    shake = nullptr;
    PutBack();
}

void Shaker::Push(const ShakeStrength& strength) {
    Object& object = Owner();
    Random& random = GetWorld().random;
    auto within = [&random](Vec2 reach) {
        return Vec2{random.Range(-reach.x, reach.x), random.Range(-reach.y, reach.y)};
    };
    if (channels & ShakeScale) object.SetLocalScale(scale * (Vec2{1, 1} + within(strength.reach)));
    if (channels & ShakeEulers) object.SetLocalRotation(rotation + random.Range(-strength.degrees, strength.degrees));
    if (channels & ShakePosition) object.SetPosition(object.Position() + within(strength.reach));
}

void Shaker::PutBack() {
    Object& object = Owner();
    if (channels & ShakePosition) object.SetAnchoredPosition(position);
    if (channels & ShakeScale) object.SetLocalScale(scale);
    if (channels & ShakeEulers) object.SetLocalRotation(rotation);
}

} // namespace engine

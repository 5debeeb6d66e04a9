#pragma once

#include <box2d/b2_revolute_joint.h>

#include "engine/physics/Body.h"

namespace engine {

// Holds the body of its object to another body, or to a fixed place in the world, at one point around which both may
// turn. It takes hold in the next fixed step, where the two are then; the fields may be changed at any time.
// Destroying it lets go.
class Hinge : public Component, public PhysicsPart {
public:
    Ref<Body> connected; // none: the world
    Vec2 anchor;         // the point, in the space of this object
    bool useLimits = false;
    float lowerAngle = 0; // how far this body may turn against the other, in degrees
    float upperAngle = 0;

    template <class V> static void Fields(V& v) {
        v("connected", &Hinge::connected);
        v("anchor", &Hinge::anchor);
        v("useLimits", &Hinge::useLimits);
        v("lowerAngle", &Hinge::lowerAngle);
        v("upperAngle", &Hinge::upperAngle);
    }

    void OnDisable() { LetGo(); }
    void BeforeStep() override;

    // The physics engine has dropped it, together with one of the bodies.
    void JointGone() { joint = nullptr; }

private:
    void TakeHold();
    void LetGo();

    b2RevoluteJoint* joint = nullptr;
    Ref<Body> heldBody;
    Vec2 heldAnchor;
    bool heldSomeone = false; // whose end doesn't nail this body to the world
};

} // namespace engine

/*
 * Keeps a Box2D revolute joint in line with the fields before each step. Another partner or anchor
 * means a new joint, made where the bodies are then, while limits are set on the existing one. As
 * long as a body it needs has no solid, it tries again each time.
 */
#include "engine/physics/Hinge.h"

namespace engine {

static const Register<Hinge> known;

void Hinge::BeforeStep() {
    if (!IsLive()) return;
    if (joint && (connected != heldBody || anchor != heldAnchor)) LetGo();
    if (!joint) TakeHold();
    if (!joint) return;
    joint->EnableLimit(useLimits);
    float lower = lowerAngle * Pi / 180, upper = upperAngle * Pi / 180;
    // Box2D insists on lower before upper, so 30 and -30 become -30 to 30.
    joint->SetLimits(std::min(lower, upper), std::max(lower, upper));
}

void Hinge::TakeHold() {
    Body* own = Get<Body>();
    Solid* solid = own ? own->GetSolid() : nullptr;
    if (connected)
        heldSomeone = true;
    else if (heldSomeone)
        return;
    Solid* other = connected ? connected->GetSolid() : nullptr;
    if (!solid || solid == other || (connected && !other)) return;

    auto& physics = GetWorld().Get<PhysicsWorld>();
    b2RevoluteJointDef definition;
    // The own body comes second, since Box2D measures the joint's angle as the second body's
    // against the first's.
    definition.Initialize(other ? &**other : &physics.Ground(), &**solid, ToPhysics(Owner().ToWorld() * anchor));
    definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
    joint = static_cast<b2RevoluteJoint*>(physics.Engine().CreateJoint(&definition));
    heldBody = connected;
    heldAnchor = anchor;
}

void Hinge::LetGo() {
    if (joint) GetWorld().Get<PhysicsWorld>().Engine().DestroyJoint(std::exchange(joint, nullptr));
}

} // namespace engine

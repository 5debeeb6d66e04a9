/*
 * Drives a Box2D body from the component's fields and its object's place. `GetSolid` applies both
 * before it hands the body out, so steps, pushes and queries act on current values; after a step a
 * dynamic body moves its object in return. The `Solid` lives from `OnEnable` to `OnDisable`;
 * outside that time pushes do nothing and speeds read zero.
 */
#include "engine/physics/Body.h"

#include "engine/physics/Collider.h"

namespace engine {

static const Register<Body> known;

void Body::OnEnable() {
    solid = std::make_unique<Solid>(Owner());
    Apply();
    // These may already have fixtures on a static body of their own or on a `Body` further up.
    // Dropping them makes their next `BeforeStep` look for a body again and find this one.
    for (Collider* collider : Owner().GetAllBelow<Collider>()) collider->Rebuild();
}

void Body::OnDisable() { solid = nullptr; }

void Body::Apply() {
    b2BodyType wanted = type == BodyType::Static || frozen ? b2_staticBody : b2_dynamicBody;
    if ((*solid)->GetType() != wanted) {
        (*solid)->SetType(wanted);
        // `SetType` makes Box2D work out the mass from the shapes again, so ours has to be set
        // once more.
        appliedMass = 0;
    }
    if (appliedMass != mass) ShapeChanged();
    (*solid)->SetLinearDamping(linearDamping);
    (*solid)->SetAngularDamping(angularDamping);
    (*solid)->SetGravityScale(gravityScale);
}

// The colliders say how the mass is spread, `mass` how much it is.
void Body::ShapeChanged() {
    b2MassData spread;
    (*solid)->ResetMassData();
    (*solid)->GetMassData(&spread);
    // Box2D's figures come from shapes of density 1, so the inertia is scaled along with the mass.
    // A box of 2 by 1 weighs 2 there; with `mass` 6 its inertia is tripled.
    if (spread.I > 0)
        spread.I *= mass / spread.mass;
    else
        spread.I = mass / 6; // without a shape: as a square of one unit
    spread.mass = mass;
    (*solid)->SetMassData(&spread);
    appliedMass = mass;
}

Solid* Body::GetSolid() {
    if (!solid) return nullptr;
    Apply();
    solid->FollowObject();
    return solid.get();
}

void Body::BeforeStep() { GetSolid(); }

void Body::AfterStep() {
    if (solid && (*solid)->GetType() == b2_dynamicBody) solid->MoveObject();
}

void Body::BeforeDrawing(float part) {
    if (solid && (*solid)->GetType() == b2_dynamicBody) solid->ShowBetweenSteps(part);
}

void Body::AfterDrawing() {
    if (solid) solid->EndShow();
}

void Body::AddForce(Vec2 force) {
    if (Solid* s = GetSolid()) (*s)->ApplyForceToCenter(ToPhysics(force), true);
}

void Body::AddImpulse(Vec2 impulse) {
    if (Solid* s = GetSolid()) (*s)->ApplyLinearImpulseToCenter(ToPhysics(impulse), true);
}

void Body::AddImpulse(Vec2 impulse, Vec2 worldPoint) {
    if (Solid* s = GetSolid()) (*s)->ApplyLinearImpulse(ToPhysics(impulse), ToPhysics(worldPoint), true);
}

void Body::AddTorqueImpulse(float impulse) {
    if (Solid* s = GetSolid()) (*s)->ApplyAngularImpulse(impulse, true);
}

Vec2 Body::Velocity() const { return solid ? FromPhysics((*solid)->GetLinearVelocity()) : Vec2{}; }

void Body::SetVelocity(Vec2 velocity) {
    if (Solid* s = GetSolid()) (*s)->SetLinearVelocity(ToPhysics(velocity));
}

float Body::AngularVelocity() const { return solid ? (*solid)->GetAngularVelocity() * 180 / Pi : 0; }

} // namespace engine

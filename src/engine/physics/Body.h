#pragma once

#include "engine/physics/Solid.h"

namespace engine {

ENUM(BodyType, Dynamic, Static)

// Gives its object up to gravity, impulses and hinges; the colliders on the object and below it are its shape. The
// fields may be changed at any time.
class Body : public Component, public PhysicsPart {
public:
    BodyType type = BodyType::Dynamic;
    bool frozen = false; // neither moves nor turns, and hangs in the air
    float mass = 1;
    float linearDamping = 0;
    float angularDamping = 0.05f;
    float gravityScale = 1;

    template <class V> static void Fields(V& v) {
        v("type", &Body::type);
        v("frozen", &Body::frozen);
        v("mass", &Body::mass);
        v("linearDamping", &Body::linearDamping);
        v("angularDamping", &Body::angularDamping);
        v("gravityScale", &Body::gravityScale);
    }

    // A push that lasts for one fixed step.
    void AddForce(Vec2 force);
    // A blow that changes the speed at once; off the centre it also turns the body.
    void AddImpulse(Vec2 impulse);
    void AddImpulse(Vec2 impulse, Vec2 worldPoint);
    // Counter-clockwise.
    void AddTorqueImpulse(float impulse);

    Vec2 Velocity() const;
    void SetVelocity(Vec2 velocity);
    // In degrees a second.
    float AngularVelocity() const;

    // Null while the component takes no part.
    Solid* GetSolid();
    // Called by colliders that join or leave.
    void ShapeChanged();

    void OnEnable();
    void OnDisable();
    void BeforeStep() override;
    void AfterStep() override;
    void BeforeDrawing(float part) override;
    void AfterDrawing() override;

private:
    void Apply();

    std::unique_ptr<Solid> solid;
    float appliedMass = 0;
};

} // namespace engine

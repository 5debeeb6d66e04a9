#pragma once

#include "engine/physics/Body.h"

namespace engine {

ENUM(ColliderShape, Box, Circle, Chain)

// A shape that bodies bump into and that points and rays are tested against. It belongs to the `Body` on its object or
// on the nearest one above; without one it stands fast where its object is.
class Collider : public Component, public PhysicsPart {
public:
    ColliderShape shape = ColliderShape::Box;
    Vec2 offset;
    Vec2 size{1, 1};          // of a box
    float radius = 0.5f;      // of a circle
    std::vector<Vec2> points; // of a chain: an open line, two points at least
    bool sensor = false;      // is found by queries but stops nothing
    float friction = 0.4f;
    float bounciness = 0;

    template <class V> static void Fields(V& v) {
        v("shape", &Collider::shape);
        v("offset", &Collider::offset);
        v("size", &Collider::size);
        v("radius", &Collider::radius);
        v("points", &Collider::points).Xml("Point");
        v("sensor", &Collider::sensor);
        v("friction", &Collider::friction);
        v("bounciness", &Collider::bounciness);
    }

    // After a change of the fields or of the object's scale.
    void Rebuild();

    void OnDisable() { Rebuild(); }
    void BeforeStep() override;

    // The physics engine has dropped it, together with its body.
    void FixtureGone();

private:
    void Build();
    std::unique_ptr<b2Shape> MakeShape(const Solid& solid) const;

    b2Fixture* fixture = nullptr;
    Ref<Body> body;
    std::unique_ptr<Solid> ownSolid; // only without a body
};

} // namespace engine

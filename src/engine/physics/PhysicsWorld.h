#pragma once

#include <box2d/b2_world.h>
#include <optional>

#include "engine/World.h"

namespace engine {

class Collider;

inline b2Vec2 ToPhysics(Vec2 v) { return {v.x, v.y}; }
inline Vec2 FromPhysics(b2Vec2 v) { return {v.x, v.y}; }

// A component with a share in the physics of its world.
class PhysicsPart {
public:
    virtual ~PhysicsPart() = default;
    // Brings the physics engine to what the component and its object say now.
    virtual void BeforeStep() {}
    virtual void AfterStep() {}
    // Shows it on its way between its last two places: `part` of the next fixed step is over.
    virtual void BeforeDrawing(float) {}
    virtual void AfterDrawing() {}
};

// Where a ray met something.
struct RayHit {
    Collider* collider;
    Vec2 point;
    Vec2 normal;
};

// The physics of one world, moved on in every fixed step; what is seen moves evenly all the same. It begins with the
// first `Body` or `Collider`; a world that has none pays nothing. A unit of the world counts as a metre.
class PhysicsWorld : public Service, private b2DestructionListener {
public:
    explicit PhysicsWorld(World& world);
    ~PhysicsWorld() override;

    void SetGravity(Vec2 gravity) { physics.SetGravity(ToPhysics(gravity)); }

    // The colliders that cover the point, in no special order.
    std::vector<Collider*> FindAt(Vec2 point);
    // The first that a ray from one point to another meets.
    std::optional<RayHit> CastRay(Vec2 from, Vec2 to);

    // For the parts.
    b2World& Engine() { return physics; }
    b2Body& Ground() { return *ground; }

private:
    void Step();
    void Prepare();
    void FindParts();
    void SayGoodbye(b2Joint* joint) override;
    void SayGoodbye(b2Fixture* fixture) override;

    World& world;
    b2World physics;
    b2Body* ground;                  // what hangs from nothing in particular hangs from this
    std::vector<PhysicsPart*> parts; // in the order of the tree: what moves an object is done before what lies below it
    uint64_t partsVersion = 0;
};

} // namespace engine

/*
 * Runs the Box2D world that belongs to a `World`. In a fixed step the parts first bring their
 * state to Box2D, then it moves on, then they take the results back. Unless the world is headless,
 * the parts also show themselves between two steps from the layout phase to the end of the frame.
 * Fixtures and joints carry a pointer to their component, which leads back from query results and
 * from Box2D's news that it has destroyed one.
 */
#include "engine/physics/PhysicsWorld.h"

#include <box2d/b2_fixture.h>

#include "engine/physics/Collider.h"
#include "engine/physics/Hinge.h"

namespace engine {

PhysicsWorld::PhysicsWorld(World& world) : world(world), physics({0, -9.81f}) {
    b2BodyDef definition;
    ground = physics.CreateBody(&definition);
    physics.SetDestructionListener(this);
    world.In(Phase::Physics).Connect(*this, [this] { Step(); });
    if (world.IsHeadless()) return;
    world.In(Phase::Layout).Connect(*this, [this, &world] {
        FindParts();
        // If a step lasts 0.02 seconds and 0.005 have passed since the last, `part` is 0.25.
        for (PhysicsPart* part : parts) part->BeforeDrawing(world.clock.sinceFixedStep / Clock::FixedStep);
    });
    world.In(Phase::FrameEnd).Connect(*this, [this] {
        for (PhysicsPart* part : parts) part->AfterDrawing();
    });
}

PhysicsWorld::~PhysicsWorld() { physics.SetDestructionListener(nullptr); }

void PhysicsWorld::FindParts() {
    if (partsVersion == world.TreeVersion()) return;
    parts = world.FindAll<PhysicsPart>();
    partsVersion = world.TreeVersion();
}

void PhysicsWorld::Prepare() {
    FindParts();
    for (PhysicsPart* part : parts) part->BeforeStep();
}

void PhysicsWorld::Step() {
    Prepare();
    constexpr int VelocityRounds = 8;
    constexpr int PositionRounds = 3;
    physics.Step(Clock::FixedStep, VelocityRounds, PositionRounds);
    for (PhysicsPart* part : parts) part->AfterStep();
}

// The cast must name the type whose `this` was stored: with several base classes, a pointer to
// another base may hold a different address.
void PhysicsWorld::SayGoodbye(b2Joint* joint) { reinterpret_cast<Hinge*>(joint->GetUserData().pointer)->JointGone(); }

void PhysicsWorld::SayGoodbye(b2Fixture* fixture) {
    reinterpret_cast<Collider*>(fixture->GetUserData().pointer)->FixtureGone();
}

static Collider* ColliderOf(b2Fixture& fixture) { return reinterpret_cast<Collider*>(fixture.GetUserData().pointer); }

std::vector<Collider*> PhysicsWorld::FindAt(Vec2 point) {
    struct Query : b2QueryCallback {
        b2Vec2 point;
        std::vector<Collider*> found;
        bool ReportFixture(b2Fixture* fixture) override {
            // The query goes by bounding boxes, which reach beyond the shapes, so the shape itself
            // has to decide. A chain has no inside and is never found here.
            if (fixture->TestPoint(point)) found.push_back(ColliderOf(*fixture));
            return true;
        }
    } query;
    // Builds missing fixtures and takes over moved objects, so a query needn't wait for the next
    // step. It also ends the show of bodies in motion: they are tested at their true place, not
    // the drawn one.
    Prepare();
    query.point = ToPhysics(point);
    physics.QueryAABB(&query, {query.point, query.point});
    return query.found;
}

std::optional<RayHit> PhysicsWorld::CastRay(Vec2 from, Vec2 to) {
    struct Query : b2RayCastCallback {
        std::optional<RayHit> nearest;
        float ReportFixture(b2Fixture* fixture, const b2Vec2& point, const b2Vec2& normal, float fraction) override {
            nearest = {ColliderOf(*fixture), FromPhysics(point), FromPhysics(normal)};
            return fraction; // from now on only what is nearer
        }
    } query;
    // Box2D asserts that a ray has a length.
    if (from == to) return std::nullopt;
    Prepare();
    physics.RayCast(&query, ToPhysics(from), ToPhysics(to));
    return query.nearest;
}

} // namespace engine

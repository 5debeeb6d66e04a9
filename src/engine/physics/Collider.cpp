/*
 * Turns the fields into a fixture on a Box2D body. `Rebuild` only drops the fixture; the next
 * `BeforeStep` makes a new one, on the solid of the `Body` it belongs to, or on one of its own
 * when there is none or it takes no part. Changed fields therefore count only after a `Rebuild`.
 * If Box2D destroys the body first, `FixtureGone` clears the pointer, so that it isn't destroyed
 * twice.
 */
#include "engine/physics/Collider.h"

#include <box2d/b2_chain_shape.h>
#include <box2d/b2_circle_shape.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_polygon_shape.h>

#include "engine/platform/Log.h"

namespace engine {

static const Register<Collider> known;

void Collider::Rebuild() {
    if (fixture) {
        b2Fixture* old = std::exchange(fixture, nullptr);
        old->GetBody()->DestroyFixture(old);
        if (body && body->IsLive()) body->ShapeChanged();
    }
    // `Build` reads `ownSolid` as the sign that no `Body` carries the shape, so it mustn't outlive
    // the fixture.
    ownSolid = nullptr;
}

void Collider::FixtureGone() { fixture = nullptr; }

void Collider::BeforeStep() {
    // A shape without extent leaves `fixture` null and is tried again each time, until its fields
    // or scale give it some.
    if (!fixture && IsLive()) Build();
    if (ownSolid) ownSolid->FollowObject();
}

void Collider::Build() {
    body = Owner().GetInParents<Body>();
    Solid* solid = body ? body->GetSolid() : nullptr;
    if (!solid) {
        // Stays static, the default type of a Box2D body, so it moves only when the object is
        // moved.
        if (!ownSolid) ownSolid = std::make_unique<Solid>(Owner());
        solid = ownSolid.get();
    }
    auto made = MakeShape(*solid);
    if (!made) return;
    b2FixtureDef definition;
    definition.shape = made.get();
    // The same for all colliders, so that area alone decides each one's share;
    // `Body::ShapeChanged` scales the total to `mass`.
    definition.density = 1;
    definition.friction = friction;
    definition.restitution = bounciness;
    definition.isSensor = sensor;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
    fixture = (*solid)->CreateFixture(&definition);
    if (!ownSolid) body->ShapeChanged();
}

// Null for a shape without any extent, which the physics engine can't take.
std::unique_ptr<b2Shape> Collider::MakeShape(const Solid& solid) const {
    auto place = [&](Vec2 point) { return solid.FromObject(Owner(), offset + point); };
    b2Vec2 center = place({});
    switch (shape) {
        case ColliderShape::Circle: {
            auto circle = std::make_unique<b2CircleShape>();
            circle->m_p = center;
            // Measured after the transform, so the scale counts, but only that along the object's
            // x axis: radius 0.5 at an x scale of 2 becomes 1.
            circle->m_radius = b2Distance(center, place({radius, 0}));
            if (circle->m_radius > b2_linearSlop) return circle;
            break;
        }
        case ColliderShape::Box: {
            b2Vec2 corners[] = {place(size * -0.5f), place(size * Vec2{0.5f, -0.5f}), place(size * 0.5f),
                                place(size * Vec2{-0.5f, 0.5f})};
            if (std::min(b2Distance(corners[0], corners[1]), b2Distance(corners[1], corners[2])) <= b2_linearSlop)
                break;
            auto box = std::make_unique<b2PolygonShape>();
            box->Set(corners, 4);
            return box;
        }
        case ColliderShape::Chain: {
            std::vector<b2Vec2> line;
            for (Vec2 point : points) {
                b2Vec2 next = place(point);
                // Box2D refuses chain points that lie too close together. At a slop of 0.005,
                // points at 0, 0.003 and 1 leave 0 and 1.
                if (line.empty() || b2Distance(line.back(), next) > b2_linearSlop) line.push_back(next);
            }
            if (line.size() < 2) break;
            // Box2D wants a neighbour beyond each end, for smooth sliding: a line from (0, 0) to
            // (1, 0) gets (-1, 0) and (2, 0).
            auto chain = std::make_unique<b2ChainShape>();
            // The ends go on straight.
            chain->CreateChain(line.data(), static_cast<int>(line.size()), 2 * line[0] - line[1],
                               2 * line.back() - line[line.size() - 2]);
            return chain;
        }
    }
    return nullptr;
}

} // namespace engine

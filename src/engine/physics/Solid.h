#pragma once

#include <box2d/b2_body.h>
#include <optional>

#include "engine/physics/PhysicsWorld.h"

namespace engine {

// An object's counterpart in the physics engine. Keeps the places of the two alike: the object follows the forces, and
// the counterpart follows when code, an animation or a moving parent moves the object.
class Solid {
public:
    explicit Solid(Object& object);
    ~Solid();
    Solid(const Solid&) = delete;
    Solid& operator=(const Solid&) = delete;

    b2Body* operator->() const { return body; }
    b2Body& operator*() const { return *body; }

    void FollowObject();
    void MoveObject();
    // Fixed steps and frames don't fall together: while it is drawn, the object stands between its last two places.
    void ShowBetweenSteps(float part);
    void EndShow();
    // A point near the object, as the physics engine counts it: from the object's place, turned but not scaled.
    b2Vec2 FromObject(const Object& near, Vec2 point) const;

private:
    void Remember();

    Object& object;
    b2Body* body;
    // Both places when they were last alike.
    Vec2 objectPosition;
    float objectRotation;
    b2Vec2 bodyPosition;
    float bodyAngle;
    // Before the last fixed step.
    b2Vec2 earlierPosition;
    float earlierAngle;

    struct Shown {
        Vec2 position; // the true local place, and the one that is seen
        Vec2 seenPosition;
        float rotation;
        float seenRotation;
    };
    std::optional<Shown> shown;
};

} // namespace engine

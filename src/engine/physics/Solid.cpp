/*
 * Keeps an object and its Box2D body together by remembering both places whenever they agree.
 * `FollowObject` compares the object with the remembered place and moves the body; `MoveObject`
 * does the reverse after a step. `ShowBetweenSteps` shifts the object for drawing only, and
 * `EndShow` has to undo that before the places are compared again.
 */
#include "engine/physics/Solid.h"

namespace engine {

constexpr float Radian = Pi / 180; // one degree

static b2Body* CreateBody(Object& object) {
    b2BodyDef definition;
    definition.position = ToPhysics(object.Position());
    definition.angle = object.Rotation() * Radian;
    return object.GetWorld().Get<PhysicsWorld>().Engine().CreateBody(&definition);
}

Solid::Solid(Object& object) : object(object), body(CreateBody(object)) {
    Remember();
    earlierPosition = bodyPosition;
    earlierAngle = bodyAngle;
}

Solid::~Solid() { body->GetWorld()->DestroyBody(body); }

void Solid::Remember() {
    objectPosition = object.Position();
    objectRotation = object.Rotation();
    bodyPosition = body->GetPosition();
    bodyAngle = body->GetAngle();
}

void Solid::FollowObject() {
    // Otherwise the drawn place would pass for a move by other code and drag the body back to it.
    EndShow();
    if (object.Position() == objectPosition && object.Rotation() == objectRotation) return;
    // The short way round: a jump from 180 to -180 degrees is no turn.
    float turn = std::remainder(object.Rotation() - objectRotation, 360.f);
    // Only the turn is added, as the body's angle may have run past a full circle: from 170 to
    // -170 degrees it is 20, not -340.
    body->SetTransform(ToPhysics(object.Position()), body->GetAngle() + turn * Radian);
    body->SetAwake(true);
    Remember();
    earlierPosition = bodyPosition; // it was put there, it didn't fly
    earlierAngle = bodyAngle;
}

void Solid::MoveObject() {
    // Comes before the early return, so that a body at rest has equal places here; else its last
    // stretch would be shown again in every frame.
    earlierPosition = bodyPosition;
    earlierAngle = bodyAngle;
    if (body->GetPosition() == bodyPosition && body->GetAngle() == bodyAngle) return;
    object.SetPosition(FromPhysics(body->GetPosition()));
    object.SetLocalRotation(object.LocalRotation() + (body->GetAngle() - bodyAngle) / Radian);
    // Reads the place back from the object, so that rounding on the way doesn't count as a move
    // next time.
    Remember();
}

void Solid::ShowBetweenSteps(float part) {
    EndShow();
    if (earlierPosition == bodyPosition && earlierAngle == bodyAngle) return;
    shown = {.position = object.LocalPosition(), .rotation = object.LocalRotation()};
    // Goes back from the newest place: from x 0 to x 4 with `part` 0.25, it is 4 - 4 * 0.75 = 1.
    object.SetPosition(object.Position() + FromPhysics(earlierPosition - bodyPosition) * (1 - part));
    object.SetLocalRotation(shown->rotation + (earlierAngle - bodyAngle) / Radian * (1 - part));
    shown->seenPosition = object.LocalPosition();
    shown->seenRotation = object.LocalRotation();
}

// What others have moved meanwhile stays where they put it.
void Solid::EndShow() {
    if (!shown) return;
    // Position and rotation are judged apart: code that only turned the object meanwhile keeps its
    // turn, and the position still goes back.
    if (object.LocalPosition() == shown->seenPosition) object.SetLocalPosition(shown->position);
    if (object.LocalRotation() == shown->seenRotation) object.SetLocalRotation(shown->rotation);
    shown.reset();
}

b2Vec2 Solid::FromObject(const Object& near, Vec2 point) const {
    return body->GetLocalPoint(ToPhysics(near.ToWorld() * point));
}

} // namespace engine

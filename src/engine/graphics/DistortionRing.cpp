/*
 * Draws one quad whose corners, -1 to 1, double as lens coordinates, with the strength as the
 * third.
 */
#include "engine/graphics/DistortionRing.h"

#include "engine/graphics/Shapes.h"

namespace engine {

static const Register<DistortionRing> known;

Rect DistortionRing::WorldBounds() const { return BoundsIn(Owner().ToWorld(), {{-1, -1}, {1, 1}}); }

void DistortionRing::Draw(Batch& batch) {
    // The painter copies the frame for a distortion, so one that would show nothing leaves early.
    if (strength == 0 || color.a <= 0 || Owner().ToWorld().Scale() == Vec2{}) return;
    batch.SetState({DrawState::Kind::Distortion});
    Vertex* corner = batch.Add(1);
    for (Vec2 place : {Vec2{-1, -1}, Vec2{1, -1}, Vec2{1, 1}, Vec2{-1, 1}})
        *corner++ = {Owner().ToWorld() * place, place, strength, PackColor(color)};
}

} // namespace engine

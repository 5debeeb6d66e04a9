#include "engine/graphics/LineRenderer.h"

#include "engine/graphics/Shapes.h"
#include "engine/graphics/Stroke.h"

namespace engine {

static const Register<LineRenderer> known;

// Gives a line its bounds and its vertices, both worked out in the space of the points and then
// moved by the object's matrix unless they are in world space already.
Rect LineRenderer::WorldBounds() const {
    if (points.empty()) return {};
    Rect bounds{points.front(), points.front()};
    for (Vec2 point : points) bounds = bounds.With({point, point});
    // The box grows by half the wider end: widths 0.1 and 0.3 add 0.15 on every side.
    float half = std::max(startWidth, endWidth) / 2;
    bounds = {bounds.min - Vec2{half, half}, bounds.max + Vec2{half, half}};
    return worldSpace ? bounds : BoundsIn(Owner().ToWorld(), bounds);
}

void LineRenderer::Draw(Batch& batch) {
    size_t mark = batch.Mark();
    Stroke{points, startWidth, endWidth, color, color * endColor, rounded, closed}.AddTo(batch);
    if (!worldSpace) batch.Transform(mark, Owner().ToWorld());
}

} // namespace engine

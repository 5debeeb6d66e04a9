/*
 * Cuts an object's rectangle down to the area of the nearest live clip area above it.
 */
#include "engine/graphics/ClipArea.h"

#include "engine/graphics/Shapes.h"

namespace engine {

static const Register<ClipArea> known;

Rect ClipArea::WorldArea() const {
    Rect area = BoundsIn(Owner().ToWorld(), Owner().LocalRect());
    const ClipArea* around = Owner().Parent() ? Owner().Parent()->GetInParents<ClipArea>() : nullptr;
    if (!around || !around->IsLive()) return area;
    Rect outer = around->WorldArea();
    // Areas that don't meet come out reversed: x from 0 to 2 within 5 to 8 gives 5 to 2.
    return {{std::max(area.min.x, outer.min.x), std::max(area.min.y, outer.min.y)},
            {std::min(area.max.x, outer.max.x), std::min(area.max.y, outer.max.y)}};
}

} // namespace engine

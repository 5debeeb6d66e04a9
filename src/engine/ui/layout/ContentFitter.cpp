/*
 * Sets an object's size from what its components ask for, one axis at a time, and leaves an axis
 * alone when it is None or a live parent group gives that size.
 */
#include "engine/ui/layout/ContentFitter.h"

#include "engine/ui/layout/LayoutGroup.h"

namespace engine {

static const Register<ContentFitter> known;

void ContentFitter::Measure(Axis axis) {
    ContentFit fit = axis == Axis::X ? width : height;
    if (fit == ContentFit::None || LayoutGroup::GivesSizeTo(Owner(), axis)) return;
    if (auto* group = Get<LayoutGroup>(); group && group->IsLive()) group->Measure(axis); // its turn would come later
    Room room = RoomOf(Owner(), axis);
    Vec2 size = Owner().Size();
    Along(size, axis) = fit == ContentFit::Min ? room.min : room.preferred;
    Owner().SetSize(size);
}

} // namespace engine

/*
 * Merges what the live components of an object ask for along one axis: the largest of each number
 * counts, then a live LayoutElement replaces those for which it holds zero or more.
 */
#include "engine/ui/layout/LayoutElement.h"

namespace engine {

static const Register<LayoutElement> known;

void LayoutElement::Overrule(Room& room, Axis axis) const {
    bool wide = axis == Axis::X;
    auto say = [](float& value, float said) {
        if (said >= 0) value = said;
    };
    say(room.min, wide ? minWidth : minHeight);
    say(room.preferred, wide ? preferredWidth : preferredHeight);
    say(room.flexible, wide ? flexibleWidth : flexibleHeight);
}

Room RoomOf(const Object& object, Axis axis) {
    Room room;
    const LayoutElement* element = nullptr;
    for (const auto& component : object.Components()) {
        if (!component->IsLive()) continue;
        if (auto* source = component->As<LayoutSource>()) {
            Room asked = source->AskedRoom(axis);
            room.min = std::max(room.min, asked.min);
            room.preferred = std::max(room.preferred, asked.preferred);
            room.flexible = std::max(room.flexible, asked.flexible);
        } else if (auto* found = component->As<LayoutElement>()) {
            element = found;
        }
    }
    if (element) element->Overrule(room, axis);
    // An overruled minimum can exceed the preferred size: 80 against 50 makes both 80. Callers
    // that clamp between the two rely on this order.
    room.preferred = std::max(room.preferred, room.min);
    return room;
}

} // namespace engine

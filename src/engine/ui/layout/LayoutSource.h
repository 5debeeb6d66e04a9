#pragma once

#include "engine/World.h"

namespace engine {

enum class Axis { X, Y };

inline float& Along(Vec2& value, Axis axis) { return axis == Axis::X ? value.x : value.y; }
inline float Along(const Vec2& value, Axis axis) { return axis == Axis::X ? value.x : value.y; }

// The room that an element asks for along one axis.
struct Room {
    float min = 0;
    float preferred = 0;
    float flexible = 0; // its share of what is left over
};

// A component that knows how large its object would like to be: a text, a picture, a row of others. Asked for the
// height only after the width is settled, so a text can break its lines first.
class LayoutSource {
public:
    virtual Room AskedRoom(Axis axis) const = 0;

protected:
    ~LayoutSource() = default;
};

// What the object asks for: the most that its components want, and before that what its LayoutElement says.
Room RoomOf(const Object& object, Axis axis);

} // namespace engine

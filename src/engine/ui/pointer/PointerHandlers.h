#pragma once

#include "engine/World.h"
#include "engine/input/Pointer.h"

// What components implement to hear of the pointer. An event goes to the nearest object, from the touched element
// upwards, that has a handler for it and is switched on; all such handlers of that object are called.
namespace engine {

struct PointerEvent {
    int pointer = Pointer::Mouse;
    int button = 0; // 0 left or the finger, 1 right, 2 middle
    Vec2 position;  // in the world
    Vec2 screenPosition;
    Vec2 delta; // on the screen, since the last event of this kind
    Vec2 wheel;
    Object* target = nullptr; // the element under the pointer
};

class PointerDownHandler {
public:
    virtual void OnPointerDown(const PointerEvent& event) = 0;
};

// Told to whoever the pointer went down on, wherever it is released.
class PointerUpHandler {
public:
    virtual void OnPointerUp(const PointerEvent& event) = 0;
};

// Down and up again on the same handler, without a drag in between.
class PointerClickHandler {
public:
    virtual void OnPointerClick(const PointerEvent& event) = 0;
};

// The pointer is over the object or anything below it. Every handler on the way up is told.
class PointerOverHandler {
public:
    virtual void OnPointerEnter(const PointerEvent& event) = 0;
    virtual void OnPointerExit(const PointerEvent& event) = 0;
};

class DragHandler {
public:
    // The pointer went down; a drag may follow.
    virtual void OnPressBeforeDrag(const PointerEvent&) {}
    virtual void OnBeginDrag(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent& event) = 0;
    virtual void OnEndDrag(const PointerEvent&) {}
};

class WheelHandler {
public:
    virtual void OnWheel(const PointerEvent& event) = 0;
};

} // namespace engine

#pragma once

#include <array>

#include "engine/Math.h"
#include "engine/fields/Enum.h"

namespace engine {

// A mouse button, a finger or a key as it is in one frame. It is held in the frame in which it is pressed, and no more
// in the one in which it is released.
struct Press {
    bool pressed = false;
    bool held = false;
    bool released = false;

    void Set(bool down) {
        (down ? pressed : released) = down != held;
        held = down;
    }
    bool Changed() const { return pressed || released; }
    void NextFrame() { pressed = released = false; }
};

ENUM(TouchPhase, Began, Moved, Stationary, Ended, Canceled)

// The mouse, or one finger on the screen. Places are pixels from the bottom left, as for cameras.
struct Pointer {
    static constexpr int Mouse = 0;
    static constexpr int Buttons = 3; // left (the finger itself), right, middle

    int id = Mouse; // fingers count from 1, the first free number each
    Vec2 position;
    Vec2 moved; // since the frame before
    std::array<Press, Buttons> buttons;
    bool canceled = false; // the system took the finger's touch away

    bool IsTouch() const { return id != Mouse; }
    const Press& Button(int button = 0) const { return buttons[button]; }
    TouchPhase Phase() const {
        if (canceled) return TouchPhase::Canceled;
        if (buttons[0].released) return TouchPhase::Ended;
        if (buttons[0].pressed) return TouchPhase::Began;
        return moved == Vec2{} ? TouchPhase::Stationary : TouchPhase::Moved;
    }
};

} // namespace engine

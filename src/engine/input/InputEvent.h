#pragma once

#include <string>

#include "engine/input/Key.h"
#include "engine/input/Pointer.h"

namespace engine {

struct KeyModifiers {
    bool control = false;
    bool shift = false;
    bool alt = false;
};

// One thing that the player did, as it came from the system or from a script.
struct InputEvent {
    enum class Kind {
        Move,
        Press,
        Release,
        Cancel,
        CancelAll, // whatever is held by then
        Wheel,
        KeyDown,
        KeyRepeat,
        KeyUp,
        Text
    };

    Kind kind;
    int pointer = Pointer::Mouse;
    int button = 0;
    Vec2 position; // of a pointer in pixels, or how far the wheel was turned
    Key key;
    KeyModifiers modifiers;
    std::string text;
};

} // namespace engine

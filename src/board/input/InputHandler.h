#pragma once

#include <functional>

#include "engine/input/Input.h"

namespace game {

// Follows one pointer: the mouse, or the finger that came down last. A new finger ends the touch of the one before.
class InputHandler {
public:
    std::function<void()> OnPointerDown;
    std::function<void()> OnPointerDrag; // every frame while it is held, and once more where it is let go
    std::function<void()> OnPointerUp;

    engine::Vec2 PointerPosition() const { return position; }

    void Update(const engine::Input& input) {
        for (const engine::Pointer& pointer : input.Pointers()) {
            if (pointer.Button().pressed) {
                Release();
                followed = pointer.id;
                position = pointer.position;
                OnPointerDown();
            }
            if (pointer.id != followed) continue;
            position = pointer.position;
            if (!pointer.Button().released && !pointer.canceled) continue;
            if (!pointer.canceled) OnPointerDrag(); // a quick flick has no frame in between
            Release();
        }
        if (followed != Nobody) OnPointerDrag();
    }

private:
    static constexpr int Nobody = -1;

    void Release() {
        if (std::exchange(followed, Nobody) != Nobody) OnPointerUp();
    }

    int followed = Nobody;
    engine::Vec2 position;
};

} // namespace game

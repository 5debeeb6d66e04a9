#pragma once

#include "engine/input/Input.h"
#include "engine/ui/pointer/PointerHandlers.h"
#include "engine/ui/pointer/PointerRay.h"

namespace engine {

class Control;

// Turns what the pointers do into events for the interface: who is pressed, clicked, dragged, hovered over.
class PointerEvents : public Service {
public:
    explicit PointerEvents(World& world);

    // For the game behind the interface: whether a tap is meant for a button and not for it.
    bool IsOverInterface() { return ElementAt(input.Primary().position); }
    Object* ElementAt(Vec2 screenPoint) { return ray.Find(screenPoint); }

    // Whenever a button or another control is pressed, on whatever screen: the game makes it sound.
    Signal<Control&> controlPressed;

private:
    // What one button of a pointer holds, from down to up.
    struct Hold {
        Ref<Object> pressed;
        Ref<Object> clicks;
        Ref<Object> drags;
        Vec2 start;
        bool dragging = false;
    };
    struct Hand {
        int pointer;
        std::vector<Ref<Object>> over; // with everything above it
        std::array<Hold, Pointer::Buttons> holds;
    };

    void Update();
    Hand& HandOf(int pointer);
    void Follow(const Pointer& pointer, Hand& hand);
    void Hover(Hand& hand, Object* target, const PointerEvent& event);
    void Press(Hold& hold, const PointerEvent& event);
    void Drag(Hold& hold, const PointerEvent& event);
    void Release(Hold& hold, const PointerEvent& event, bool canceled);

    World& world;
    Input& input;
    PointerRay ray;
    std::vector<Hand> hands;
};

} // namespace engine

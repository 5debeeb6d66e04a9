/*
 * Translates SDL's events into the engine's own and posts them; pointers and keys change only
 * later, when the queue is taken. Feed chooses by the type of event, Surface turns places into
 * pixels from the bottom left, and FingerOf and KeyOf turn the system's numbers into those that
 * the rest of the input uses.
 */
#include <SDL.h>

#include "engine/input/Input.h"

namespace engine {

namespace {

// The system counts from the top, in units that may be larger than a pixel.
struct Surface {
    // Both stay 1 when the window isn't found, so FromMouse never divides by zero in that case.
    Vec2 size{1, 1};
    Vec2 pixels{1, 1};

    explicit Surface(Uint32 windowId) {
        SDL_Window* window = SDL_GetWindowFromID(windowId);
        if (!window) return;
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        size = {static_cast<float>(width), static_cast<float>(height)};
        SDL_GL_GetDrawableSize(window, &width, &height);
        pixels = {static_cast<float>(width), static_cast<float>(height)};
    }
    // In a window of 800 by 600 units with 1600 by 1200 pixels, the mouse at 200 150 is at the
    // part 0.25 0.25, which becomes pixel 400 900.
    Vec2 FromMouse(int x, int y) const { return FromPart(Vec2{static_cast<float>(x), static_cast<float>(y)} / size); }
    Vec2 FromPart(Vec2 part) const { return Vec2{part.x, 1 - part.y} * pixels; }
};

// SDL counts left, middle, right from 1; here left is 0, right 1 and middle 2, the order of
// Pointer's buttons.
int ButtonOf(Uint8 button) {
    if (button == SDL_BUTTON_RIGHT) return 1;
    return button == SDL_BUTTON_MIDDLE ? 2 : 0;
}

// The GUI keys count as Control, as they do in FeedKey's modifiers. The default fits because
// NamedKey builds its codes as SDL does, from the scancode and bit 30.
Key KeyOf(SDL_Keycode code) {
    switch (code) { // the left and the right one are the same to a player
        case SDLK_RCTRL:
        case SDLK_LGUI:
        case SDLK_RGUI:
            return Key::Control;
        case SDLK_RSHIFT:
            return Key::Shift;
        case SDLK_RALT:
            return Key::Alt;
        case SDLK_KP_ENTER:
            return Key::Enter;
        default:
            return Key(static_cast<int>(code));
    }
}

} // namespace

// Fingers get small numbers, the lowest that is free.
int Input::FingerOf(int64_t systemId, bool ended) {
    auto known = fingers.find(systemId);
    if (known == fingers.end()) {
        // With fingers 1 and 2 down, lifting the first frees 1 for the next finger, while the
        // other stays 2.
        int number = 1;
        while (std::ranges::any_of(fingers, [&](const auto& finger) { return finger.second == number; })) ++number;
        known = fingers.emplace(systemId, number).first;
    }
    int number = known->second;
    // The number is free again before the release is taken from the queue. A new press with it
    // still comes later in the queue, and TakePointer makes it wait for the next frame.
    if (ended) fingers.erase(known);
    return number;
}

void Input::FeedKey(const SDL_Event& event) {
    bool down = event.type == SDL_KEYDOWN;
    auto mod = event.key.keysym.mod;
    // Repeats are a kind of their own: they reach Typed() but not the key's state, so a key held
    // down counts as pressed once.
    Post({.kind = !down              ? InputEvent::Kind::KeyUp
                  : event.key.repeat ? InputEvent::Kind::KeyRepeat
                                     : InputEvent::Kind::KeyDown,
          .key = KeyOf(event.key.keysym.sym),
          .modifiers = {(mod & (KMOD_CTRL | KMOD_GUI)) != 0, (mod & KMOD_SHIFT) != 0, (mod & KMOD_ALT) != 0}});
}

void Input::Feed(const SDL_Event& event) {
    switch (event.type) {
        case SDL_MOUSEMOTION:
            if (event.motion.which == SDL_TOUCH_MOUSEID) return; // a finger that plays mouse: it comes as a finger too
            return MovePointer(Surface(event.motion.windowID).FromMouse(event.motion.x, event.motion.y));
        case SDL_MOUSEBUTTONDOWN:
            // Further buttons, numbered above the right one, are dropped; ButtonOf would take them
            // for the left.
            if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button > SDL_BUTTON_RIGHT) return;
            return PressPointer(Surface(event.button.windowID).FromMouse(event.button.x, event.button.y),
                                ButtonOf(event.button.button));
        case SDL_MOUSEBUTTONUP:
            if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button > SDL_BUTTON_RIGHT) return;
            // A release has no position of its own, so the move before it brings the pointer to
            // where the button was let go.
            MovePointer(Surface(event.button.windowID).FromMouse(event.button.x, event.button.y));
            return ReleasePointer(ButtonOf(event.button.button));
        case SDL_MOUSEWHEEL:
            return Post({.kind = InputEvent::Kind::Wheel, .position = {event.wheel.preciseX, event.wheel.preciseY}});
        case SDL_FINGERDOWN:
            // SDL gives fingers as parts of the window from 0 to 1, so they skip the division by
            // its size.
            return PressPointer(Surface(event.tfinger.windowID).FromPart({event.tfinger.x, event.tfinger.y}), 0,
                                FingerOf(event.tfinger.fingerId, false));
        case SDL_FINGERMOTION:
            return MovePointer(Surface(event.tfinger.windowID).FromPart({event.tfinger.x, event.tfinger.y}),
                               FingerOf(event.tfinger.fingerId, false));
        case SDL_FINGERUP:
            return ReleasePointer(0, FingerOf(event.tfinger.fingerId, true));
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            return FeedKey(event);
        case SDL_TEXTINPUT:
            return Type(event.text.text);
        case SDL_WINDOWEVENT:
            // The releases would be sent to another window.
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) Post({.kind = InputEvent::Kind::CancelAll});
            return;
        default:
            return;
    }
}

} // namespace engine

/*
 * Keeps the state of pointers, wheel and keys for the current frame and changes it once per Input
 * phase. Posted events queue up in `waiting`; NextFrame first clears what was true for one frame
 * only, then takes events from the front until one has to wait. That one blocks all behind it, so
 * the order is kept. The mouse is the first pointer and is never removed.
 */
#include "engine/input/Input.h"

#include <SDL.h>

namespace engine {

Input::Input(World& world) {
    world.In(Phase::Input).Connect(*this, [this] { NextFrame(); });
}

void Input::NextFrame() {
    // A lifted finger stays for the frame that shows its release and goes here, in the next one.
    // This has to come before new events, or a new touch with the same number would find the old
    // pointer.
    std::erase_if(pointers, [](const Pointer& pointer) { return pointer.IsTouch() && !pointer.Button().held; });
    for (Pointer& pointer : pointers) {
        pointer.moved = {};
        for (Press& button : pointer.buttons) button.NextFrame();
    }
    std::erase_if(keys, [](const auto& key) { return !key.second.held; });
    for (auto& [code, state] : keys) state.NextFrame();
    wheel = {};
    typed.clear();

    while (!waiting.empty() && Take(waiting.front())) waiting.pop_front();
}

// Wheel turns add up and texts collect, so they never wait; only changes of buttons and keys can
// hold the queue.
bool Input::Take(const InputEvent& event) {
    switch (event.kind) {
        case InputEvent::Kind::Wheel:
            return wheel += event.position, true;
        case InputEvent::Kind::Text:
        case InputEvent::Kind::KeyRepeat:
            return typed.push_back(event), true;
        case InputEvent::Kind::KeyDown:
        case InputEvent::Kind::KeyUp:
            return TakeKey(event);
        case InputEvent::Kind::CancelAll:
            return CancelAll();
        default:
            return TakePointer(event);
    }
}

bool Input::TakeKey(const InputEvent& event) {
    Press& key = keys[event.key.code];
    // Only this key's own change blocks: two different keys can go down in one frame, but the down
    // and up of one key take two.
    if (key.Changed()) return false;
    bool down = event.kind == InputEvent::Kind::KeyDown;
    if (down) typed.push_back(event);
    key.Set(down);
    return true;
}

bool Input::TakePointer(const InputEvent& event) {
    Pointer* pointer = FindPointer(event.pointer);
    bool presses = event.kind == InputEvent::Kind::Press;
    if (!pointer) {
        if (!presses) return true; // it came down before anybody looked
        pointer = &pointers.emplace_back();
        pointer->id = event.pointer;
        // Starting at the place of the press keeps `moved` at zero for a new finger.
        pointer->position = event.position;
    }
    // Moves wait as well. With press, move and release queued, the first frame takes the press,
    // the second both the move and the release.
    if (std::ranges::any_of(pointer->buttons, &Press::Changed)) return false;

    // Releases and cancels carry no position; using theirs would throw the pointer to 0 0.
    if (event.kind == InputEvent::Kind::Move || presses) {
        pointer->moved += event.position - pointer->position;
        pointer->position = event.position;
    }
    if (event.kind != InputEvent::Kind::Move) pointer->buttons[event.button].Set(presses);
    pointer->canceled = event.kind == InputEvent::Kind::Cancel;
    return true;
}

bool Input::CancelAll() {
    for (const Pointer& pointer : pointers)
        if (std::ranges::any_of(pointer.buttons, &Press::Changed)) return false;
    // Nothing is changed before all pointers were checked, so an event that has to wait leaves no
    // half-done work.
    for (Pointer& pointer : pointers) {
        // Has to be read before the loop below lets go of the buttons.
        pointer.canceled = std::ranges::any_of(pointer.buttons, &Press::held);
        for (Press& button : pointer.buttons) button.Set(false);
    }
    return true;
}

Pointer* Input::FindPointer(int id) {
    auto found = std::ranges::find(pointers, id, &Pointer::id);
    return found == pointers.end() ? nullptr : &*found;
}

Press Input::KeyState(Key key) const {
    auto found = keys.find(key.code);
    return found == keys.end() ? Press{} : found->second;
}

// --- reading

static bool HasWindow() { return SDL_WasInit(SDL_INIT_VIDEO); }

void Input::ReadKeys(Component& by) {
    reader = by;
    if (HasWindow()) SDL_StartTextInput(); // on a phone this brings the keyboard up
}

void Input::StopReadingKeys(Component& by) {
    // Another component may have taken over the keyboard since; its reading must go on.
    if (!IsReadBy(by)) return;
    reader = nullptr;
    if (HasWindow()) SDL_StopTextInput();
}

// --- a script's hands

void Input::MovePointer(Vec2 position, int pointer) {
    Post({.kind = InputEvent::Kind::Move, .pointer = pointer, .position = position});
}

void Input::PressPointer(Vec2 position, int button, int pointer) {
    Post({.kind = InputEvent::Kind::Press, .pointer = pointer, .button = button, .position = position});
}

void Input::ReleasePointer(int button, int pointer) {
    Post({.kind = InputEvent::Kind::Release, .pointer = pointer, .button = button});
}

void Input::ClickAt(Vec2 position, int button) {
    PressPointer(position, button);
    ReleasePointer(button);
}

void Input::TurnWheel(float notches) { Post({.kind = InputEvent::Kind::Wheel, .position = {0, notches}}); }

void Input::PressKey(Key key, KeyModifiers modifiers) {
    Post({.kind = InputEvent::Kind::KeyDown, .key = key, .modifiers = modifiers});
    Post({.kind = InputEvent::Kind::KeyUp, .key = key, .modifiers = modifiers});
}

void Input::Type(std::string text) { Post({.kind = InputEvent::Kind::Text, .text = std::move(text)}); }

} // namespace engine

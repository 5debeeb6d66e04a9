#pragma once

#include <deque>
#include <map>
#include <span>

#include "engine/World.h"
#include "engine/input/InputEvent.h"

union SDL_Event;

namespace engine {

// What the player does with mouse, fingers and keyboard, seen frame by frame:
//
//     auto& input = GetWorld().Get<Input>();
//     if (input.Primary().Button().pressed) Tap(camera.ScreenToWorld(input.Primary().position));
//
// The system's events and those of a script take the same way. A press and its release never share a frame, however
// fast they came: whatever follows a change of a button waits for the next frame, so nobody misses a short tap and each
// press is seen at the place where it happened.
class Input : public Service {
public:
    explicit Input(World& world);

    // --- pointers
    // The mouse, then the fingers in the order in which they came down.
    const std::vector<Pointer>& Pointers() const { return pointers; }
    const Pointer& Mouse() const { return pointers.front(); }
    std::span<const Pointer> Touches() const { return std::span(pointers).subspan(1); }
    // The one that plays: the first finger, or the mouse where there is none.
    const Pointer& Primary() const { return pointers.size() > 1 ? pointers[1] : pointers[0]; }
    // In notches, up and right are positive.
    Vec2 Wheel() const { return wheel; }

    // --- keys
    bool KeyPressed(Key key) const { return KeyState(key).pressed; }
    bool KeyHeld(Key key) const { return KeyState(key).held; }
    bool KeyReleased(Key key) const { return KeyState(key).released; }
    // For keys that do something wherever the player looks. They rest while somebody reads the keyboard.
    bool HotKeyPressed(Key key) const { return !reader && KeyPressed(key); }

    // Text fields and consoles read what is typed, in its order: texts, and keys with their repetitions.
    void ReadKeys(Component& by);
    void StopReadingKeys(Component& by);
    bool IsReadBy(const Component& component) const { return reader == &component; }
    const std::vector<InputEvent>& Typed() const { return typed; }

    // --- where it comes from
    void Feed(const SDL_Event& event);
    void Post(InputEvent event) { waiting.push_back(std::move(event)); }

    // The hands of tests and of the `drive` program. Takes effect in the next frames, in this order.
    void MovePointer(Vec2 position, int pointer = Pointer::Mouse);
    void PressPointer(Vec2 position, int button = 0, int pointer = Pointer::Mouse);
    void ReleasePointer(int button = 0, int pointer = Pointer::Mouse);
    void ClickAt(Vec2 position, int button = 0);
    void TurnWheel(float notches);
    void PressKey(Key key, KeyModifiers modifiers = {});
    void Type(std::string text);
    bool IsIdle() const { return waiting.empty(); }

private:
    void NextFrame();
    // False where the event has to wait.
    bool Take(const InputEvent& event);
    bool TakePointer(const InputEvent& event);
    bool TakeKey(const InputEvent& event);
    bool CancelAll();
    Pointer* FindPointer(int id);
    Press KeyState(Key key) const;

    int FingerOf(int64_t systemId, bool ended);
    void FeedKey(const SDL_Event& event);

    std::deque<InputEvent> waiting;
    std::vector<Pointer> pointers{Pointer{}};
    Vec2 wheel;
    std::map<int, Press> keys;
    std::vector<InputEvent> typed;
    Ref<Component> reader;
    std::map<int64_t, int> fingers; // by the system's number
};

} // namespace engine

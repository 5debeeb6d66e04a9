/*
 * Follows each pointer through the input phase and tells the handlers under it. Hovering is
 * settled first, then each button goes through press, drag and release in that order, so a tap
 * within one frame still gives both down and up. What a press finds stays in its Hold until the
 * release, which is how later events reach the objects where it began. The wheel comes last and
 * acts at the mouse position.
 */
#include "engine/ui/pointer/PointerEvents.h"

#include "engine/graphics/Display.h"
#include "engine/ui/Canvas.h"

namespace engine {

namespace {

template <class Handler> bool Handles(const Object& object) {
    return std::ranges::any_of(object.Components(), [](const auto& component) {
        return component->IsLive() && component->template As<Handler>();
    });
}

// From this element upwards.
template <class Handler> Object* Nearest(Object* element) {
    while (element && !Handles<Handler>(*element)) element = element->Parent();
    return element;
}

template <class Handler>
void Tell(const Ref<Object>& object, void (Handler::*what)(const PointerEvent&), const PointerEvent& event) {
    if (!object) return;
    PointerEvent told = event;
    // Each receiver gets the world position as its own canvas sees it.
    if (auto* canvas = object->GetInParents<Canvas>()) told.position = canvas->ScreenToWorld(event.screenPosition);
    std::vector<Ref<Component>> called; // any of them may change the object
    for (const auto& component : object->Components()) called.emplace_back(*component);
    // Tested again before each call, because an earlier handler may have switched this component
    // off.
    for (const auto& component : called)
        if (auto* handler = component && component->IsLive() ? component->As<Handler>() : nullptr)
            (handler->*what)(told);
}

} // namespace

PointerEvents::PointerEvents(World& world) : world(world), input(world.Get<Input>()), ray(world) {
    world.In(Phase::Input).Connect(*this, [this] { Update(); });
}

void PointerEvents::Update() {
    auto pointers = input.Pointers(); // events may feed new ones
    for (const Pointer& pointer : pointers) Follow(pointer, HandOf(pointer.id));
    std::erase_if(hands, [&](const Hand& hand) { return !std::ranges::count(pointers, hand.pointer, &Pointer::id); });

    if (input.Wheel() == Vec2{}) return;
    Vec2 place = input.Mouse().position;
    Object* target = ray.Find(place);
    Tell(Nearest<WheelHandler>(target), &WheelHandler::OnWheel,
         {.screenPosition = place, .wheel = input.Wheel(), .target = target});
}

PointerEvents::Hand& PointerEvents::HandOf(int pointer) {
    auto known = std::ranges::find(hands, pointer, &Hand::pointer);
    // Adding a Hand can move the others in memory, so the reference holds only until another
    // pointer is added.
    return known != hands.end() ? *known : hands.emplace_back(Hand{pointer, {}, {}});
}

void PointerEvents::Follow(const Pointer& pointer, Hand& hand) {
    Object* target = ray.Find(pointer.position);
    PointerEvent event{
        .pointer = pointer.id, .screenPosition = pointer.position, .delta = pointer.moved, .target = target};
    Hover(hand, target, event);
    for (int button = 0; button < Pointer::Buttons; ++button) {
        const engine::Press& state = pointer.buttons[button];
        Hold& hold = hand.holds[button];
        event.button = button;
        if (state.pressed) Press(hold, event);
        // Movement in the frame of the press does not count, but movement in the frame of the
        // release still drags before the button is let go.
        if ((state.held || state.released) && !state.pressed && pointer.moved != Vec2{}) Drag(hold, event);
        if (state.released) Release(hold, event, pointer.canceled);
    }
    // A lifted finger is over nothing, so everything it hovered over hears an exit.
    if (pointer.IsTouch() && pointer.Button().released) Hover(hand, nullptr, event);
}

void PointerEvents::Hover(Hand& hand, Object* target, const PointerEvent& event) {
    std::vector<Ref<Object>> now;
    for (Object* object = target; object; object = object->Parent())
        if (Handles<PointerOverHandler>(*object)) now.emplace_back(*object);
    if (now == hand.over) return;
    auto before = std::exchange(hand.over, now);
    // Only the difference is told: going from one button to its neighbour in a panel gives an exit
    // and an enter, while the panel hears nothing.
    for (const auto& object : before)
        if (!std::ranges::count(now, object)) Tell(object, &PointerOverHandler::OnPointerExit, event);
    for (const auto& object : now)
        if (!std::ranges::count(before, object)) Tell(object, &PointerOverHandler::OnPointerEnter, event);
}

void PointerEvents::Press(Hold& hold, const PointerEvent& event) {
    hold = {.clicks = Nearest<PointerClickHandler>(event.target),
            .drags = Nearest<DragHandler>(event.target),
            .start = event.screenPosition};
    hold.pressed = Nearest<PointerDownHandler>(event.target);
    // An object with a click handler but no down handler above the target counts as pressed, so it
    // hears the release, and dragging that same object does not cost it the click.
    if (!hold.pressed) hold.pressed = hold.clicks;
    Hold held = hold;
    Tell(held.drags, &DragHandler::OnPressBeforeDrag, event);
    Tell(held.pressed, &PointerDownHandler::OnPointerDown, event);
}

void PointerEvents::Drag(Hold& hold, const PointerEvent& event) {
    if (!hold.drags) return;
    if (!hold.dragging) {
        // On a display 1400 high, the pointer has to be 20 away from its start before a drag
        // begins.
        float slip = world.Get<Display>().Size().y / 70; // a finger never stands quite still
        if (Distance(event.screenPosition, hold.start) < slip) return;
        hold.dragging = true;
        if (hold.pressed != hold.drags) { // the list moves on, so the button in it is let go
            Tell(std::exchange(hold.pressed, nullptr), &PointerUpHandler::OnPointerUp, event);
            hold.clicks = nullptr;
        }
        Tell(hold.drags, &DragHandler::OnBeginDrag, event);
    }
    Tell(hold.drags, &DragHandler::OnDrag, event);
}

void PointerEvents::Release(Hold& hold, const PointerEvent& event, bool canceled) {
    // Emptied before anyone is told, so the handlers run with the button already let go.
    Hold held = std::exchange(hold, {});
    Tell(held.pressed, &PointerUpHandler::OnPointerUp, event);
    // The nearest click handler is compared, not the element itself, so pressing a button's label
    // and releasing on its picture still clicks.
    bool clicked = held.clicks && !canceled && held.clicks == Nearest<PointerClickHandler>(event.target);
    if (clicked) Tell(held.clicks, &PointerClickHandler::OnPointerClick, event);
    if (held.dragging) Tell(held.drags, &DragHandler::OnEndDrag, event);
}

} // namespace engine

/*
 * Moves the content by dragging, wheel, call or glide, all of which end in Move and work in the
 * space of this object. Gap is the shared rule for the ends: it says how far content must go to
 * lie properly again. While a drag lasts, Update only measures the velocity; afterwards Glide
 * spends it and closes any gap. Stop clears the velocity, not the gap, so content beyond its end
 * still returns.
 */
#include "engine/ui/widgets/ScrollView.h"

#include "engine/graphics/ClipArea.h"
#include "engine/ui/pointer/PointerEvents.h"
#include "engine/ui/pointer/PointerTarget.h"

namespace engine {

static const Register<ScrollView> known;

void ScrollView::Awake() {
    Owner().GetOrAdd<ClipArea>();
    if (!Get<PointerTarget>()) Owner().Add<HitArea>(); // it can be dragged between its elements too
    if (!content) content = Owner().FindBelow("Content");
    if (content) before = content->LocalPosition();
}

void ScrollView::OnDisable() {
    dragging = false;
    Stop();
}

// --- where it is

Rect ScrollView::ContentRect() const {
    if (!content) return {};
    auto corners = content->WorldCorners();
    return {Owner().ToLocal(corners[0]), Owner().ToLocal(corners[2])};
}

Vec2 ScrollView::ContentSize() const { return ContentRect().Size(); }

Vec2 ScrollView::NormalizedPosition() const {
    Rect inner = ContentRect(), view = Owner().LocalRect();
    // What doesn't fit into the window. Content with nothing hidden reports 0 and can't be placed
    // by SetNormalizedPosition.
    Vec2 hidden = inner.Size() - view.Size();
    auto part = [](float before, float all) { return all > 0 ? before / all : 0; };
    return {part(view.min.x - inner.min.x, hidden.x), part(view.min.y - inner.min.y, hidden.y)};
}

void ScrollView::SetNormalizedPosition(Vec2 to) {
    Rect inner = ContentRect(), view = Owner().LocalRect();
    Vec2 hidden = inner.Size() - view.Size();
    Vec2 by;
    if (hidden.x > 0) by.x = view.min.x - inner.min.x - to.x * hidden.x;
    if (hidden.y > 0) by.y = view.min.y - inner.min.y - to.y * hidden.y;
    Move(by);
    Stop();
}

void ScrollView::Move(Vec2 by) {
    if (!content || by == Vec2{}) return;
    content->SetPosition(Owner().ToWorld() * (Owner().ToLocal(content->Position()) + by));
}

// Content that is smaller than the window rests where its pivot says.
float ScrollView::Gap(Axis axis, const Rect& contentRect) const {
    float from = Along(contentRect.min, axis), to = Along(contentRect.max, axis);
    Rect view = Owner().LocalRect();
    float viewFrom = Along(view.min, axis), viewTo = Along(view.max, axis);
    float free = (viewTo - viewFrom) - (to - from);
    // In a window from 0 to 400, content of 300 with pivot 0.5 rests at 50.
    if (free >= 0) return viewFrom + free * Along(content->GetAnchors().pivot, axis) - from;
    if (from > viewFrom) return viewFrom - from;
    return to < viewTo ? viewTo - to : 0;
}

// --- the finger

void ScrollView::OnPressBeforeDrag(const PointerEvent&) { Stop(); }

void ScrollView::OnBeginDrag(const PointerEvent& event) {
    if (event.button != 0 || !content) return;
    dragging = true;
    grip = Owner().ToLocal(event.position);
    start = Owner().ToLocal(content->Position());
}

// The further it is pulled over the end, the harder it goes; it never leaves the window.
static float Stretch(float over, float view) {
    float way = std::abs(over) * 0.55f / view;
    return std::copysign(view * (1 - 1 / (way + 1)), over);
}

void ScrollView::OnDrag(const PointerEvent& event) {
    if (!dragging || !content) return;
    // Reckoned from where the drag began, not from the last event. What the stretching holds back
    // is thus not lost, and the content meets the finger again on the way back.
    Vec2 by = start + Owner().ToLocal(event.position) - grip - Owner().ToLocal(content->Position());
    Rect inner = ContentRect();
    for (Axis axis : {Axis::X, Axis::Y}) {
        float& step = Along(by, axis);
        if (!IsOn(axis)) {
            step = 0;
            continue;
        }
        float gap = Gap(axis, {inner.min + by, inner.max + by});
        if (gap == 0) continue;
        // First back to the edge, then out again by the softened part. Pulled 100 over in a window
        // of 400, the content stays about 48 over.
        step += gap;
        if (elastic) step -= Stretch(gap, Along(ViewSize(), axis));
    }
    Move(by);
}

void ScrollView::OnEndDrag(const PointerEvent& event) {
    if (event.button == 0) dragging = false;
}

void ScrollView::OnWheel(const PointerEvent& event) {
    Vec2 by{-event.wheel.x * wheelStep, -event.wheel.y * wheelStep};
    // A notch with wheel.y -1 makes by.y 60, which turns into -60 along x: onward in both cases.
    if (!vertical) by = {-by.y + by.x, 0}; // a wheel turns one way, a list may run the other
    if (!horizontal) by.x = 0;
    Rect inner = ContentRect();
    // Ends the step at the edge, without stretching: with 20 left to go, a notch of 60 has a gap
    // of -40 and moves 20.
    for (Axis axis : {Axis::X, Axis::Y})
        if (IsOn(axis)) Along(by, axis) += Gap(axis, {inner.min + by, inner.max + by});
    Stop();
    Move(by);
}

// --- by itself

void ScrollView::Update() {
    float seconds = GetWorld().clock.delta;
    // The velocity is divided by this time, so a standing clock must not get further.
    if (!content || seconds <= 0) return;
    if (dragging) {
        Vec2 now = content->LocalPosition();
        // Blends over several frames, a fifth each at 60 a second. A finger that rests before
        // letting go therefore leaves little to glide on.
        velocity = Lerp(velocity, (now - before) / seconds, Clamp01(seconds * 12));
    } else {
        for (Axis axis : {Axis::X, Axis::Y})
            if (IsOn(axis)) Glide(axis, seconds);
    }
    // Also noted without a drag, so that the first frame of the next one doesn't count older
    // movement.
    before = content->LocalPosition();
}

void ScrollView::Glide(Axis axis, float seconds) {
    float& speed = Along(velocity, axis);
    float gap = Gap(axis, ContentRect());
    if (speed == 0 && gap == 0) return;
    if (!inertia) speed = 0;
    Vec2 by;
    float& step = Along(by, axis);
    if (gap != 0) {
        speed *= std::exp(-20 * seconds);
        // Beyond the end the speed dies quickly while the gap closes by a share, about 18% in a
        // sixtieth of a second. Without `elastic` it closes in one step.
        step = speed * seconds + gap * (elastic ? 1 - std::exp(-12 * seconds) : 1);
        // Shares alone would never quite arrive.
        if (std::abs(gap) < 0.5f) step = gap;
    } else {
        speed *= std::pow(0.1f, seconds); // a tenth is left after a second
        // The power only nears 0, so a slow glide is ended here.
        if (std::abs(speed) < 5) speed = 0;
        step = speed * seconds;
    }
    Move(by);
}

} // namespace engine

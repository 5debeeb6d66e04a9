/*
 * Moves the row of lands and settles it with one of them in the middle. A drag sets the position
 * directly and leaves a speed behind; Update lets that run out in RollOut, and Correct then glides
 * to the nearest land. SetViewOnItem starts the same glide for a chosen land. Every move ends in
 * MoveTo, which keeps the row within its ends, so Initiate must have set the cells first.
 */
#include "meta/map/WorldMapScreenScroller.h"

#include <cmath>

namespace game {

static const engine::Register<WorldMapScreenScroller> known;

// The list must not scroll sideways by itself, as the position is set here.
void WorldMapScreenScroller::Start() { List().horizontal = false; }

void WorldMapScreenScroller::Initiate(int metaLevel, int newCells, float newCellSize) {
    cells = newCells;
    cellSize = newCellSize;
    land = metaLevel;
    viewWidth = List().ViewSize().x;
    correct = inDrag = false;
    currentScrollSpeed = 0;
    MoveTo(PositionOf(metaLevel));
}

float WorldMapScreenScroller::PositionOf(int metaLevel) const {
    // The higher the land, the farther left the content lies. In a view 1000 wide with cells of
    // 400, land 1 is at 300 and land 2 at -100.
    return cellSize / 2 + List().ViewSize().x / 2 - cellSize * static_cast<float>(metaLevel);
}

int WorldMapScreenScroller::LandAt(float position) const {
    // The reverse of PositionOf: with the same sizes, -100 gives 2.
    float land = -(position - List().ViewSize().x / 2 - cellSize / 2) / cellSize;
    return static_cast<int>(std::nearbyint(land)); // halfway between two, to the even one
}

void WorldMapScreenScroller::MoveTo(float position) {
    engine::Object& content = *List().content;
    // Positions fall as lands rise, so the last cell gives the lower bound and the first the
    // upper.
    content.SetAnchoredPosition({std::clamp(position, PositionOf(cells), PositionOf(1)), content.AnchoredPosition().y});
}

void WorldMapScreenScroller::SetViewOnItem(int metaLevel, std::function<void()> then) {
    // The new callback is dropped too, so the glide under way keeps its own.
    if (correct) return;
    itemSelected = std::move(then);
    CorrectPosition(metaLevel);
}

void WorldMapScreenScroller::CorrectPosition(int metaLevel) {
    correctFrom = Position();
    correctTo = PositionOf(metaLevel);
    // Set at the start of the glide, so that a change of the view's width already moves to the new
    // land.
    land = metaLevel;
    correctDuration = 0;
    correct = true;
}

// --- every frame

void WorldMapScreenScroller::Update() {
    float seconds = GetWorld().clock.delta;
    // Another window has its middle elsewhere.
    if (std::exchange(viewWidth, List().ViewSize().x) != viewWidth) MoveTo(PositionOf(land));
    if (inDrag) return;
    // The speed goes first: OnEndDrag has already asked for a correction, but it waits until the
    // row has rolled out.
    if (currentScrollSpeed != 0)
        RollOut(seconds);
    else if (correct)
        Correct(seconds);
}

void WorldMapScreenScroller::RollOut(float seconds) {
    float slower = inertiaDecreaseSpeed * seconds;
    // Stops here, or the subtraction would turn the speed around. At 60 frames a second each frame
    // takes off 120, so the full 720 is gone after about six. The land is chosen anew, since the
    // row has moved on.
    if (std::abs(currentScrollSpeed) <= slower) {
        currentScrollSpeed = 0;
        CorrectPosition(LandAt(Position()));
        return;
    }
    currentScrollSpeed -= std::copysign(slower, currentScrollSpeed);
    MoveTo(Position() + currentScrollSpeed * seconds);
}

void WorldMapScreenScroller::Correct(float seconds) {
    correctDuration += seconds;
    // Clamped to 1, so a long frame ends exactly on the target and not beyond it.
    float part = engine::Clamp01(correctDuration / correctTime);
    MoveTo(engine::Lerp(correctFrom, correctTo, part));
    if (part < 1) return;
    correct = false;
    // The callback is taken out and `correct` cleared before the call, so it may ask for another
    // land itself.
    if (auto then = std::exchange(itemSelected, nullptr)) then();
}

// --- the finger

void WorldMapScreenScroller::OnPressBeforeDrag(const engine::PointerEvent& event) {
    startContentPosition = Position();
    startPointer = Owner().ToLocal(event.position).x;
    // A touch stops the glide and forgets what was to follow it.
    correct = false;
    itemSelected = nullptr;
}

void WorldMapScreenScroller::OnDrag(const engine::PointerEvent& event) {
    constexpr float UnitsForAPixel = 72;
    inDrag = true;
    // Counted from where the press began and not added up from frame to frame, so the row stays
    // under the finger.
    MoveTo(startContentPosition + Owner().ToLocal(event.position).x - startPointer);
    // A move of 5 in the last event gives a speed of 360; from 10 on it is held at 720.
    currentScrollSpeed = std::clamp(event.delta.x * UnitsForAPixel, -maxScrollSpeed, maxScrollSpeed);
}

void WorldMapScreenScroller::OnEndDrag(const engine::PointerEvent&) {
    inDrag = false;
    CorrectPosition(LandAt(Position()));
}

void WorldMapScreenScroller::OnWheel(const engine::PointerEvent& event) {
    MoveTo(Position() + event.wheel.y * scrollSensitivity);
}

} // namespace game

/*
 * Recomputes the way in every update, draws it and sends a marker along it. Each update moves the
 * target first, so that line and marker already follow the new place. The mover keeps its progress
 * between updates while its points are replaced.
 */
#include "items/bonuses/AirplanePathTest.h"

#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"

namespace game {

using engine::Vec2;

static const engine::Register<AirplanePathTest> known;

void AirplanePathTest::MoveTarget() {
    const engine::Pointer& pointer = GetWorld().Get<engine::Input>().Primary();
    auto* camera = GetWorld().Find<engine::Camera>();
    if (pointer.Button().held && camera) newTarget->SetPosition(camera->ScreenToWorld(pointer.position));
}

void AirplanePathTest::Update() {
    MoveTarget();
    Vec2 start = Owner().Position();
    Vec2 heading = (oldTarget->Position() - start).Normalized();
    auto points = finder.GetPathWithRotation(start, heading, newTarget->Position(), true);
    // The line gets its copy before the points are moved into the mover below.
    path->points.assign(points.begin(), points.end());

    Vec2 place = moveMarker->Position();
    if (mover.IsMoving())
        mover.UpdatePoints(std::move(points));
    else
        mover.StartMove(std::move(points));
    bool there = mover.Move(place, GetWorld().clock.delta);
    // On arrival the mover is empty, so the marker goes back to the start and the next update
    // begins a new flight through StartMove.
    moveMarker->SetPosition(there ? start : place);
}

} // namespace game

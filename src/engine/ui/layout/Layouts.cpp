/*
 * Runs the layout controllers once a frame, or at once for one object: along each axis the
 * innermost measure first, then the outermost arrange first, with X finished before Y.
 */
#include "engine/ui/layout/Layouts.h"

#include <ranges>

namespace engine {

void LayoutController::OnEnable() {
    GetWorld().Get<Layouts>();
    Forget();
}

static void Run(const std::vector<LayoutController*>& controllers) {
    for (Axis axis : {Axis::X, Axis::Y}) {
        for (LayoutController* controller : controllers | std::views::reverse)
            if (controller->IsLive()) controller->Measure(axis);
        for (LayoutController* controller : controllers)
            if (controller->IsLive()) controller->Arrange(axis);
    }
}

Layouts::Layouts(World& world) : world(world) {
    world.In(Phase::Layout).Connect(*this, [this] { Update(); });
}

void Layouts::Update() {
    // Comes before the version check, so a change that a listener makes to the tree is still
    // noticed in this frame.
    starting();
    if (treeVersion != world.TreeVersion()) {
        controllers = world.FindAll<LayoutController>();
        treeVersion = world.TreeVersion();
    }
    Run(controllers);
}

void Layouts::RebuildNow(Object& object) {
    auto inside = object.GetAllBelow<LayoutController>();
    for (LayoutController* controller : inside) controller->Forget();
    Run(inside);
}

} // namespace engine

/*
 * Answers which object lies under a pointer. Find first has Collect renew the list of live
 * targets, which happens only when the world's tree version differs from the one last seen. It
 * then walks the list once, in tree order, and keeps the best hit so far. A target whose canvas
 * has no live raycaster above it is left out of the list.
 */
#include "engine/ui/pointer/PointerRay.h"

#include "engine/graphics/ClipArea.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/pointer/PointerTarget.h"

namespace engine {

static const Register<HitArea> known;

static const Canvas* ListeningCanvas(const Object& object) {
    auto* raycaster = object.GetInParents<PointerRaycaster>();
    return raycaster && raycaster->IsLive() ? object.GetInParents<Canvas>() : nullptr;
}

void PointerRay::Collect() {
    if (version == world.TreeVersion()) return;
    version = world.TreeVersion();
    targets.clear();
    for (Component* component : world.Components()) {
        if (!component->IsLive()) continue;
        auto* target = component->As<PointerTarget>();
        auto* canvas = target ? ListeningCanvas(component->Owner()) : nullptr;
        if (canvas) targets.push_back({component, target, canvas});
    }
}

static bool IsSeen(const Object& object, Vec2 point) {
    auto* clip = object.GetInParents<ClipArea>();
    return !clip || !clip->IsLive() || clip->WorldArea().Contains(point);
}

Object* PointerRay::Find(Vec2 screenPoint) {
    Collect();
    Object* found = nullptr;
    std::pair<float, Sorting> foremost;
    const Canvas* canvas = nullptr;
    std::pair<float, Sorting> order;
    Vec2 point;
    for (const Target& each : targets) {
        if (each.canvas != canvas) { // the same for most in a row
            canvas = each.canvas;
            // Camera depth decides first and the canvas's sorting only between equal depths. A
            // canvas without a camera counts as depth 0.
            order = {canvas->GetCamera() ? canvas->GetCamera()->depth : 0, canvas->GetSorting()};
            point = canvas->ScreenToWorld(screenPoint);
        }
        // Only a strictly lower order is skipped. Between equals the later one in the tree
        // replaces the earlier, since it is drawn over it.
        if (found && order < foremost) continue;
        Object& object = each.component->Owner();
        if (!object.LocalRect().Contains(object.ToLocal(point)) || !each.target->TakesPointer()) continue;
        if (!CanvasGroup::AllowHit(object) || !IsSeen(object, point) || !each.target->TakesPointerAt(point)) continue;
        found = &object;
        foremost = order;
    }
    return found;
}

} // namespace engine

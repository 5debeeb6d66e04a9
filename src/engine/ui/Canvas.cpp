/*
 * Fits an interface to a camera's view by giving its object a size in reference pixels and a scale
 * into world units. Awake connects Fit to the start of layouts, so a changed window or camera is
 * followed there. Questions about sorting and camera go outwards through nested canvases. SafeArea
 * asks its canvas for the covered edges and sets its own anchors inside them.
 */
#include "engine/ui/Canvas.h"

#include "engine/graphics/Display.h"
#include "engine/graphics/DrawList.h"
#include "engine/ui/pointer/PointerEvents.h"

namespace engine {

static const Register<Canvas, PointerRaycaster, SafeArea> known;

void Canvas::Awake() {
    if (IsNested() || overrideSorting) return; // a screen may come below its canvas later
    GetWorld().Get<Layouts>().starting.Connect(*this, [this] {
        if (IsLive()) Fit();
    });
    Fit();
}

Canvas* Canvas::Outer() const { return Owner().Parent() ? Owner().Parent()->GetInParents<Canvas>() : nullptr; }

void PointerRaycaster::OnEnable() { GetWorld().Get<PointerEvents>(); }

// --- order

std::optional<Sorting> Canvas::InnerSorting() const {
    if (IsNested() && !overrideSorting) return {};
    return sorting;
}

// A nested canvas that doesn't override gives no InnerSorting, so the search goes on to the first
// one that does, or to the outermost.
Sorting Canvas::GetSorting() const {
    for (const Canvas* canvas = this; canvas; canvas = canvas->Outer())
        if (auto own = canvas->InnerSorting()) return *own;
    return sorting;
}

void Canvas::SetSorting(Sorting to) {
    sorting = to;
    GetWorld().Get<DrawList>().Resort();
}

void Canvas::SetOverrideSorting(bool on) {
    overrideSorting = on;
    GetWorld().Get<DrawList>().Resort();
}

// --- place

Camera* Canvas::FindCamera() const {
    Camera* best = nullptr;
    for (Camera* each : GetWorld().FindAll<Camera>()) {
        if (!each->IsLive() || !each->layers.Has(Owner().layer)) continue;
        // Of two cameras with equal depth the later one wins.
        if (!best || each->depth >= best->depth) best = each;
    }
    return best;
}

Camera* Canvas::GetCamera() const {
    if (const Canvas* outer = Outer()) return outer->GetCamera();
    if (camera) return camera.Get();
    // Kept while it is live, so a camera that comes in front later isn't noticed until this one
    // goes.
    if (!found || !found->IsLive()) found = FindCamera();
    return found.Get();
}

Vec2 Canvas::ScreenToWorld(Vec2 pixel) const {
    if (Camera* seenBy = GetCamera()) return seenBy->ScreenToWorld(pixel);
    Vec2 screen = GetWorld().Get<Display>().Size();
    // Measured from the middle of the screen: a pixel at y = screen.y lands at y = Camera().size,
    // half the height of the view.
    return (pixel - screen * 0.5f) * (Camera().size * 2 / screen.y);
}

void Canvas::Fit() {
    Camera* seenBy = GetCamera();
    Vec2 pixels = seenBy ? seenBy->PixelArea().Size() : GetWorld().Get<Display>().Size();
    // An empty view would lead to a division by zero in `scale`.
    if (pixels.x <= 0 || pixels.y <= 0) return;
    // Halfway between two factors lies what doubles one as it halves the other.
    Vec2 factor = pixels / referenceSize;
    // A view of 1920x720 with a reference of 1280x720 has the factors 1.5 and 1. Match 1 or
    // `whole` gives 1920x720, match 0 gives 1280x480.
    Vec2 size =
        pixels / (whole ? std::min(factor.x, factor.y) : std::pow(factor.x, 1 - match) * std::pow(factor.y, match));
    float scale = (seenBy ? seenBy->size : Camera().size) * 2 / size.y;

    Object& object = Owner();
    Vec2 place = seenBy ? seenBy->Owner().Position() : Vec2{};
    float turn = seenBy ? seenBy->Owner().Rotation() : 0;
    // Every element moves with it, so it is left alone where nothing changed.
    if (object.Size() != size) object.SetAnchors({.position = object.LocalPosition(), .size = size});
    if (object.LocalScale() != Vec2{scale, scale}) object.SetLocalScale(scale);
    if (object.Rotation() != turn) object.SetRotation(turn);
    if (object.Position() != place) object.SetPosition(place);
}

Edges Canvas::SafeInsets() const {
    auto& display = GetWorld().Get<Display>();
    Rect safe = display.SafeArea();
    Vec2 all = display.Size();
    // Canvas units for each pixel: 60 covered pixels of 1920 are 40 on a canvas 1280 wide.
    Vec2 unit = Owner().Size() / all;
    return {safe.min.x * unit.x, (all.y - safe.max.y) * unit.y, (all.x - safe.max.x) * unit.x, safe.min.y * unit.y};
}

void SafeArea::Measure(Axis axis) {
    auto* canvas = Owner().GetInParents<Canvas>();
    // The pass for X sets both directions at once, so the one for Y has nothing left to do.
    if (!canvas || axis == Axis::Y) return;
    Edges covered = canvas->SafeInsets();
    Anchors anchors{.min = {0, 0}, .max = {1, 1}, .pivot = Owner().GetAnchors().pivot};
    anchors.size = {-covered.left - covered.right, -covered.top - covered.bottom};
    // With 40 covered on the left only and a pivot of 0.5, the width is -40 and the position 40 -
    // 20 = 20.
    anchors.position = Vec2{covered.left, covered.bottom} + anchors.size * anchors.pivot;
    const Anchors& now = Owner().GetAnchors();
    if (now.size != anchors.size || now.position != anchors.position) Owner().SetAnchors(anchors);
}

} // namespace engine

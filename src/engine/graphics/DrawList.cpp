/*
 * Keeps the live drawables of a world in one flat, sorted list and feeds it to the batch for a
 * camera. Refresh comes before any use: Collect rebuilds the lists in one walk through the
 * components when the tree's version has changed, and Sort orders the entries by a single number.
 * Enclosures are kept by index with a link to the outer one, so entries find their tint, area and
 * sorting by following numbers. Tints and areas are worked out afresh on each draw, so they need
 * no notice of change.
 */
#include "engine/graphics/DrawList.h"

#include <algorithm>
#include <optional>

#include "engine/graphics/MaskPlan.h"

namespace engine {

const std::vector<Camera*>& DrawList::Cameras() {
    Refresh();
    // Depth is a plain field that reports no change, so this sorts at each call. Being stable, it
    // leaves cameras of equal depth in the order they had.
    std::ranges::stable_sort(cameras, {}, &Camera::depth);
    return cameras;
}

void DrawList::Refresh() {
    // Has to come first: collecting clears `sorted`, so that new entries get their keys in the
    // same refresh.
    if (version != world.TreeVersion()) Collect();
    if (!sorted) Sort();
}

void DrawList::Collect() {
    entries.clear();
    enclosures.clear();
    cameras.clear();
    masks.clear();
    uint32_t place = 0;
    int innermost = NoEnclosure;
    for (Component* component : world.Components()) {
        if (!component->IsLive()) continue;
        innermost = EnclosureOf(component->Owner(), innermost);
        if (auto* drawable = component->As<Drawable>())
            entries.push_back({drawable, innermost, place++, 0});
        else if (auto* enclosure = component->As<Enclosure>())
            innermost = Enclose(*enclosure, innermost);
        else if (auto* camera = component->As<Camera>())
            cameras.push_back(camera);
        else if (auto* mask = component->As<SpriteMask>())
            masks.push_back(mask);
    }
    version = world.TreeVersion();
    sorted = false;
}

int DrawList::EnclosureOf(const Object& object, int innermost) const {
    // Steps outwards until an enclosure holds the object. After the children of B, which lies in
    // A, a sibling of B leaves B and ends at A; an object outside both ends at none.
    while (innermost != NoEnclosure) {
        const Object& around = enclosures[innermost].enclosure->Owner();
        if (&object == &around || object.IsBelow(around)) break;
        innermost = enclosures[innermost].outer;
    }
    return innermost;
}

int DrawList::Enclose(const Enclosure& enclosure, int outer) {
    int index = static_cast<int>(enclosures.size());
    enclosures.push_back({&enclosure, outer, {}, {}});
    // It acts on what stands before it on the same object too.
    for (auto entry = entries.rbegin(); entry != entries.rend(); ++entry) {
        // Relies on the components of one object standing together, so the first entry of another
        // object ends the search.
        if (&entry->drawable->Owner() != &enclosure.Owner()) break;
        entry->enclosure = index;
    }
    return index;
}

void DrawList::ResolveEnclosures() {
    // An outer enclosure was stored before those inside it, so its tint is already complete when
    // they multiply by it: alpha 0.5 within 0.5 gives 0.25.
    for (Enclosing& each : enclosures) {
        each.tint = each.enclosure->Tint();
        each.area = each.enclosure->InnerArea();
        if (each.outer == NoEnclosure) continue;
        const Enclosing& outer = enclosures[each.outer];
        each.tint = each.tint * outer.tint;
        // An area of its own is not cut here; it must already lie within the outer ones, as that
        // of a ClipArea does.
        if (!each.area) each.area = outer.area;
    }
}

Sorting DrawList::SortingOf(const Entry& entry) const {
    Sorting own = entry.drawable->GetSorting();
    // A sorting equal to the default counts as none, even if it was set on purpose; then the
    // nearest enclosure that names one decides.
    if (own != Sorting{}) return own;
    for (int i = entry.enclosure; i != NoEnclosure; i = enclosures[i].outer)
        if (auto sorting = enclosures[i].enclosure->InnerSorting()) return *sorting;
    return own;
}

void DrawList::Sort() {
    for (Entry& entry : entries) {
        Sorting sorting = SortingOf(entry);
        // Flipping the top bit makes unsigned comparison follow the signed order: -1 becomes
        // 0x7FFFFFFF, 0 becomes 0x80000000.
        uint64_t order = static_cast<uint32_t>(sorting.order) ^ 0x80000000u; // negative ones first
        // The layer takes the top 8 bits, the order the next 32 and the place the last 24, so
        // places must stay below 16,777,216. As no two places are equal, the unstable sort still
        // gives one fixed order.
        entry.key = static_cast<uint64_t>(sorting.layer) << 56 | order << 24 | entry.place;
    }
    std::ranges::sort(entries, {}, &Entry::key);
    sorted = true;
}

void DrawList::Draw(Batch& batch, const Camera& camera, RenderTarget* target, const Rect& pixels) {
    Refresh();
    BatchPass pass;
    pass.target = target;
    pass.viewport = pixels;
    pass.view = camera.ViewMatrix(pixels.Size().x / pixels.Size().y);
    if (camera.clears) pass.background = camera.background;
    batch.BeginPass(pass);
    DrawEntries(batch, camera.layers);
}

static void FetchSoon(const Drawable& drawable) {
    constexpr size_t CacheLine = 64;
    auto* start = reinterpret_cast<const std::byte*>(&drawable);
    for (size_t line = 0; line < 3; ++line) __builtin_prefetch(start + line * CacheLine);
}

void DrawList::DrawEntries(Batch& batch, LayerMask layers) {
    ResolveEnclosures();
    std::optional<MaskPlan> plan; // made when the first masked one comes
    constexpr size_t Ahead = 12;  // the drawables lie anywhere in memory, so the next ones are brought near meanwhile
    for (size_t i = 0; i < entries.size(); ++i) {
        if (i + Ahead < entries.size()) FetchSoon(*entries[i + Ahead].drawable);
        // The owner is reached through the drawable, so it is fetched 6 entries ahead, when the
        // drawable asked for at 12 has had time to arrive.
        if (i + Ahead / 2 < entries.size()) entries[i + Ahead / 2].drawable->Owner().FetchSoon();
        const Entry& entry = entries[i];
        Drawable& drawable = *entry.drawable;
        if (!drawable.visible || !layers.Has(drawable.Owner().layer)) continue;
        const Enclosing* around = entry.enclosure == NoEnclosure ? nullptr : &enclosures[entry.enclosure];
        DrawState state;
        if (drawable.mask != MaskMode::None) {
            if (!plan) plan = PlanMasks(i, layers);
            // PlanMasks added a step for each masked drawable that passes the checks above, in
            // this same order. So one is taken here before a transparent tint can skip the
            // drawable, or later ones would get the wrong step.
            const MaskPlan::Step& step = plan->Next(batch);
            if (step.hidden) continue;
            state = step.state;
        }
        if (around && around->tint.a <= 0) continue;
        batch.SetState(state);
        size_t mark = batch.Mark();
        drawable.Draw(batch);
        if (!around) continue;
        if (around->tint != Color{}) batch.Tint(mark, around->tint);
        if (around->area) batch.Clip(mark, *around->area);
    }
}

// What a thing was sorted by, whoever said it.
static Sorting SortingIn(uint64_t key) {
    return {static_cast<SortingLayer>(key >> 56), static_cast<int>(static_cast<uint32_t>(key >> 24) ^ 0x80000000u)};
}

MaskPlan DrawList::PlanMasks(size_t from, LayerMask layers) const {
    std::vector<const SpriteMask*> seen;
    for (const SpriteMask* mask : masks)
        if (layers.Has(mask->Owner().layer)) seen.push_back(mask);
    MaskPlan plan(seen);
    for (size_t i = from; i < entries.size(); ++i) {
        const Drawable& drawable = *entries[i].drawable;
        if (drawable.mask != MaskMode::None && drawable.visible && layers.Has(drawable.Owner().layer))
            plan.Add(drawable, SortingIn(entries[i].key));
    }
    return plan;
}

} // namespace engine

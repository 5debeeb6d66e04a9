#include "engine/graphics/DrawList.h"

#include <algorithm>
#include <optional>

#include "engine/graphics/MaskPlan.h"

namespace engine {

const std::vector<Camera*>& DrawList::Cameras() {
    Refresh();
    std::ranges::stable_sort(cameras, {}, &Camera::depth);
    return cameras;
}

void DrawList::Refresh() {
    if (version != world.TreeVersion()) Collect();
    if (!sorted) Sort();
}

void DrawList::Collect() {
    entries.clear();
    cameras.clear();
    masks.clear();
    bool clips = false;
    uint32_t place = 0;
    for (Component* component : world.Components()) {
        if (!component->IsLive()) continue;
        if (auto* drawable = component->As<Drawable>())
            entries.push_back({drawable, nullptr, place++, 0});
        else if (auto* camera = component->As<Camera>())
            cameras.push_back(camera);
        else if (auto* mask = component->As<SpriteMask>())
            masks.push_back(mask);
        else if (component->As<ClipArea>())
            clips = true;
    }
    if (clips) {
        for (Entry& entry : entries) {
            entry.clip = entry.drawable->Owner().GetInParents<ClipArea>();
            if (entry.clip && !entry.clip->IsLive()) entry.clip = nullptr;
        }
    }
    version = world.TreeVersion();
    sorted = false;
}

void DrawList::Sort() {
    for (Entry& entry : entries) {
        Sorting sorting = entry.drawable->GetSorting();
        uint64_t order = static_cast<uint32_t>(sorting.order) ^ 0x80000000u; // negative ones first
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

void DrawList::DrawEntries(Batch& batch, LayerMask layers) {
    std::optional<MaskPlan> plan; // made when the first masked one comes
    for (size_t i = 0; i < entries.size(); ++i) {
        const Entry& entry = entries[i];
        Drawable& drawable = *entry.drawable;
        if (!drawable.visible || !layers.Has(drawable.Owner().layer)) continue;
        DrawState state;
        if (drawable.mask != MaskMode::None) {
            if (!plan) plan = PlanMasks(i, layers);
            const MaskPlan::Step& step = plan->Next(batch);
            if (step.hidden) continue;
            state = step.state;
        }
        batch.SetState(state);
        size_t mark = batch.Mark();
        drawable.Draw(batch);
        if (entry.clip) batch.Clip(mark, entry.clip->WorldArea());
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

/*
 * Shows a long list with few objects. Reload asks the source for every length, and Measure turns
 * these into places and the length of the content. Each Update then has ShowRange free the cells
 * that left the range and add those that entered it, after which FollowCells takes over lengths
 * the cells have changed. Freed cells wait in `spare`, switched off, until TakeCell hands them out
 * again.
 */
#include "engine/ui/widgets/ListView.h"

#include "engine/scenes/Cloner.h"

namespace engine {

static const Register<ListView, ListCell> known;

// Also for a list that is filled before it is shown for the first time.
void ListView::Prepare() {
    if (scroll) return;
    scroll = Owner().GetOrAdd<ScrollView>();
    (vertical ? scroll->horizontal : scroll->vertical) = false;
    if (!scroll->content) scroll->content = Owner().FindBelow("Content");
    if (!scroll->content) scroll->content = Owner().AddChild("Content");
    // Hangs at the start of the view and is as broad as it.
    Anchors anchors = vertical ? Anchors{.min = {0, 1}, .max = {1, 1}, .pivot = {0.5f, 1}}
                               : Anchors{.min = {0, 0}, .max = {0, 1}, .pivot = {0, 0.5f}};
    scroll->content->SetAnchors(anchors);
}

void ListView::Reload(float position) {
    if (!source) return;
    Prepare();
    // The cells go to `spare` first, so the Update below has the source fill all of them anew.
    for (auto& cell : std::exchange(shown, {}))
        if (cell) Free(*cell);

    sizes.clear();
    for (int i = 0, count = source->CellCount(*this); i < count; ++i) sizes.push_back(source->CellSize(*this, i));
    Measure();
    scroll->Stop();
    // Needed for content shorter than the view, which SetNormalizedPosition leaves where it is.
    scroll->content->SetAnchoredPosition({});
    // A vertical list starts at the top, which is 1 for the scroll view: a position of 0.25
    // becomes 0.75.
    scroll->SetNormalizedPosition(vertical ? Vec2{0, 1 - position} : Vec2{position, 0});
    Update();
}

void ListView::Refresh() {
    // Walks a copy, because a cell's Refresh may change `shown`, for example by a Reload.
    auto cells = shown;
    for (auto& cell : cells)
        if (cell) cell->Refresh();
}

void ListView::Measure() {
    // With padding 5, spacing 10 and two entries of 100 the places are 5, 115 and 225. Length
    // takes the last spacing off again: 225 - 10 + 5 = 220.
    places.assign(1, padding.Before(Line()));
    for (float size : sizes) places.push_back(places.back() + size + spacing);
    Anchors anchors = scroll->content->GetAnchors();
    // An empty list with more spacing than padding would come out below 0.
    Along(anchors.size, Line()) = std::max(0.f, Length());
    scroll->content->SetAnchors(anchors);
    for (auto& cell : shown)
        if (cell) PlaceCell(*cell);
}

void ListView::Update() {
    if (sizes.empty() || !scroll->content) return;
    ShowRange();
    FollowCells();
}

// Cells may change their own length.
void ListView::FollowCells() {
    bool changed = false;
    for (auto& cell : shown) {
        auto* element = cell ? cell->Get<LayoutElement>() : nullptr;
        if (!element) continue;
        float size = vertical ? element->minHeight : element->minWidth;
        changed |= size != sizes[cell->index];
        // Kept by entry and not by cell, so the length is still known when the entry scrolls out
        // and returns.
        sizes[cell->index] = size;
    }
    if (changed) Measure();
}

// --- cells

// Some of what is just out of sight is kept ready: the content may be moved once more before it is drawn.
void ListView::ShowRange() {
    Vec2 moved = scroll->content->AnchoredPosition();
    float view = Along(scroll->ViewSize(), Line());
    // A view of 400 covers 600, with 100 to spare on either side. Content moves up or to the left
    // as the list advances, hence the signs.
    float from = (vertical ? moved.y : -moved.x) - view / 4;
    float to = from + view * 1.5f;
    // The last entry that starts at or before `from`: with the places 5, 115, 225 and `from` 120
    // it is entry 1. Leaving out both ends keeps the result between 0 and the last entry, provided
    // there is one.
    auto first = std::upper_bound(places.begin() + 1, places.end() - 1, from) - places.begin() - 1;
    auto last = std::lower_bound(places.begin(), places.end() - 1, to) - places.begin();

    // Must come before the adding, so that a cell scrolling out can serve at once for one
    // scrolling in.
    for (auto& cell : shown)
        if (cell && (cell->index < first || cell->index >= last)) Free(*std::exchange(cell, nullptr));
    std::erase_if(shown, [](const auto& cell) { return !cell; });
    for (int i = static_cast<int>(first); i < last; ++i)
        if (!CellAt(i)) AddCell(i);
}

ListCell* ListView::CellAt(int index) const {
    for (const auto& cell : shown)
        if (cell && cell->index == index) return cell.Get();
    return nullptr;
}

void ListView::AddCell(int index) {
    ListCell& cell = source->MakeCell(*this, index);
    cell.index = index;
    shown.emplace_back(cell);
    auto& element = cell.Owner().GetOrAdd<LayoutElement>();
    (vertical ? element.minHeight : element.minWidth) = sizes[index];
    PlaceCell(cell);
    // Comes last, when length and place are set. If the cell changes the length here, FollowCells
    // sees it in the same Update.
    cell.OnLayoutElementComponentAdd(element);
}

void ListView::PlaceCell(ListCell& cell) {
    float start = places[cell.index], size = sizes[cell.index];
    // The position is that of the middle: an entry from 115 with a length of 100 hangs at -165 in
    // a vertical list.
    Anchors anchors = vertical
                          ? Anchors{.min = {0, 1}, .max = {1, 1}, .position = {0, -start - size / 2}, .size = {0, size}}
                          : Anchors{.min = {0, 0}, .max = {0, 1}, .position = {start + size / 2, 0}, .size = {size, 0}};
    cell.Owner().SetAnchors(anchors);
}

ListCell& ListView::TakeCell(const Object& original) {
    for (auto& cell : spare) {
        // Only a copy of the same original will do, as the caller casts the cell to that row's
        // type.
        if (!cell || cell->original != &original) continue;
        ListCell& taken = *std::exchange(cell, nullptr);
        std::erase_if(spare, [](const auto& each) { return !each; });
        taken.Owner().SetActive(true);
        return taken;
    }
    // The original needs a ListCell on its top object. The copy is switched on because the
    // original may be off.
    Object& copy = Cloner::Copy(original, scroll->content.Get());
    copy.SetActive(true);
    ListCell& cell = *copy.Get<ListCell>();
    cell.original = &original;
    return cell;
}

void ListView::Free(ListCell& cell) {
    cell.index = -1;
    cell.Owner().SetActive(false);
    spare.emplace_back(cell);
}

} // namespace engine

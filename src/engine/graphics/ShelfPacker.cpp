/*
 * Packs rectangles into shelves that together cover the layer from top to bottom. Add takes the
 * leftmost wide enough span of the shelf that Choose picks; Remove gives it back and joins it with
 * free neighbours. This joining matters, since IsEmpty knows an empty shelf by its single span of
 * full width.
 */
#include "engine/graphics/ShelfPacker.h"

#include <algorithm>
#include <limits>

namespace engine {

// The shelf that wastes least: one in use whose height nearly fits, else a new one, else any that is high enough.
int ShelfPacker::Choose(int width, int height) const {
    int best = -1;
    int bestCost = std::numeric_limits<int>::max();
    for (size_t i = 0; i < shelves.size(); ++i) {
        const Shelf& shelf = shelves[i];
        if (shelf.height < height) continue;
        if (std::ranges::none_of(shelf.free, [&](const Span& span) { return span.width >= width; })) continue;
        int waste = shelf.height - height;
        // For a height of 20, a used shelf of 24 costs 4, an empty one 6, and a used one of 30
        // costs 30. On equal costs the upper shelf wins.
        int cost = IsEmpty(shelf) ? height / 4 + 1 : waste <= height / 4 ? waste : height + waste;
        if (cost < bestCost) {
            best = static_cast<int>(i);
            bestCost = cost;
        }
    }
    return best;
}

std::optional<ShelfPacker::Place> ShelfPacker::Add(int width, int height) {
    int index = Choose(width, height);
    if (index < 0) return std::nullopt;
    // Only an empty shelf can be cut, as nothing stands on it yet. The rest becomes a shelf right
    // below, so no gap arises.
    if (IsEmpty(shelves[index]) && shelves[index].height > height) {
        Shelf rest{shelves[index].y + height, shelves[index].height - height, {{0, size}}};
        shelves[index].height = height;
        shelves.insert(shelves.begin() + index + 1, rest);
    }
    // Taken only now, because the insertion above may move the shelves in memory.
    Shelf& shelf = shelves[index];
    // Always finds one, since Choose skips shelves without such a span.
    auto span = std::ranges::find_if(shelf.free, [&](const Span& s) { return s.width >= width; });
    Place place{span->x, shelf.y};
    span->x += width;
    span->width -= width;
    if (span->width == 0) shelf.free.erase(span);
    return place;
}

// `width` must be the one given to Add, or the free spans no longer match what is in use.
void ShelfPacker::Remove(Place place, int width) {
    auto shelf = std::ranges::find(shelves, place.y, &Shelf::y);
    if (shelf == shelves.end()) return;
    auto& free = shelf->free;
    auto next = std::ranges::find_if(free, [&](const Span& span) { return span.x > place.x; });
    next = free.insert(next, {place.x, width});
    // The right neighbour goes first: erasing it leaves `next` valid for the left one.
    if (next + 1 != free.end() && next->x + next->width == (next + 1)->x) {
        next->width += (next + 1)->width;
        free.erase(next + 1);
    }
    if (next != free.begin() && (next - 1)->x + (next - 1)->width == next->x) {
        (next - 1)->width += next->width;
        free.erase(next);
    }
    if (IsEmpty(*shelf)) JoinEmptyShelves(shelf - shelves.begin());
}

void ShelfPacker::JoinEmptyShelves(size_t index) {
    // The lower shelf is joined first, which leaves `index` right for the upper one.
    if (index + 1 < shelves.size() && IsEmpty(shelves[index + 1])) {
        shelves[index].height += shelves[index + 1].height;
        shelves.erase(shelves.begin() + index + 1);
    }
    if (index > 0 && IsEmpty(shelves[index - 1])) {
        shelves[index - 1].height += shelves[index].height;
        shelves.erase(shelves.begin() + index);
    }
}

} // namespace engine

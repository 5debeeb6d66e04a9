/*
 * Answers questions about the editor's grid and keeps the pieces of a cell in order. A cell's
 * items stay sorted by layer with at most one in each, and In, Set and Take all rely on this
 * through the same binary search. The level's functions work on plain cell numbers and return None
 * where there is no answer.
 */
#include "tools/editor/model/EditorLevel.h"

#include <algorithm>

namespace game {

// Gives the piece of this layer or, where there is none, the place to insert one: with Plate and
// Main in the cell, Carpet gets the place of Main.
static auto PlaceOf(auto& items, GameItemLayer layer) {
    return std::ranges::lower_bound(items, layer, {}, [](const EditorItem& item) { return LayerOf(item.kind); });
}

// The pointer leads into the cell's list, so it is good only until the next Set or Take.
const EditorItem* EditorCell::In(GameItemLayer layer) const {
    auto found = PlaceOf(items, layer);
    return found != items.end() && LayerOf(found->kind) == layer ? &*found : nullptr;
}

void EditorCell::Set(EditorItem item) {
    Take(LayerOf(item.kind));
    items.insert(PlaceOf(items, LayerOf(item.kind)), std::move(item));
}

void EditorCell::Take(GameItemLayer layer) {
    if (In(layer)) items.erase(PlaceOf(items, layer));
}

int LevelSheet::WeightOf(ItemColor color) const {
    auto found = std::ranges::find(colors, color, &AvailableColor::color);
    return found == colors.end() ? 0 : found->weight;
}

// The corners may come in any order: 29 and 51 are (5, 1) and (3, 2), which gives 27, 28, 29, 51,
// 52, 53.
std::vector<int> EditorLevel::Rectangle(int corner1, int corner2) {
    auto [left, right] = std::minmax({X(corner1), X(corner2)});
    auto [top, bottom] = std::minmax({Y(corner1), Y(corner2)});
    std::vector<int> inside;
    for (int y = top; y <= bottom; ++y)
        for (int x = left; x <= right; ++x) inside.push_back(At(x, y));
    return inside;
}

// An erased square remembers its part, so the part number alone proves nothing.
bool EditorLevel::HasPart(int part) const {
    return std::ranges::any_of(cells, [part](const EditorCell& cell) { return cell.exists && cell.part == part; });
}

// Gaps count too: if only part 2 has cells, the result is 3.
int EditorLevel::PartCount() const {
    int count = 0;
    for (const EditorCell& cell : cells)
        if (cell.exists) count = std::max(count, cell.part + 1);
    return count;
}

// A piece 2 by 2 at cell 23, the end of the top row, gives 23, None, 47, None, so callers have to
// check each cell.
std::vector<int> EditorLevel::CellsOf(const EditorItem& item) const {
    if (item.Is(GameItem::Snail)) return item.cells;
    CellSize size = SizeOf(item.kind, item.lives);
    std::vector<int> covered;
    for (int y = 0; y < size.height; ++y)
        for (int x = 0; x < size.width; ++x) covered.push_back(Neighbour(item.origin, x, y));
    return covered;
}

// Where plaids overlap, the first in the list wins.
int EditorLevel::PlaidAt(int cell) const {
    for (size_t i = 0; i < plaids.size(); ++i) {
        const EditorPlaid& plaid = plaids[i];
        if (plaid.IsUsed() && X(cell) >= X(plaid.first) && X(cell) <= X(plaid.last) && Y(cell) >= Y(plaid.first) &&
            Y(cell) <= Y(plaid.last))
            return static_cast<int>(i);
    }
    return None;
}

// Pass -1 to start with the first. The search wraps around, so it can return the given plaid
// itself if that is the only free one.
int EditorLevel::NextFreePlaid(int after) const {
    auto isFree = [](const EditorPlaid& plaid) { return !plaid.IsUsed(); };
    auto next = std::find_if(plaids.begin() + after + 1, plaids.end(), isFree);
    if (next == plaids.end()) next = std::ranges::find_if(plaids, isFree);
    return next == plaids.end() ? None : static_cast<int>(next - plaids.begin());
}

} // namespace game

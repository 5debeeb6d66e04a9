/*
 * Mixes the items of the cells that may take part, then plants a move among them. Shuffle collects
 * these cells and swaps their items in pairs, looks for three that one swap can line up, gives
 * them one random colour and, unless it is a bonus shuffle or there are too few colours, recolours
 * other matches. The search has to follow the mixing, as it depends on which items lie where. If
 * it finds no place, the items stay mixed and keep their colours.
 */
#include "board/shuffle/ShuffleRules.h"

#include <algorithm>

namespace game {

namespace {

struct Offset {
    int x, y;
};

// Two cells that make a line of three with a first one, but for a gap; the gap; and the one of the three that a swap
// moves into it.
struct Placement {
    Offset second, third, gap, mover;
};

// In the first entry the cell itself, (1, 1) and (2, 0) get the colour; moving (1, 1) into the gap
// at (1, 0) fills the row from (0, 0) to (2, 0). A mover of {0, 0} is the cell itself.
constexpr Placement CellsPatterns[] = {
    {{1, 1}, {2, 0}, {1, 0}, {1, 1}},    {{1, -1}, {2, 0}, {1, 0}, {1, -1}},    {{1, 1}, {0, 2}, {0, 1}, {1, 1}},
    {{-1, 1}, {0, 2}, {0, 1}, {-1, 1}},  {{0, 2}, {0, 3}, {0, 1}, {0, 0}},      {{0, 1}, {0, 3}, {0, 2}, {0, 3}},
    {{1, 0}, {3, 0}, {2, 0}, {3, 0}},    {{2, 0}, {3, 0}, {1, 0}, {0, 0}},      {{1, 1}, {1, 2}, {1, 0}, {0, 0}},
    {{-1, 1}, {-1, 2}, {-1, 0}, {0, 0}}, {{-1, -1}, {-1, -2}, {-1, 0}, {0, 0}}, {{1, -1}, {1, -2}, {1, 0}, {0, 0}},
    {{1, -1}, {2, -1}, {0, -1}, {0, 0}}, {{-1, -1}, {-2, -1}, {0, -1}, {0, 0}}, {{1, 1}, {2, 1}, {0, 1}, {0, 0}},
    {{-1, 1}, {-2, 1}, {0, 1}, {0, 0}},
};

constexpr KindSet Colorable{GameItem::ColorChip, GameItem::Flask};

} // namespace

CellList ShuffleRules::Shuffle() {
    CellList cells;
    for (CellData& cell : fieldData.cellsData)
        if (ShuffleByRule(&cell)) cells.push_back(&cell);

    CellList mixed = cells;
    fieldData.random.Shuffle(mixed);
    ShuffleCells(std::move(mixed));

    CellList combination = GetCombinationCells();
    if (combination.empty()) return cells;
    ItemColor color = fieldData.GetRandomColor();
    for (CellData* cell : combination) cell->itemData->itemColor = color;
    if (!bonusShuffle && fieldData.availableColors.colors.size() > 2) BreakOtherMatches(combination);
    return cells;
}

// Pairs the first cell with a random later one until fewer than two are left, so no cell is
// swapped twice; of 5 cells, one keeps its item. The partner is erased first, since erasing the
// front would shift its index.
void ShuffleRules::ShuffleCells(CellList cells) {
    while (cells.size() > 1) {
        int partner = fieldData.random.Range(1, static_cast<int>(cells.size()));
        CellData* a = cells.front();
        CellData* b = cells[partner];
        std::swap(a->itemData, b->itemData);
        a->itemData->cellData = a;
        b->itemData->cellData = b;
        cells.erase(cells.begin() + partner);
        cells.erase(cells.begin());
    }
}

CellList ShuffleRules::GetCombinationCells() {
    std::vector<CellList> candidates;
    for (CellData& cell : fieldData.cellsData) {
        if (!ShuffleByRule(&cell)) continue;
        auto at = [&](Offset offset) { return fieldData.Neighbour(cell, offset.x, offset.y); };
        for (const Placement& placement : CellsPatterns) {
            CellList three{&cell, at(placement.second), at(placement.third)};
            bool free = ShuffleByRule(three[1]) && ShuffleByRule(three[2]) && ShuffleByRule(at(placement.gap));
            // A wall between the gap and the mover would stop the very swap that the three are
            // meant for.
            if (!free || fieldData.GetWall(at(placement.gap), at(placement.mover))) continue;
            // A bonus or a coin with a colour would match like a chip.
            if (std::ranges::all_of(three, [](CellData* one) { return one->Holds(Colorable); }))
                candidates.push_back(std::move(three));
        }
    }
    return candidates.empty() ? CellList{} : fieldData.random.Pick(candidates);
}

void ShuffleRules::BreakOtherMatches(const CellList& kept) {
    constexpr int MaxPasses = 1000;
    auto mayChange = [&](CellData* cell) { return ShuffleByRule(cell) && std::ranges::find(kept, cell) == kept.end(); };
    bool changed = true;
    // A random colour can be the old one again or make a new match, so the board is searched until
    // a pass changes nothing. The cap ends the loop where that doesn't come about.
    for (int pass = 0; changed && pass < MaxPasses; ++pass) {
        changed = false;
        for (const CellList& group : fieldData.FindAdjacentCells(false)) {
            for (CellData* cell : patterns.FindMatchedPattern(group, fieldData).matchedCells) {
                if (!mayChange(cell)) continue;
                cell->itemData->itemColor = fieldData.GetRandomColor();
                changed = true;
            }
        }
    }
}

} // namespace game

/*
 * Turns the saved description of one part into a board that is ready to play. BuildModel sets
 * obstacles first, lets chips fall around them if asked to, puts the level's own items and layers
 * in, and fills what is left. Generate then recolours matches and builds anew until there is a
 * move or the attempts run out; plaids are laid over the finished board. The board under
 * construction, the set of level items and the group colours are shared by these steps and start
 * afresh with each build.
 */
#include "board/generation/FieldGenerator.h"

#include <algorithm>

#include "board/gravity/DropRules.h"
#include "board/match/Moves.h"

namespace game {

using enum GameItem;

// Makes and registers the item and marks it as the level's own, but doesn't enter it in the cell:
// the caller decides whether it becomes the cell's item, chain, ice or another layer.
template <class T> T& FieldGenerator::Place(GameItem kind, CellData& cell, int lives) {
    T& item = field->Make<T>();
    item.gameItem = kind;
    item.cellData = &cell;
    item.lives = lives;
    field->Add(item);
    levelItems.insert(&item);
    return item;
}

// Saved rows and columns count from 0 and the field's from 1, because of its border. The fixed
// order, row by row, also keeps the random draws the same for a given seed.
template <class Visit> void FieldGenerator::ForEachCell(Visit visit) {
    for (size_t y = 0; y < part.lines.size(); ++y) {
        for (size_t x = 0; x < part.lines[y].cells.size(); ++x) {
            const CellSaveData& saved = part.lines[y].cells[x];
            if (saved.exist) visit(*field->GetCellByCoords(static_cast<int>(x) + 1, static_cast<int>(y) + 1), saved);
        }
    }
}

std::unique_ptr<FieldData> FieldGenerator::Generate(uint64_t seed) {
    constexpr int MaxAttempts = 1000; // then the board is taken as it is
    bool canRecolor = colors.colors.size() >= 3;
    // Rebuilds and recolouring passes share one count, which also varies the seed. If the first
    // board needs three passes, the count stands at 4; should it then have no move, the next board
    // is built from seed + 5. With fewer than three colours the first board is kept without
    // looking for matches.
    for (int attempts = 1;; ++attempts) {
        BuildModel(seed + attempts);
        if (!canRecolor) break;
        while (BreakMatches() && attempts < MaxAttempts) ++attempts;
        if (attempts >= MaxAttempts || MoveSearch(*field, patterns).MovesExist()) break;
    }
    // Laid only now because the drop rules let no item fall into a cell under a plaid; earlier,
    // they would have kept chips out of these cells.
    CoverWithPlaids();
    for (CellData& cell : field->cellsData)
        if (cell.generator) cell.generator->fieldGenerated = true;
    // The member has to be moved out by hand, which hands the board to the caller and leaves the
    // generator without one until the next build.
    return std::move(field);
}

void FieldGenerator::BuildModel(uint64_t seed) {
    size_t width = 0;
    for (const Line& line : part.lines) width = std::max(width, line.cells.size());
    // Two more each way leave a border around the level's cells: 9 columns and 9 rows make a field
    // of 11 by 11, with the level in 1 to 9.
    field =
        std::make_unique<FieldData>(static_cast<int>(width) + 2, static_cast<int>(part.lines.size()) + 2, colors, seed);
    // These pointers belong to the board just replaced. A new chip could get an old address and
    // would then pass for a level item that must keep its colour.
    levelItems.clear();
    groupColors.clear();

    ForEachCell([this](CellData& cell, const CellSaveData& saved) { PlaceObstacles(cell, saved); });
    SpreadLargeItems();
    PlaceWallsAndPlaids();
    // Falls before the level's items are in, so that chips spread around the obstacles alone;
    // PlaceItems then takes out those that stand in its way. The second fall closes the gaps that
    // remain.
    if (sheddingOnStart) DropChips(*field);
    ForEachCell([this](CellData& cell, const CellSaveData& saved) {
        PlaceItems(cell, saved);
        PlaceLayers(cell, saved);
    });
    PlaceRandomChips();
    if (sheddingOnStart) DropChips(*field);
}

// The first of these kinds that the level puts into the cell, or null.
static const Kind* ItemIn(const CellSaveData& saved, KindSet wanted) {
    for (const Kind& kind : KindTable)
        if (kind.slot == Slot::Item && wanted.Has(kind.item) && LivesIn(saved, kind.item) > 0) return &kind;
    return nullptr;
}

// What falling chips have to find in place.
void FieldGenerator::PlaceObstacles(CellData& cell, const CellSaveData& saved) {
    cell.exist = true;
    cell.randomColorChip = saved.randomColorChip;
    cell.artefactOut = saved.artefactOut;
    if (saved.customGenerator) cell.generator.emplace(colors, saved.customGenerator);
    // Comes second, so a cell that names both kinds of generator ends up with the plain one.
    if (saved.generator) cell.generator.emplace(colors);
    if (saved.portalInX != CellSaveData::NoPortal) cell.portalIn = PortalData{saved.portalInX + 1, saved.portalInY + 1};
    if (saved.portalOutX != CellSaveData::NoPortal)
        cell.portalOut = PortalData{saved.portalOutX + 1, saved.portalOutY + 1};

    // The three kinds left out need more than a plain item and are placed further down.
    if (const Kind* kind = ItemIn(saved, kinds::Closed.Without({Column, Bulbs, Snail}))) {
        cell.itemData = &Place(kind->item, cell, LivesIn(saved, kind->item));
        // The last digit is the group: 23 gives group 3.
        if (kind->item == Flower) cell.itemData->groupId = saved.mushroom % 10;
    }

    if (saved.chain) {
        cell.chain = &Place(Chain, cell, saved.chain);
        cell.chain->spriteVariant = saved.chainVariant;
    }
    if (saved.shutter) cell.shutter = &Place(Shutter, cell, saved.shutter);
    if (saved.column) ReplaceItem(cell, Place(Column, cell, saved.column));
    if (saved.jelly) cell.jelly = &Place(Jelly, cell);
    if (saved.carpet) cell.carpet = &Place(Carpet, cell);
    if (saved.bulbs) {
        BulbData& bulbs = Place<BulbData>(Bulbs, cell, 4);
        bulbs.index = saved.bulbs.index;
        bulbs.colors = LightBulbs(saved.bulbs.colors);
        ReplaceItem(cell, bulbs);
    }
    if (saved.snail) {
        SnailData& snail = Place<SnailData>(Snail, cell);
        // Each offset counts from the snail's own cell, not from the step before, and its y points
        // up while the field's points down: (0, 1) is the cell above.
        for (auto [dx, dy] : saved.snail.path) {
            CellData* step = field->Neighbour(cell, dx, -dy);
            step->snail = &snail;
            snail.cells.push_back(step);
        }
    }
}

void FieldGenerator::SpreadLargeItems() {
    // Goes over a copy, since ReplaceItem removes items from the list on the way. A removed one is
    // recognised by its address alone, before anything is read from it.
    for (ItemData* item : std::vector(field->itemsData)) {
        bool replaced = std::ranges::find(field->itemsData, item) == field->itemsData.end();
        if (replaced) continue;
        if (item->Is(Shutter)) {
            for (CellData* cell : field->GetCells(*item)) cell->shutter = item;
        } else if (item->Is(kinds::Large)) {
            for (CellData* cell : field->GetCells(*item)) ReplaceItem(*cell, *item);
        } else if (item->Is(Snail)) {
            // The snail's item stands in the last cell of its path, wherever the path began.
            ReplaceItem(*static_cast<SnailData*>(item)->cells.back(), *item);
        }
    }
}

void FieldGenerator::PlaceWallsAndPlaids() {
    for (const WallSaveData& saved : part.walls) {
        WallData& wall = field->AddWall(
            {saved.cell1xIndex + 1, saved.cell1yIndex + 1, saved.cell2xIndex + 1, saved.cell2yIndex + 1});
        wall.position = (field->GetCellByCoords(wall.cell1xIndex, wall.cell1yIndex)->position +
                         field->GetCellByCoords(wall.cell2xIndex, wall.cell2yIndex)->position) /
                        2;
    }
    for (const PlaidSaveData& saved : part.plaids)
        field->AddPlaid({saved.color, saved.count, saved.cell1xIndex + 1, saved.cell1yIndex + 1, saved.cell2xIndex + 1,
                         saved.cell2yIndex + 1});
}

void FieldGenerator::PlaceItems(CellData& cell, const CellSaveData& saved) {
    // What lies over several cells stays whole.
    if (cell.Holds(kinds::Large | KindSet{Snail})) return;
    ItemColor color = saved.randomColorChipPattern ? GroupColor(saved.randomColorChipPattern) : saved.itemColor;
    // Kinds with a firmer hold were placed with the obstacles, before the first fall.
    constexpr KindSet falls = kinds::Where([](const Kind& kind) { return kind.hold < Hold::Fixed; });
    const Kind* kind = ItemIn(saved, falls);
    if (!kind) return;
    ItemData& item = Place(kind->item, cell, LivesIn(saved, kind->item));
    item.itemColor = color;
    item.arrowDirection = saved.compass;
    item.prill = kind->item == Ground && saved.prill;
    ReplaceItem(cell, item);
}

void FieldGenerator::PlaceLayers(CellData& cell, const CellSaveData& saved) {
    // Layers wait until the first fall is over, because ice moves along with its item and could
    // have been carried off by a passing chip.
    if (saved.ice) cell.ice = &Place(Ice, cell, saved.ice);
    if (saved.bubble) cell.plate = &Place(Plate, cell, saved.bubble);
    if (saved.cloud) cell.cloud = &Place(Cloud, cell, saved.cloud);
}

void FieldGenerator::PlaceRandomChips() {
    Generator generator(colors);
    for (CellData& cell : field->cellsData) {
        // Only cells that the level marks, or that have a chain or ice, get a chip here; other
        // empty cells are left to the generators. These chips stay out of levelItems and may be
        // recoloured.
        if (!cell.exist || cell.itemData || !(cell.chain || cell.ice || cell.randomColorChip)) continue;
        ItemData& chip = field->Make(ColorChip, &cell);
        chip.itemColor = generator.CreateItem(field->random).color;
        cell.itemData = &chip;
        field->Add(chip);
    }
}

// An item that makes room leaves all cells that it stood in.
void FieldGenerator::ReplaceItem(CellData& cell, ItemData& item) {
    ItemData* old = cell.itemData;
    if (old && old != &item) {
        // A large item stands in several cells and a snail is known along its whole path, so the
        // entire board is searched; a pointer left behind would outlive the item's place on the
        // board.
        for (CellData& other : field->cellsData) {
            if (other.itemData == old) other.itemData = nullptr;
            if (other.snail == old) other.snail = nullptr;
        }
        field->Remove(*old);
    }
    cell.itemData = &item;
}

ItemColor FieldGenerator::GroupColor(const ColorChipPatternText& pattern) {
    if (auto known = groupColors.find(pattern.group); known != groupColors.end()) return known->second;

    std::vector<ItemColor> free;
    for (ItemColor color : pattern.colors) {
        bool taken = std::ranges::any_of(groupColors, [&](const auto& group) { return group.second == color; });
        if (!taken) free.push_back(color);
    }
    // Groups take different colours while they can. If two groups share the choice of red and
    // blue, the second gets what the first left; a third finds none free and picks from both
    // again.
    if (free.empty()) free = pattern.colors;
    ItemColor color = free.empty() ? field->GetRandomColor() : field->random.Pick(free);
    return groupColors[pattern.group] = color;
}

// Lamps without a colour get one that the box doesn't have yet, as long as there is one.
std::array<ItemColor, 4> FieldGenerator::LightBulbs(std::array<ItemColor, 4> lamps) {
    std::vector<ItemColor> pool;
    auto fill = [&](auto wanted) {
        for (const AvailableColor& available : colors.colors)
            if (wanted(available.color)) pool.push_back(available.color);
    };
    fill([&](ItemColor color) { return std::ranges::find(lamps, color) == lamps.end(); });
    for (ItemColor& lamp : lamps) {
        if (lamp != ItemColor::None) continue;
        // The pool starts without the colours already given. With red, blue and green to hand and
        // one lamp red, two lamps take blue and green, and the last one draws from all three
        // again.
        if (pool.empty()) fill([](ItemColor) { return true; });
        if (pool.empty()) break;
        lamp = field->random.Pick(pool);
        std::erase(pool, lamp);
    }
    return lamps;
}

bool FieldGenerator::BreakMatches() {
    bool changed = false;
    // The groups are gathered before anything changes, and a new colour can form a match of its
    // own, so the caller repeats the pass until it returns false. A match of level items alone
    // changes nothing and doesn't keep the loop going.
    for (const CellList& group : field->FindAdjacentCells(true))
        changed |= Recolor(patterns.FindMatchedPattern(group, *field).matchedCells);
    return changed;
}

bool FieldGenerator::Recolor(const CellList& matched) {
    CellList chips;
    for (CellData* cell : matched)
        if (!levelItems.contains(cell->itemData)) chips.push_back(cell);
    if (chips.empty()) return false;

    std::vector<ItemColor> all;
    for (const AvailableColor& available : colors.colors) all.push_back(available.color);
    ItemColor old = chips.front()->itemData->itemColor;
    std::vector<ItemColor> candidates = all;
    // The choice narrows from chip to chip and isn't refilled in between. With four colours and a
    // first chip beside red and blue, green or yellow remain; if it turns green, the chip next to
    // it can only become yellow.
    for (CellData* chip : chips) {
        for (auto [dx, dy] : {std::pair{0, -1}, {0, 1}, {-1, 0}, {1, 0}}) {
            const CellData* neighbour = field->Neighbour(*chip, dx, dy);
            if (neighbour && neighbour->itemData) std::erase(candidates, neighbour->itemData->itemColor);
        }
        // Once no colour is free of neighbours, only the old one is ruled out, so this match still
        // breaks up; a match that arises elsewhere is left to the next pass.
        if (candidates.empty()) {
            candidates = all;
            std::erase(candidates, old);
        }
        chip->itemData->itemColor = field->random.Pick(candidates);
    }
    return true;
}

void FieldGenerator::CoverWithPlaids() {
    for (PlaidData* plaid : field->plaidsData) {
        for (int x = plaid->x1; x <= plaid->x2; ++x)
            for (int y = plaid->y1; y <= plaid->y2; ++y) field->GetCellByCoords(x, y)->plaid = plaid;
        // A count of 0 asks for as many as the board offers. It is taken after the plaid is laid,
        // so that chips under it don't count.
        if (plaid->count == 0) plaid->count = CountPlaidGoals(*field, plaid->goalColor);
    }
}

int CountPlaidGoals(const FieldData& fieldData, ItemColor color) {
    return static_cast<int>(std::ranges::count_if(fieldData.cellsData, [&](const CellData& cell) {
        return cell.exist && !cell.plaid && cell.itemData && cell.itemData->itemColor == color;
    }));
}

} // namespace game

/*
 * Builds and rearranges the board parts of a level. The parts share one grid at a fixed distance,
 * so moving a part means adding the same number of rows to each cell index that belongs to it, in
 * cells, pieces, walls and plaids alike. Move does this for all parts in one go, by a table from
 * old to new places. Adding a part above first moves the others down and then fills the top.
 */
#include "tools/editor/model/LevelParts.h"

#include <algorithm>

namespace game {

namespace {

// Where each part goes.
using Places = std::array<int, EditorLevel::MaxParts>;

class Move {
public:
    Move(EditorLevel& level, const Places& places) : level(level), places(places) {}

    void Run() {
        // A second grid, so that two parts that change places don't overwrite each other. Cells of
        // no part are not carried over.
        std::vector<EditorCell> moved(level.cells.size());
        for (int cell = 0; cell < static_cast<int>(level.cells.size()); ++cell) {
            EditorCell& square = level.cells[cell];
            if (square.part < 0) continue;
            int part = square.part;
            for (EditorItem& item : square.items) {
                // Each covered cell has its own copy of a piece, so each copy is shifted by
                // itself.
                Shift(item.origin, part);
                for (int& other : item.cells) Shift(other, part);
            }
            Shift(cell, part, [&](int to) {
                square.part = places[part];
                moved[to] = std::move(square);
            });
        }
        level.cells = std::move(moved);
        for (EditorWall& wall : level.walls) {
            Shift(wall.cell1, wall.part);
            Shift(wall.cell2, wall.part);
            wall.part = places[wall.part];
        }
        for (EditorPlaid& plaid : level.plaids) {
            if (!plaid.IsUsed()) continue;
            Shift(plaid.first, plaid.part);
            Shift(plaid.last, plaid.part);
            plaid.part = places[plaid.part];
        }
    }

private:
    int Target(int cell, int part) const {
        // A part that goes from 2 to 0 moves up by two distances.
        return EditorLevel::Neighbour(cell, 0, (places[part] - part) * EditorLevel::PartDistance);
    }
    void Shift(int& cell, int part) const { cell = Target(cell, part); }
    template <class Then> void Shift(int cell, int part, Then then) const {
        if (int to = Target(cell, part); to != EditorLevel::None) then(to);
    }

    EditorLevel& level;
    const Places& places;
};

void FillPart(EditorLevel& level, int part) {
    constexpr int Columns = 11, Rows = 9;
    int start = EditorLevel::StartOf(part, Columns, Rows);
    for (int cell : EditorLevel::Rectangle(start, EditorLevel::Neighbour(start, Columns - 1, Rows - 1))) {
        level.cells[cell] = {.exists = true, .part = part};
        level.cells[cell].Set({.kind = GameItem::ColorChip, .origin = cell});
        if (EditorLevel::Y(cell) == EditorLevel::Y(start))
            level.cells[cell].Set({.kind = GameItem::Genarator, .origin = cell});
    }
}

} // namespace

void AddPart(EditorLevel& level, bool above) {
    int count = level.PartCount();
    if (count >= EditorLevel::MaxParts) return;
    // Part 0 becomes 1 and 1 becomes 2. Move keeps a reference to this table, which lives only to
    // the end of the statement, so Run is called in it.
    if (above) Move(level, {1, 2, 0}).Run();
    FillPart(level, above ? 0 : count);
}

void SwapPart(EditorLevel& level, int part) {
    int other = level.HasPart(part + 1) ? part + 1 : part - 1;
    if (!level.HasPart(part) || !level.HasPart(other)) return;
    Places places{0, 1, 2};
    std::swap(places[part], places[other]);
    Move(level, places).Run();
}

EditorLevel NewLevel() {
    EditorLevel level;
    for (ItemColor color : engine::EnumValues<ItemColor>())
        if (color != ItemColor::None) level.colors.push_back({color, WeightOfNewColor});
    // Without an entry PlaceListed would put no bulbs.
    level.bulbs.push_back({.present = true});
    FillPart(level, 0);
    return level;
}

} // namespace game

/*
 * Turns clicks and drags into pieces on the board. Place picks the rule for the kind; the rules
 * for pieces work out a complete item, from nothing or from the one already there, and hand it to
 * Put, which has the Remover clear the covered cells before it writes a copy into each. Turning a
 * piece or leading it on to another number goes through ChangeItem instead. The selected snail is
 * remembered by its cells, not by a pointer, so it can be found again after the board has changed.
 */
#include "tools/editor/model/Placer.h"

#include <algorithm>

namespace game {

using enum GameItem;

static constexpr int Nowhere = EditorLevel::None;

std::vector<int> ListNumbers(const LevelSheet& level, GameItem kind) {
    std::vector<int> numbers;
    if (kind == CustomGenerator)
        for (const auto& entry : level.generators) numbers.push_back(entry.index);
    if (kind == ColorChipPattern)
        for (const auto& entry : level.patterns) numbers.push_back(entry.group);
    if (kind == Bulbs)
        for (const auto& entry : level.bulbs) numbers.push_back(entry.index);
    return numbers;
}

void Placer::Place(int cell, GameItem kind, ItemColor color) {
    // Before the check below, since this also has to work where there is no cell yet.
    if (kind == EmptyCell) return PlaceCell(cell);
    if (kind == Eraser) return remover.Delete(cell, Eraser);
    if (!level.Exists(cell)) return;
    switch (kind) {
        case None:
        case Wall:
        case Plaid:
        case PortalIn:
        case PortalOut:
            return; // drawn from one cell to another
        case ColorChip:
            return PlaceChip(cell, color);
        case Chain:
            return PlaceChain(cell);
        case Flower:
            return PlaceFlower(cell);
        case Prill:
            return PlacePrill(cell);
        case LogHorizontal:
        case LogVertical:
            return PlaceLog(cell, kind);
        case Polaroid:
            return PlacePolaroid(cell);
        case Shutter:
            return PlaceShutter(cell);
        case Column:
            return PlaceColumn(cell);
        case Compass:
            return PlaceCompass(cell);
        case Snail:
            return PlaceSnail(cell);
        case CustomGenerator:
        case ColorChipPattern:
        case Bulbs:
            return PlaceListed(cell, kind);
        case Plate: // a level has paving or moss, never both
            remover.TakeAll(Carpet);
            return PlaceOrRaise(cell, kind);
        case Carpet:
            remover.TakeAll(Plate);
            return PlaceOrRaise(cell, kind);
        default:
            return PlaceOrRaise(cell, kind);
    }
}

void Placer::Put(EditorItem item) {
    // All cells are cleared before one is set: a piece found in a later cell may also cover an
    // earlier one, and taking it would take the new piece there as well. `item` is a copy, as the
    // old one may be among what goes.
    for (int cell : level.CellsOf(item)) remover.MakeRoom(cell, item.kind);
    for (int cell : level.CellsOf(item)) level.cells[cell].Set(item);
    Mark();
}

bool Placer::HasRoom(const EditorItem& item) const {
    return std::ranges::all_of(level.CellsOf(item), [this](int cell) { return level.Exists(cell); });
}

// --- by kind

void Placer::PlaceCell(int cell) {
    remover.MakeRoom(cell, EmptyCell);
    EditorCell& square = level.cells[cell];
    if (square.exists) return;
    square.exists = true;
    square.part = part;
    Mark();
}

void Placer::PlaceChip(int cell, ItemColor color) {
    const EditorItem* chip = level.Find(cell, ColorChip);
    if (color != ItemColor::None && (!level.HasColor(color) || (chip && chip->color == color))) return;
    Put({.kind = ColorChip, .color = color, .origin = cell});
}

void Placer::PlaceOrRaise(int cell, GameItem kind) {
    const LivesRange range = KindOf(kind).lives;
    EditorItem piece{.kind = kind, .origin = cell, .lives = range.first};
    if (const EditorItem* old = level.Find(cell, kind)) {
        if (old->lives >= range.most) return;
        // The copy keeps the origin, so a click on any cell of a large piece raises the whole. Too
        // few lives go straight to the least: from 0, with a first of 2, it becomes 2 and not 1.
        piece = *old;
        piece.lives = std::max(old->lives + 1, range.first);
    }
    if (HasRoom(piece)) Put(piece);
}

// One ring, one ring of the other look, two rings.
void Placer::PlaceChain(int cell) {
    EditorItem chain{.kind = Chain, .origin = cell};
    if (const EditorItem* old = level.Find(cell, Chain)) {
        if (old->lives >= 2) return;
        chain = *old;
        // From 1 life and number 0 it goes to 1 and 1, then to 2 and 0, where it stops. The lives
        // take the number before it flips.
        chain.lives += old->number;
        chain.number = !old->number;
    }
    Put(chain);
}

void Placer::PlaceFlower(int cell) {
    constexpr int MaxGroup = 9; // the level file has one digit for it
    const EditorItem* old = level.Find(cell, Flower);
    if (!old) return Put({.kind = Flower, .origin = cell, .lives = 2, .number = 1});
    // Group 8 leads to 9, and 9 % 9 + 1 back to 1. The lives stay.
    ChangeItem(level, *old, [](EditorItem& flower) { flower.number = flower.number % MaxGroup + 1; });
}

void Placer::PlacePrill(int cell) {
    bool there = level.cells[cell].Holds(Prill);
    // An empty place gets ground and then the prill, ground alone only the prill. Where a prill is
    // already, the ground is raised.
    if (there || !level.cells[cell].Holds(Ground)) PlaceOrRaise(cell, Ground);
    if (!there) Put({.kind = Prill, .origin = cell});
}

void Placer::PlaceLog(int cell, GameItem kind) {
    // By layer and not by kind, so a log of either direction is turned, whichever of the two is
    // chosen.
    const EditorItem* old = level.cells[cell].In(LayerOf(kind));
    if (!old || !kinds::Logs.Has(old->kind)) return Put({.kind = kind, .origin = cell});
    ChangeItem(level, *old, [](EditorItem& log) { log.kind = log.Is(LogHorizontal) ? LogVertical : LogHorizontal; });
}

void Placer::PlacePolaroid(int cell) {
    if (level.cells[cell].Holds(Polaroid)) return;
    auto isCarpet = [](const LevelGoal& goal) { return goal.gameItem == Carpet; };
    // Where carpet is a goal it is laid before the camera; Remover::Delete refuses to take it
    // while the camera stands there.
    if (std::ranges::any_of(level.goals.goals, isCarpet)) Place(cell, Carpet);
    Put({.kind = Polaroid, .origin = cell});
}

void Placer::PlaceCompass(int cell) {
    const EditorItem* old = level.Find(cell, Compass);
    if (!old) return Put({.kind = Compass, .origin = cell, .direction = compassDirection});
    // Left is the last direction and leads back to Up. The new direction goes to every compass of
    // the level and to those placed later.
    compassDirection = old->direction == CompassArrowDirection::Left
                           ? CompassArrowDirection::Up
                           : static_cast<CompassArrowDirection>(static_cast<int>(old->direction) + 1);
    for (EditorCell& square : level.cells)
        if (const EditorItem* compass = square.Find(Compass))
            ChangeItem(level, *compass, [this](EditorItem& turned) { turned.direction = compassDirection; });
}

// --- blinds and columns

std::pair<int, int> Placer::RowsOf(int cell, GameItem kind) const {
    const EditorItem* strip = level.Find(cell, kind);
    if (!strip) return {Nowhere, Nowhere};
    int top = EditorLevel::Y(strip->origin);
    // Both rows are inside the piece: one that starts at 4 and is 3 high gives 4 and 6.
    return {top, top + SizeOf(kind, strip->lives).height - 1};
}

void Placer::PlaceStrip(int cell, GameItem kind, int top, int bottom) {
    // A blind has a life for each row, a column one less: rows 3 to 5 are 3 lives or 2.
    // Remover::Cut counts the same way.
    int lives = bottom - top + (kind == Shutter ? 1 : 0);
    EditorItem strip{.kind = kind, .origin = EditorLevel::At(EditorLevel::X(cell), top), .lives = lives};
    if (HasRoom(strip)) Put(strip);
}

void Placer::PlaceShutter(int cell) {
    if (level.cells[cell].Holds(Shutter)) return;
    int above = RowsOf(EditorLevel::Neighbour(cell, 0, -1), Shutter).first;
    int below = RowsOf(EditorLevel::Neighbour(cell, 0, 1), Shutter).second;
    int row = EditorLevel::Y(cell);
    // With blinds on rows 1 to 2 and 4 to 5, a click on 3 gives one from 1 to 5.
    PlaceStrip(cell, Shutter, above == Nowhere ? row : above, below == Nowhere ? row : below);
}

// Never less than two cells high. It joins the one above or below, also across one free cell below.
void Placer::PlaceColumn(int cell) {
    if (level.cells[cell].Holds(Column)) return;
    int row = EditorLevel::Y(cell);
    int above = RowsOf(EditorLevel::Neighbour(cell, 0, -1), Column).first;
    int below = RowsOf(EditorLevel::Neighbour(cell, 0, 1), Column).second;
    // A new column takes the row below as well and would end right against one that starts two
    // rows down, so the two become one.
    if (above == Nowhere && below == Nowhere) below = RowsOf(EditorLevel::Neighbour(cell, 0, 2), Column).second;
    // Alone, a click on row 3 gives 3 to 4; under a column on 1 to 2 it gives 1 to 3; above one on
    // 5 to 6 it gives 3 to 6.
    int lowest = below != Nowhere ? below : above != Nowhere ? row : row + 1;
    PlaceStrip(cell, Column, above == Nowhere ? row : above, lowest);
}

// --- snails

const EditorItem* Placer::SelectedSnail() const {
    for (int cell : selectedPath)
        if (const EditorItem* snail = level.Find(cell, Snail)) return snail;
    return nullptr;
}

void Placer::PlaceSnail(int cell) {
    const EditorItem* selected = SelectedSnail();
    if (const EditorItem* there = level.Find(cell, Snail)) {
        // A click on the selected snail lets go of it, one on another selects that. Neither
        // changes the level.
        selectedPath = selected && *selected == *there ? std::vector<int>() : there->cells;
        return;
    }
    EditorItem snail{.kind = Snail, .origin = cell, .cells = {cell}};
    if (selected) {
        std::vector<int> path = selected->cells;
        auto isBeside = [cell](int end) {
            return std::abs(EditorLevel::X(end) - EditorLevel::X(cell)) +
                       std::abs(EditorLevel::Y(end) - EditorLevel::Y(cell)) ==
                   1;
        };
        if (isBeside(path.back()))
            path.push_back(cell);
        else if (isBeside(path.front()))
            path.insert(path.begin(), cell);
        // Longer only if the cell was joined to an end. If not, a new snail of one cell begins.
        if (path.size() > selected->cells.size()) {
            remover.MakeRoom(cell, Snail);
            Remover(level).Take(selected->origin, Snail); // not a step of its own: it grows
            snail.origin = path.front();
            snail.cells = path;
        }
    }
    selectedPath = snail.cells;
    Put(snail);
}

// --- what follows an entry of a list

void Placer::PlaceListed(int cell, GameItem kind) {
    std::vector<int> numbers = ListNumbers(level, kind);
    if (numbers.empty()) return;
    if (const EditorItem* old = level.Find(cell, kind)) {
        auto shown = std::ranges::find(numbers, old->number);
        // With 0, 2 and 5 in the list, 2 leads to 5 and 5 to 0. A number that is not in the list
        // also leads to the first.
        bool last = shown == numbers.end() || shown + 1 == numbers.end();
        int next = last ? numbers.front() : shown[1];
        return ChangeItem(level, *old, [next](EditorItem& item) { item.number = next; });
    }
    EditorItem item{.kind = kind, .origin = cell, .lives = KindOf(kind).lives.first, .number = numbers.front()};
    if (HasRoom(item)) Put(item);
}

// --- from one cell to another

bool Placer::CanHoldPortal(int cell) const {
    return level.Exists(cell) && !level.cells[cell].Holds(PortalIn) && !level.cells[cell].Holds(PortalOut);
}

bool Placer::PlacePortals(int entrance, int exit) {
    bool joins = entrance != exit && CanHoldPortal(entrance) && CanHoldPortal(exit) &&
                 level.cells[entrance].part == level.cells[exit].part;
    if (!joins) return false;
    remover.MakeRoom(entrance, PortalIn);
    remover.MakeRoom(exit, PortalOut);
    // Each end keeps the cell of the other, by which Remover::TakeWhole takes both.
    level.cells[entrance].Set({.kind = PortalIn, .origin = entrance, .cells = {exit}});
    level.cells[exit].Set({.kind = PortalOut, .origin = exit, .cells = {entrance}});
    Mark();
    return true;
}

void Placer::PlaceWall(int cell1, int cell2, int ofPart) {
    auto stands = [&](const EditorWall& wall) { return wall.IsBetween(cell1, cell2); };
    auto belongs = [&](int cell) { return cell != Nowhere && level.cells[cell].part == ofPart; };
    if (!belongs(cell1) || !belongs(cell2) || std::ranges::any_of(level.walls, stands)) return;
    if (!level.Exists(cell1) && !level.Exists(cell2)) return;
    level.walls.push_back({ofPart, cell1, cell2});
    Mark();
}

void Placer::PlacePlaid(int plaid, int corner1, int corner2) {
    std::vector<int> covered = EditorLevel::Rectangle(corner1, corner2);
    // Its old place is given up first, so that the loop finds only other plaids.
    level.plaids[plaid].first = level.plaids[plaid].last = Nowhere;
    for (int cell : covered) remover.DeletePlaid(level.PlaidAt(cell));
    level.plaids[plaid].part = part;
    level.plaids[plaid].first = covered.front();
    level.plaids[plaid].last = covered.back();
}

} // namespace game

#pragma once

#include "board/level/GameFieldSaveData.h"
#include "tools/editor/model/GameItemLayer.h"

namespace game {

// A piece in a cell of the editor. One that covers several cells stands in each of them, as equal copies.
struct EditorItem {
    GameItem kind = GameItem::None;
    ItemColor color = ItemColor::None; // a chip without one falls in any colour
    int origin = -1;                   // the cell it stands at: the first of those it covers
    int lives = 1;
    int number = 0; // a flower's group; a chain's look; the entry of the list that a generator, chip or bulbs follow
    CompassArrowDirection direction = CompassArrowDirection::None;
    std::vector<int> cells; // a snail's path; the other end of a portal

    bool Is(GameItem other) const { return kind == other; }
    bool operator==(const EditorItem&) const = default;
};

// One square of the editor's grid, a cell of the level or not.
struct EditorCell {
    bool exists = false;
    int part = -1;                 // the board part that it belongs to, or did before it was erased
    std::vector<EditorItem> items; // at most one in a layer, from the lowest layer up

    const EditorItem* In(GameItemLayer layer) const;
    const EditorItem* Find(GameItem kind) const {
        const EditorItem* item = In(LayerOf(kind));
        return item && item->kind == kind ? item : nullptr;
    }
    bool Holds(GameItem kind) const { return Find(kind); }
    // In place of what its layer held.
    void Set(EditorItem item);
    void Take(GameItemLayer layer);

    bool operator==(const EditorCell&) const = default;
};

struct EditorWall {
    int part = 0;
    int cell1 = 0;
    int cell2 = 0;

    bool IsBetween(int a, int b) const { return (cell1 == a && cell2 == b) || (cell1 == b && cell2 == a); }
    bool operator==(const EditorWall&) const = default;
};

// A blanket and what it wants. One that was not drawn yet has no cells.
struct EditorPlaid {
    ItemColor goalColor = ItemColor::Blue;
    int count = 15;
    int part = 0;
    int first = -1; // the cell of its top left corner
    int last = -1;  // and of its bottom right one

    bool IsUsed() const { return first >= 0; }
    bool operator==(const EditorPlaid&) const = default;
};

// All that a level has beside its cells.
struct LevelSheet {
    std::vector<AvailableColor> colors; // in the order of the file
    LevelGoals goals;
    std::vector<EditorWall> walls;
    std::vector<EditorPlaid> plaids;
    std::vector<CustomGeneratorText> generators;
    std::vector<ColorChipPatternText> patterns;
    std::vector<BulbsText> bulbs;

    int WeightOf(ItemColor color) const;
    bool HasColor(ItemColor color) const { return WeightOf(color) > 0; }

    bool operator==(const LevelSheet&) const = default;
};

// A level as the editor holds it: a grid of squares with room for three board parts below each other. Squares are
// counted row by row from the top left. It is a plain value that knows no engine; `Placer` and `Remover` change it.
struct EditorLevel : LevelSheet {
    static constexpr int Width = 24;
    static constexpr int MaxParts = 3;
    static constexpr int PartDistance = 12; // rows from the middle of one part to that of the next
    static constexpr int Height = MaxParts * PartDistance;
    static constexpr int None = -1;

    std::vector<EditorCell> cells = std::vector<EditorCell>(Width * Height);

    // `None` outside the grid.
    static constexpr int At(int x, int y) { return x >= 0 && y >= 0 && x < Width && y < Height ? y * Width + x : None; }
    static constexpr int X(int cell) { return cell % Width; }
    static constexpr int Y(int cell) { return cell / Width; }
    static constexpr int Neighbour(int cell, int dx, int dy) { return At(X(cell) + dx, Y(cell) + dy); }
    // Where the top left cell of a part of this size lies.
    static constexpr int StartOf(int part, int width, int height) {
        return At(Width / 2 - width / 2, PartDistance * part + PartDistance / 2 - height / 2);
    }
    // From one corner to the other, row by row.
    static std::vector<int> Rectangle(int corner1, int corner2);

    bool Exists(int cell) const { return cell != None && cells[cell].exists; }
    const EditorItem* Find(int cell, GameItem kind) const { return cell == None ? nullptr : cells[cell].Find(kind); }
    bool HasPart(int part) const;
    // Up to the last that has cells.
    int PartCount() const;
    // The cells that a piece covers; `None` for those outside the grid.
    std::vector<int> CellsOf(const EditorItem& item) const;
    int PlaidAt(int cell) const;
    // One that isn't drawn yet, the next after this one if there is any.
    int NextFreePlaid(int after) const;

    bool operator==(const EditorLevel&) const = default;
};

constexpr int WeightOfNewColor = 100;

} // namespace game

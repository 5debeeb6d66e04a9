#pragma once

#include <bitset>
#include <deque>
#include <memory>

#include "board/model/CellData.h"
#include "engine/Random.h"

namespace game {

// A wall between two neighbours. It stops what falls and what is swapped, not a match.
struct WallData {
    int cell1xIndex = 0;
    int cell1yIndex = 0;
    int cell2xIndex = 0;
    int cell2yIndex = 0;
    engine::Vec2 position;
    int lives = 1;
    bool killed = false;
    bool damageReceived = false;
    float damageReceivedTimer = 0;
    engine::Ref<ItemView> view;

    bool IsBetween(const CellData& a, const CellData& b) const {
        auto stands = [this](const CellData& one, const CellData& two) {
            return cell1xIndex == one.x && cell1yIndex == one.y && cell2xIndex == two.x && cell2yIndex == two.y;
        };
        return stands(a, b) || stands(b, a);
    }
};

// A blanket over a rectangle of cells that wants so many chips of its colour.
struct PlaidData {
    ItemColor goalColor = ItemColor::None;
    int count = 0;
    int x1 = 0, y1 = 0, x2 = 0, y2 = 0; // both corners included
    engine::Ref<ItemView> view;

    int Width() const { return x2 - x1 + 1; }
    int Height() const { return y2 - y1 + 1; }
    // Of two middle columns or rows, the right and the lower one.
    bool IsCenterX(int x) const { return x == x1 + Width() / 2; }
    bool IsCenterY(int y) const { return y == y1 + Height() / 2; }
};

// Marks cells that a search has been to.
class CellMarks {
public:
    static constexpr int MaxCells = 1024; // more than the largest level has, with its border

    bool Has(const CellData& cell) const { return marks[cell.index]; }
    void Add(const CellData& cell) { marks[cell.index] = true; }

private:
    std::bitset<MaxCells> marks;
};

using CellList = std::vector<CellData*>;

// The board of one part: its cells row by row with a border of cells that don't exist, all items and layers on them,
// walls and plaids, and its own dice, so that a board can be played twice alike.
//
// Records live as long as the board: a plain pointer to an item, a cell or a wall stays good after the thing is gone
// from play, which its `killed` tells.
class FieldData {
public:
    FieldData(int fieldWidth, int fieldHeight, AvailableColors availableColors, uint64_t seed);
    FieldData(const FieldData&) = delete;
    FieldData& operator=(const FieldData&) = delete;

    const int fieldWidth;
    const int fieldHeight;
    AvailableColors availableColors;
    std::vector<CellData> cellsData;
    std::vector<ItemData*> itemsData; // what is in play, layers included
    std::vector<WallData*> wallsData;
    std::vector<PlaidData*> plaidsData;
    bool pauseMatch = false; // nothing matches
    engine::Random random;

    // Null off the board. The border makes neighbours of a cell safe to ask for.
    CellData* GetCellByCoords(int x, int y) {
        int index = y * fieldWidth + x;
        return index <= 0 || index >= static_cast<int>(cellsData.size()) ? nullptr : &cellsData[index];
    }
    CellData* GetCellByCoords(PortalData portal) { return GetCellByCoords(portal.x, portal.y); }
    CellData* Neighbour(const CellData& cell, int dx, int dy) { return GetCellByCoords(cell.x + dx, cell.y + dy); }

    WallData* GetWall(const CellData* cell1, const CellData* cell2) const;
    WallData* GetBottomWall(const CellData& cell) { return GetWall(&cell, Neighbour(cell, 0, 1)); }
    WallData* GetTopWall(const CellData& cell) { return GetWall(&cell, Neighbour(cell, 0, -1)); }
    WallData* GetSideWall(const CellData& cell, int side) { return GetWall(&cell, Neighbour(cell, side, 0)); }

    // Uniform over the colours of the level, whatever their weights.
    ItemColor GetRandomColor();

    // The cells that an item covers, column by column; cells off the board are left out.
    CellList GetCells(const ItemData& item) { return GetCells(*item.cellData, SizeOf(item)); }
    // The same counted from a cell that the item, or a shutter over it, lies in.
    CellList GetItemCells(const CellData& itemCell);

    // A new record, not yet in play.
    template <class T = ItemData, class... Args> T& Make(Args&&... args) {
        auto item = std::make_unique<T>(std::forward<Args>(args)...);
        T& made = *item;
        records.push_back(std::move(item));
        return made;
    }
    WallData& AddWall(const WallData& wall);
    PlaidData& AddPlaid(const PlaidData& plaid);
    // Into play, and out of it.
    void Add(ItemData& item) { itemsData.push_back(&item); }
    void Remove(const ItemData& item) { std::erase(itemsData, &item); }

    // The group of items of one colour that are connected to a cell. With `waitForMatch` an item of the group that
    // still moves is returned, for the others to wait for; without, moving items are left out.
    ItemData* FindAdjacent(CellData* cell, ItemColor color, CellMarks& checkedCells, CellList& matchedCells,
                           bool waitForMatch, bool ignoreJelly);
    // Every such group of two or more.
    std::vector<CellList> FindAdjacentCells(bool ignoreJelly);

    // A developer's look at the board: a digit for each chip's colour, X for all else.
    std::string ToString() const;

private:
    CellList GetCells(const CellData& corner, CellSize size);

    std::vector<std::unique_ptr<ItemData>> records;
    std::deque<WallData> walls;
    std::deque<PlaidData> plaids;
};

} // namespace game

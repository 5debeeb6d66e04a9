#pragma once

#include "board/level/CellSaveData.h"
#include "board/level/LevelGoals.h"

namespace game {

// A chip colour of a level and how often it falls, against the weights of the others.
struct AvailableColor {
    ItemColor color = ItemColor::Blue;
    int weight = 0;

    bool operator==(const AvailableColor&) const = default;

    template <class Visitor> static void Fields(Visitor& v) {
        v("color", &AvailableColor::color).AsElement();
        v("weight", &AvailableColor::weight).AsElement();
    }
};

struct AvailableColors {
    std::vector<AvailableColor> colors;

    bool operator==(const AvailableColors&) const = default;

    template <class Visitor> static void Fields(Visitor& v) {
        v("colors", &AvailableColors::colors).Xml("AvailableColor");
    }
};

// One row of one board part, from left to right. The rows of a part stand in the file from the top.
struct Line {
    int fieldPartIndex = 0;
    std::vector<CellSaveData> cells;

    bool operator==(const Line&) const = default;

    template <class Visitor> static void Fields(Visitor& v) {
        v("fieldPartIndex", &Line::fieldPartIndex).Xml("FieldPartIndex").AsElement();
        v("cells", &Line::cells).Xml("Cell");
    }
};

// A wall between two neighbouring cells of a part.
struct WallSaveData {
    int fieldPartIndex = 0;
    int cell1xIndex = 0;
    int cell1yIndex = 0;
    int cell2xIndex = 0;
    int cell2yIndex = 0;

    bool operator==(const WallSaveData&) const = default;

    template <class Visitor> static void Fields(Visitor& v) {
        v("fieldPart", &WallSaveData::fieldPartIndex);
        v("x1", &WallSaveData::cell1xIndex);
        v("y1", &WallSaveData::cell1yIndex);
        v("x2", &WallSaveData::cell2xIndex);
        v("y2", &WallSaveData::cell2yIndex);
    }
};

// A blanket over the cells from the first corner to the second, taken off by `count` chips of its colour; 0 means all
// that lie on the board at the start.
struct PlaidSaveData {
    ItemColor color = ItemColor::Blue;
    int count = 0;
    int fieldPartIndex = 0;
    int cell1xIndex = 0;
    int cell1yIndex = 0;
    int cell2xIndex = 0;
    int cell2yIndex = 0;

    bool operator==(const PlaidSaveData&) const = default;

    template <class Visitor> static void Fields(Visitor& v) {
        v("color", &PlaidSaveData::color);
        v("count", &PlaidSaveData::count);
        v("fieldPartIndex", &PlaidSaveData::fieldPartIndex);
        v("x1", &PlaidSaveData::cell1xIndex);
        v("y1", &PlaidSaveData::cell1yIndex);
        v("x2", &PlaidSaveData::cell2xIndex);
        v("y2", &PlaidSaveData::cell2yIndex);
    }
};

// A whole level as its file has it. Places are counted from 0, from the top left of their part, without the border
// that the board in play adds around it.
struct GameFieldSaveData {
    AvailableColors availableColors;
    LevelGoals levelGoals;
    std::vector<Line> lines;
    std::vector<WallSaveData> walls;
    std::vector<PlaidSaveData> plaids;

    bool operator==(const GameFieldSaveData&) const = default;

    // Every kind that can show up in the level, to have its pictures ready.
    std::vector<GameItem> GetExistedItems() const;

    template <class Visitor> static void Fields(Visitor& v) {
        v("availableColors", &GameFieldSaveData::availableColors).Xml("AvailableColors");
        v("levelGoals", &GameFieldSaveData::levelGoals).Xml("LevelGoals");
        v("lines", &GameFieldSaveData::lines).Xml("Line");
        v("walls", &GameFieldSaveData::walls).Xml("Wall");
        v("plaids", &GameFieldSaveData::plaids).Xml("Plaid");
    }
};

} // namespace game

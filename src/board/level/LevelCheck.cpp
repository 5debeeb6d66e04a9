/*
 * Refuses a level that breaks the rules of the board, by throwing engine::DataError at the first
 * trouble. Colours are looked at first, then the rows are sorted into one PartCheck for each part
 * index, then rows and cells are checked, and walls and plaids come last. These are measured
 * against the first row, whose length speaks for the whole part only once CheckRows has passed. A
 * PartCheck holds pointers to the level's lines and a reference to the file name, so both must
 * outlive it.
 */
#include <algorithm>
#include <map>
#include <set>

#include "board/level/LevelFile.h"
#include "board/model/Kinds.h"
#include "engine/fields/DataError.h"

namespace game {

namespace {

// Larger boards don't fit a screen, and a broken file must not keep the game busy for minutes.
constexpr int MaxSide = 24;

// One board part of a level: its rows and what may stand where.
class PartCheck {
public:
    PartCheck(int part, const std::string& file) : part(part), file(file) {}

    std::vector<const Line*> lines;

    // All row lengths are settled before the first cell is looked at: a portal or a snail in the
    // top row may point to a row far below, and At indexes without a check of its own.
    void CheckRows() {
        if (lines.size() > MaxSide) Fail("it has more than " + std::to_string(MaxSide) + " rows");
        for (size_t y = 0; y < lines.size(); ++y) {
            size_t length = lines[y]->cells.size();
            if (length == 0 || length > MaxSide)
                Fail("row " + std::to_string(y) + " can't have " + std::to_string(length) + " cells");
            if (length != lines.front()->cells.size())
                Fail("row " + std::to_string(y) + " has " + std::to_string(length) + " cells, the first has " +
                     std::to_string(lines.front()->cells.size()));
        }
        for (int y = 0; y < Height(); ++y)
            for (int x = 0; x < Width(); ++x)
                if (At(x, y).exist) CheckCell(x, y);
    }

    void CheckWall(const WallSaveData& wall) const {
        // Steps across plus steps down are 1 only for cells that share a side: (2, 3) and (3, 3)
        // give 1, the diagonal (2, 3) and (3, 4) gives 2, a cell and itself 0.
        int apart = std::abs(wall.cell1xIndex - wall.cell2xIndex) + std::abs(wall.cell1yIndex - wall.cell2yIndex);
        if (!Inside(wall.cell1xIndex, wall.cell1yIndex) || !Inside(wall.cell2xIndex, wall.cell2yIndex) || apart != 1)
            Fail("a wall must stand between two neighbours, not between " + Place(wall.cell1xIndex, wall.cell1yIndex) +
                 " and " + Place(wall.cell2xIndex, wall.cell2yIndex));
    }

    void CheckPlaid(const PlaidSaveData& plaid) const {
        // The first corner has to be the top left one. Equal corners pass, as a plaid over a
        // single cell.
        bool ordered = plaid.cell1xIndex <= plaid.cell2xIndex && plaid.cell1yIndex <= plaid.cell2yIndex;
        if (!ordered || !Inside(plaid.cell1xIndex, plaid.cell1yIndex) || !Inside(plaid.cell2xIndex, plaid.cell2yIndex))
            Fail("a plaid can't lie from " + Place(plaid.cell1xIndex, plaid.cell1yIndex) + " to " +
                 Place(plaid.cell2xIndex, plaid.cell2yIndex));
        if (plaid.color == ItemColor::None || plaid.count < 0) Fail("a plaid needs a colour and a count");
    }

    [[noreturn]] void Fail(const std::string& trouble) const {
        throw engine::DataError(file, 0, "board part " + std::to_string(part) + ": " + trouble);
    }

private:
    int Width() const { return static_cast<int>(lines.front()->cells.size()); }
    int Height() const { return static_cast<int>(lines.size()); }
    const CellSaveData& At(int x, int y) const { return lines[y]->cells[x]; }
    bool Inside(int x, int y) const { return x >= 0 && y >= 0 && x < Width() && y < Height(); }
    static std::string Place(int x, int y) { return "cell (" + std::to_string(x) + ", " + std::to_string(y) + ")"; }

    void CheckCell(int x, int y) {
        const CellSaveData& cell = At(x, y);
        auto fail = [&](const std::string& trouble) { Fail(Place(x, y) + " " + trouble); };

        for (const Kind& kind : KindTable)
            if (LivesIn(cell, kind.item) < 0) fail("has something with less than no lives");
        if (cell.mushroom != 0 && (cell.mushroom < 10 || cell.mushroom > 99))
            fail("has a mushroom without its two digits, lives and group");
        if (cell.bonus != GameItem::None && !kinds::Bonuses.Has(cell.bonus)) fail("has a bonus that is none");
        for (GameItem kind : {cell.coin, cell.artefact, cell.flask, cell.polaroid})
            if (kinds::Layers.Has(kind)) fail("has an item that can't stand by itself");

        // The x of a portal alone tells whether there is one; its y is looked at only then.
        if (cell.portalInX != CellSaveData::NoPortal && !Leads(cell.portalInX, cell.portalInY))
            fail("has a portal to nowhere");
        if (cell.portalOutX != CellSaveData::NoPortal && !Leads(cell.portalOutX, cell.portalOutY))
            fail("has a portal from nowhere");

        // Shutters are booked in a set of their own, so one may share a cell with a large thing
        // but not with another shutter. Where `shutter` is 0 the size has an empty side and Take
        // books nothing.
        Take(shutters, x, y, {1, cell.shutter}, GameItem::Shutter);
        for (const Kind& kind : KindTable)
            if (int lives = LivesIn(cell, kind.item); lives > 0 && kinds::Large.Has(kind.item))
                Take(items, x, y, SizeOf(kind.item, lives), kind.item);
        // Offsets count upwards but rows count downwards, hence the minus: from cell (2, 5) the
        // offset 1,1 leads to (3, 4).
        for (auto [dx, dy] : cell.snail.path)
            if (!Leads(x + dx, y - dy)) fail("has a snail that crawls off the board");
        // Only the last cell of the path is booked for the snail; the others just have to exist.
        if (cell.snail)
            Take(items, x + cell.snail.path.back().dx, y - cell.snail.path.back().dy, {1, 1}, GameItem::Snail);
    }

    bool Leads(int x, int y) const { return Inside(x, y) && At(x, y).exist; }

    using Places = std::set<std::pair<int, int>>;

    // Large things may neither stick out nor stand on one another.
    void Take(Places& taken, int x, int y, CellSize size, GameItem what) {
        // A place is booked by emplace, which answers false if it was there already, so one test
        // finds both a missing cell and an overlap. A thing of 2 by 2 at (3, 1) books (3, 1), (3,
        // 2), (4, 1) and (4, 2).
        for (int i = 0; i < size.width; ++i)
            for (int j = 0; j < size.height; ++j)
                if (!Leads(x + i, y + j) || !taken.emplace(x + i, y + j).second)
                    Fail(Place(x, y) + " has no room for a " + std::string(engine::EnumName(what)));
    }

    int part;
    const std::string& file;
    Places items;
    Places shutters;
};

void CheckColors(const AvailableColors& available, const std::string& name) {
    constexpr int MaxWeight = 1'000'000;
    int sum = 0;
    for (const AvailableColor& color : available.colors) {
        // The weight is compared with what is left of the limit, before it is added, so the sum
        // can't overflow: after 900000 a weight of 100000 still passes and 100001 doesn't.
        if (color.color == ItemColor::None || color.weight < 0 || color.weight > MaxWeight - sum)
            throw engine::DataError(name, 0, "a colour needs a name and a weight, all together up to 1000000");
        sum += color.weight;
    }
    // Reached both with an empty list and with one whose weights are all 0.
    if (sum == 0) throw engine::DataError(name, 0, "the level has no colours to drop");
}

} // namespace

void CheckLevel(const GameFieldSaveData& level, const std::string& name) {
    CheckColors(level.availableColors, name);
    if (level.lines.empty()) throw engine::DataError(name, 0, "the level has no rows");

    std::map<int, PartCheck> parts;
    // Gives the part of that index, made on first use. The index is passed twice, as the key of
    // the map and as the constructor's argument; operator[] wouldn't do, since a PartCheck can't
    // be made without arguments.
    auto part = [&](int index) -> PartCheck& { return parts.try_emplace(index, index, name).first->second; };
    for (const Line& line : level.lines) part(line.fieldPartIndex).lines.push_back(&line);
    for (auto& [index, check] : parts) check.CheckRows();

    // Walls and plaids of a part without rows are never built.
    for (const WallSaveData& wall : level.walls)
        if (parts.contains(wall.fieldPartIndex)) part(wall.fieldPartIndex).CheckWall(wall);
    // Asking the map first also keeps part() from adding a PartCheck without lines, whose Width
    // would read a first row that isn't there.
    for (const PlaidSaveData& plaid : level.plaids)
        if (parts.contains(plaid.fieldPartIndex)) part(plaid.fieldPartIndex).CheckPlaid(plaid);
}

} // namespace game

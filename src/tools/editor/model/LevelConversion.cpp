/*
 * Converts levels between the editor's grid and the save data of the game. Writer finds the box
 * around each part's cells and stores everything relative to its top left corner, so the place of
 * a part on the grid is not saved. Reader centres each part in its own band of rows, puts the
 * pieces down cell by cell and gives list entries their numbers. Both do their preparations in the
 * constructor, and each object serves for a single conversion.
 */
#include "tools/editor/model/LevelConversion.h"

#include <algorithm>
#include <map>

#include "board/generation/FieldPart.h"
#include "engine/fields/DataError.h"
#include "tools/editor/model/Placer.h"

namespace game {

using enum GameItem;

namespace {

// --- from the grid into the file

// Where a part lies on the grid.
struct Box {
    // Starts inside out, so the first cell sets all four edges. Cells 29 and 51 give left 3, right
    // 5, top 1 and bottom 2.
    int left = EditorLevel::Width, top = EditorLevel::Height, right = -1, bottom = -1;

    void Add(int cell) {
        left = std::min(left, EditorLevel::X(cell));
        right = std::max(right, EditorLevel::X(cell));
        top = std::min(top, EditorLevel::Y(cell));
        bottom = std::max(bottom, EditorLevel::Y(cell));
    }
    bool IsEmpty() const { return right < 0; }
    bool Has(int cell) const {
        return EditorLevel::X(cell) >= left && EditorLevel::X(cell) <= right && EditorLevel::Y(cell) >= top &&
               EditorLevel::Y(cell) <= bottom;
    }
};

class Writer {
public:
    // Only parts with cells get a box. The patterns are numbered here because the cells written
    // later look up the new groups.
    explicit Writer(const EditorLevel& level) : level(level) {
        for (int cell = 0; cell < static_cast<int>(level.cells.size()); ++cell)
            if (level.cells[cell].exists) boxes[level.cells[cell].part].Add(cell);
        NumberPatterns();
    }

    GameFieldSaveData Write() {
        GameFieldSaveData saved;
        saved.availableColors.colors = level.colors;
        saved.levelGoals = level.goals;
        // The file counts only the parts that have cells: if parts 0 and 2 are in use, they become
        // 0 and 1.
        int index = 0;
        for (const auto& [part, box] : boxes) {
            WriteLines(saved, part, box, index);
            WriteWalls(saved, part, box, index);
            ++index;
        }
        for (const EditorPlaid& plaid : level.plaids) WritePlaid(saved, plaid);
        return saved;
    }

private:
    // Patterns that no chip follows are not saved; the others close up.
    void NumberPatterns() {
        auto isUsed = [this](int group) {
            return std::ranges::any_of(level.cells, [group](const EditorCell& cell) {
                const EditorItem* chip = cell.Find(ColorChipPattern);
                return chip && chip->number == group;
            });
        };
        for (const ColorChipPatternText& pattern : level.patterns)
            if (isUsed(pattern.group)) patterns.push_back(pattern);
        // If nothing was dropped, the groups keep their numbers, gaps included, and newGroups
        // stays empty.
        if (patterns.size() == level.patterns.size()) return;
        // Sorting keeps the order of the groups when they close up. Of groups 0, 2 and 5 with 2
        // unused, 0 stays and 5 becomes 1.
        std::ranges::sort(patterns, {}, &ColorChipPatternText::group);
        for (size_t i = 0; i < patterns.size(); ++i) {
            // The old number has to be noted before the next line overwrites it.
            newGroups[patterns[i].group] = static_cast<int>(i);
            patterns[i].group = static_cast<int>(i);
        }
    }

    void WriteLines(GameFieldSaveData& saved, int part, const Box& box, int index) {
        for (int y = box.top; y <= box.bottom; ++y) {
            Line& line = saved.lines.emplace_back();
            line.fieldPartIndex = index;
            for (int x = box.left; x <= box.right; ++x) {
                int cell = EditorLevel::At(x, y);
                const EditorCell& square = level.cells[cell];
                // The boxes of two parts can overlap, so a square of another part is written as a
                // hole here.
                CellSaveData& to = line.cells.emplace_back(square.exists && square.part == part);
                if (!to.exist) continue;
                for (const EditorItem& item : square.items) WriteItem(to, item, cell, box);
            }
        }
    }

    void WriteItem(CellSaveData& to, const EditorItem& item, int cell, const Box& box) {
        constexpr KindSet bonuses{LineHorizontal, LineVertical, Bomb, ColorBomb, Airplane};
        // A piece over several cells has a copy in each, and only the one at its origin is
        // written. Bonuses other than these five are not written at all.
        if (item.origin != cell || (kinds::Bonuses.Has(item.kind) && !bonuses.Has(item.kind))) return;
        // The kind's own writer does the common part; the switch below adds what needs numbers,
        // lists or places.
        const LevelField& field = KindOf(item.kind).field;
        if (field.write) field.write(to, item.kind, item.lives);
        if (item.color != ItemColor::None) to.itemColor = item.color;
        switch (item.kind) {
            case ColorChip:
                to.randomColorChip = item.color == ItemColor::None;
                break;
            case ColorChipPattern:
                // The list already has the new group numbers, so the chip's number has to be
                // translated first. In the example of NumberPatterns a chip with 5 finds group 1.
                to.randomColorChipPattern = Entry(patterns, &ColorChipPatternText::group, GroupOf(item.number));
                break;
            case CustomGenerator:
                to.customGenerator = Entry(level.generators, &CustomGeneratorText::index, item.number);
                break;
            case Bulbs:
                to.bulbs = Entry(level.bulbs, &BulbsText::index, item.number);
                break;
            case Chain:
                to.chainVariant = item.number;
                break;
            case Compass:
                to.compass = item.direction;
                break;
            case Flower:
                to.AddMushroom(item.lives, item.number);
                break;
            case LogHorizontal:
            case LogVertical:
                to.AddLog(item.Is(LogHorizontal));
                break;
            case PortalIn:
                // The other end is counted from the corner of this cell's part, and the reader
                // counts from there too. A portal must have its one cell in the list, or front()
                // has nothing to return.
                to.AddPortalIn(X(item.cells.front(), box), Y(item.cells.front(), box));
                break;
            case PortalOut:
                to.AddPortalOut(X(item.cells.front(), box), Y(item.cells.front(), box));
                break;
            case Snail:
                if (item.cells.size() < 2) break; // it has nowhere to go
                // Steps are relative to the snail's own cell, with y growing upwards: from (3, 2)
                // to the square above it at (3, 1) is (0, 1). ReadLargeItems turns y back.
                for (int step : item.cells)
                    to.snail.path.push_back({X(step, box) - X(cell, box), Y(cell, box) - Y(step, box)});
                break;
            default:
                break;
        }
    }

    void WriteWalls(GameFieldSaveData& saved, int part, const Box& box, int index) {
        for (const EditorWall& wall : level.walls) {
            // The box shrinks when outer cells are erased, and a wall left outside it is dropped.
            // Inside the box a wall may stand beside a hole.
            if (wall.part != part || !box.Has(wall.cell1) || !box.Has(wall.cell2)) continue;
            saved.walls.push_back(
                {index, X(wall.cell1, box), Y(wall.cell1, box), X(wall.cell2, box), Y(wall.cell2, box)});
        }
    }

    // Only as far as its part reaches.
    void WritePlaid(GameFieldSaveData& saved, const EditorPlaid& plaid) {
        auto found = boxes.find(plaid.part);
        if (!plaid.IsUsed() || found == boxes.end()) return;
        const Box& box = found->second;
        // Cut to the box: with columns 9 to 14 in the box, a plaid over columns 8 to 11 starts at
        // -1, which becomes 0, and ends at 2.
        int x1 = std::max(X(plaid.first, box), 0), y1 = std::max(Y(plaid.first, box), 0);
        int x2 = std::min(X(plaid.last, box), box.right - box.left);
        int y2 = std::min(Y(plaid.last, box), box.bottom - box.top);
        // A plaid wholly beside the box ends up inside out: columns 15 to 16 give 6 and 5.
        if (x1 > x2 || y1 > y2) return;
        // The map is sorted by part, so the position in it is the same index that Write counted
        // for the lines.
        auto index = static_cast<int>(std::distance(boxes.begin(), found));
        saved.plaids.push_back({plaid.goalColor, plaid.count, index, x1, y1, x2, y2});
    }

    // A missing entry writes nothing.
    template <class Text> static Text Entry(const std::vector<Text>& list, int Text::*number, int wanted) {
        auto found = std::ranges::find(list, wanted, number);
        return found == list.end() ? Text() : *found;
    }
    int GroupOf(int number) const {
        // Without renumbering the map is empty and the number stands as it is.
        auto found = newGroups.find(number);
        return found == newGroups.end() ? number : found->second;
    }
    static int X(int cell, const Box& box) { return EditorLevel::X(cell) - box.left; }
    static int Y(int cell, const Box& box) { return EditorLevel::Y(cell) - box.top; }

    const EditorLevel& level;
    std::map<int, Box> boxes;
    std::vector<ColorChipPatternText> patterns;
    std::map<int, int> newGroups;
};

// --- from the file onto the grid

class Reader {
public:
    // The colours have to come first, since patterns are checked against them, and the plaids
    // last, since they need the start of each part.
    Reader(const GameFieldSaveData& saved, const std::string& name) : name(name) {
        level.goals = saved.levelGoals;
        for (const AvailableColor& color : saved.availableColors.colors) {
            // A repeated colour keeps its first place and takes the last weight: Blue 50 and later
            // Blue 70 give one Blue with 70.
            auto known = std::ranges::find(level.colors, color.color, &AvailableColor::color);
            if (known == level.colors.end())
                level.colors.push_back(color);
            else
                known->weight = color.weight;
        }
        std::vector<FieldPart> parts = SplitIntoParts(saved);
        if (parts.size() > EditorLevel::MaxParts) Fail("it has more parts than the editor shows");
        for (size_t i = 0; i < parts.size(); ++i) ReadPart(parts[i], static_cast<int>(i));
        ReadPlaids(saved, parts);
        // The editor's list of bulbs is never empty after reading. This entry alone doesn't reach
        // a file, because bulbs are written only through the cells that follow them.
        if (level.bulbs.empty()) level.bulbs.push_back({.present = true});
    }

    // Declared before the placer, which is built on it.
    EditorLevel level;

private:
    // An entry as a cell has it, and the number it has here.
    template <class Text> using Known = std::pair<Text, int>;

    [[noreturn]] void Fail(const std::string& trouble) const { throw engine::DataError(name, 0, trouble); }

    void ReadPart(const FieldPart& part, int index) {
        // Lines may differ in length, so the longest one counts.
        size_t width = 0;
        for (const Line& line : part.lines) width = std::max(width, line.cells.size());
        auto height = static_cast<int>(part.lines.size());
        // A part has 12 rows to itself, so one that passes here can't reach into the next.
        if (width > EditorLevel::Width || height > EditorLevel::PartDistance) Fail("a part is larger than the grid");
        // A part 9 by 9 with index 1 starts at column 12 - 4 = 8 and row 12 + 6 - 4 = 14, which is
        // cell 344. At counts from this start, so it has to be set before any cell is read.
        start = EditorLevel::StartOf(index, static_cast<int>(width), height);
        starts.push_back(start);

        placer.part = index;
        // Holes belong to it too: a wall may stand beside one.
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < static_cast<int>(width); ++x) level.cells[At(x, y)].part = index;
        // Two rounds are needed: ReadCell begins with an empty cell, which would clear away parts
        // of a large piece or snail that already reached there.
        VisitCells(part, [this](int cell, const CellSaveData& saved) { ReadCell(cell, saved); });
        VisitCells(part, [this](int cell, const CellSaveData& saved) { ReadLargeItems(cell, saved); });
        for (const WallSaveData& wall : part.walls)
            placer.PlaceWall(At(wall.cell1xIndex, wall.cell1yIndex), At(wall.cell2xIndex, wall.cell2yIndex), index);
    }

    int At(int x, int y) const { return EditorLevel::Neighbour(start, x, y); }

    template <class Visit> void VisitCells(const FieldPart& part, Visit visit) {
        for (size_t y = 0; y < part.lines.size(); ++y)
            for (size_t x = 0; x < part.lines[y].cells.size(); ++x)
                if (part.lines[y].cells[x].exist)
                    visit(At(static_cast<int>(x), static_cast<int>(y)), part.lines[y].cells[x]);
    }

    // Of two pieces in one cell the game takes the one further up in the table of kinds, so that one comes last.
    void ReadCell(int cell, const CellSaveData& saved) {
        placer.Place(cell, EmptyCell);
        // A chip of random colour has no colour to be recognised by, so it is put down apart from
        // the table.
        if (saved.randomColorChip && saved.itemColor == ItemColor::None) Put(cell, ColorChip, saved, 1);
        if (saved.customGenerator) Put(cell, CustomGenerator, saved, 1);
        if (saved.randomColorChipPattern) Put(cell, ColorChipPattern, saved, 1);
        // Pieces of the item slot go first and those of the other slots after them. Each round
        // runs from the end of the table to its start, so the kind further up is placed later and
        // wins.
        for (bool layers : {false, true})
            for (size_t row = KindTable.size(); row-- > 0;) {
                const Kind& kind = KindTable[row];
                // These wait for ReadLargeItems, when all cells are there.
                if (kinds::Large.Has(kind.item) || kind.item == Snail || kind.item == Shutter) continue;
                // A cell with a pattern already has its chip, which a plain one would replace.
                if ((kind.slot != Slot::Item) != layers || (kind.item == ColorChip && saved.randomColorChipPattern))
                    continue;
                if (int lives = LivesIn(saved, kind.item)) Put(cell, kind.item, saved, lives);
            }
    }

    void Put(int cell, GameItem kind, const CellSaveData& saved, int lives) {
        EditorItem item{.kind = kind, .origin = cell, .lives = lives};
        // The cell has one colour and it belongs to its item; a piece of another slot in the same
        // cell must not take it over.
        if (KindOf(kind).slot == Slot::Item) item.color = saved.itemColor;
        switch (kind) {
            case CustomGenerator:
                // The number can differ from the one in the file, as NumberIn settles clashes.
                item.number =
                    NumberIn(level.generators, &CustomGeneratorText::index, knownGenerators, saved.customGenerator);
                break;
            case ColorChipPattern:
                item.number = ReadPattern(saved.randomColorChipPattern);
                item.color = ItemColor::None;
                break;
            case Bulbs:
                item.number = NumberIn(level.bulbs, &BulbsText::index, knownBulbs, saved.bulbs);
                break;
            case Chain:
                item.number = saved.chainVariant;
                break;
            case Flower:
                // The group is the last decimal digit: 23 means group 3.
                item.number = saved.mushroom % 10;
                break;
            case Compass:
                item.direction = placer.compassDirection = saved.compass;
                break;
            case PortalIn:
                item.cells = {At(saved.portalInX, saved.portalInY)};
                break;
            case PortalOut:
                item.cells = {At(saved.portalOutX, saved.portalOutY)};
                break;
            default:
                break;
        }
        // The other end of a portal may not be there yet.
        bool portal = !item.cells.empty();
        // A portal whose other end lies outside the grid is left out.
        if (portal && item.cells.front() == EditorLevel::None) return;
        if (portal)
            level.cells[cell].Set(item);
        else
            placer.Put(item);
    }

    void ReadLargeItems(int cell, const CellSaveData& saved) {
        for (GameItem kind : {Bulbs, Dish, IdolBig, IdolHorizontal, IdolVertical, Shutter, Column}) {
            int lives = LivesIn(saved, kind);
            CellSize size = SizeOf(kind, lives);
            // The cell itself is on the grid, so checking the opposite corner covers the whole
            // piece.
            bool fits = EditorLevel::Neighbour(cell, size.width - 1, size.height - 1) != EditorLevel::None;
            if (lives > 0 && fits) Put(cell, kind, saved, lives);
        }
        if (!saved.snail) return;
        EditorItem snail{.kind = Snail};
        // Steps that leave the grid are dropped and the rest of the path is kept. If none is left,
        // no square gets the snail.
        for (auto [dx, dy] : saved.snail.path) {
            int step = EditorLevel::Neighbour(cell, dx, -dy);
            if (step != EditorLevel::None) snail.cells.push_back(step);
        }
        snail.origin = snail.cells.empty() ? cell : snail.cells.front();
        // Each square gets an equal copy with the whole path and the same origin, so WriteItem
        // later writes the snail just once.
        for (int step : snail.cells) level.cells[step].Set(snail); // over the chips that it crawls under
    }

    // Equal entries are one. Of two different ones with one number in a file only the first can keep it.
    template <class Text>
    static int NumberIn(std::vector<Text>& list, int Text::*number, std::vector<Known<Text>>& known, Text text) {
        // Compared as the file has it, with the old number, so further cells with a renumbered
        // entry find it again.
        for (const auto& [before, taken] : known)
            if (before == text) return taken;
        const Text asWritten = text;
        // With 3 and 7 in the list, a different entry that also says 3 becomes 8.
        if (std::ranges::find(list, text.*number, number) != list.end())
            text.*number = std::ranges::max(list, {}, number).*number + 1;
        known.emplace_back(asWritten, text.*number);
        // Inserting here keeps the list sorted by number, which the search itself depends on.
        list.insert(std::ranges::upper_bound(list, text.*number, {}, number), text);
        return text.*number;
    }

    // The first one of a number counts for all cells.
    int ReadPattern(ColorChipPatternText pattern) {
        if (std::ranges::find(level.patterns, pattern.group, &ColorChipPatternText::group) != level.patterns.end())
            return pattern.group;
        std::vector<ItemColor> colors;
        // A colour without weight in this level is left out, and one that comes up a second time
        // cancels the first: Blue, Blue leaves nothing.
        for (ItemColor color : pattern.colors)
            if (level.HasColor(color) && !std::erase(colors, color)) colors.push_back(color);
        // Sorted, so the order of the colours in the file makes no difference.
        std::ranges::sort(colors);
        pattern.colors = colors;
        level.patterns.push_back(pattern);
        return pattern.group;
    }

    void ReadPlaids(const GameFieldSaveData& saved, const std::vector<FieldPart>& parts) {
        for (const PlaidSaveData& plaid : saved.plaids) {
            // The plaid names its part by the file's index, while the editor uses the position
            // among the parts read.
            auto part = std::ranges::find(parts, plaid.fieldPartIndex, &FieldPart::index);
            if (part == parts.end()) continue;
            placer.part = static_cast<int>(part - parts.begin());
            // At counts from start, which still belongs to the last part read, so it is set back
            // to the plaid's own part.
            start = starts[placer.part];
            int first = At(plaid.cell1xIndex, plaid.cell1yIndex), last = At(plaid.cell2xIndex, plaid.cell2yIndex);
            // The entry is added even if its corners don't fit the grid. It then stays undrawn but
            // keeps its colour and count.
            level.plaids.push_back({plaid.color, plaid.count});
            if (first != EditorLevel::None && last != EditorLevel::None)
                placer.PlacePlaid(static_cast<int>(level.plaids.size()) - 1, first, last);
        }
    }

    const std::string& name;
    // Works without a history, so reading a level leaves no steps to undo.
    Placer placer{level};
    int start = 0; // the top left cell of the part that is read
    std::vector<int> starts;
    // Entries as the cells gave them, with the numbers they got; the list in the level has only
    // the new numbers.
    std::vector<Known<CustomGeneratorText>> knownGenerators;
    std::vector<Known<BulbsText>> knownBulbs;
};

} // namespace

GameFieldSaveData ToSaveData(const EditorLevel& level) { return Writer(level).Write(); }

// An error is thrown from the constructor, so a half read level never gets out.
EditorLevel FromSaveData(const GameFieldSaveData& saved, const std::string& name) {
    return std::move(Reader(saved, name).level);
}

} // namespace game

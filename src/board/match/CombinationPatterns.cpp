/*
 * Reads the shapes of matches from JSON and looks for them in a group of cells. FindMatchedPattern
 * lays the group out as a grid of bits, has FindPlacement try the shapes from the end of the list,
 * extends the cells taken to whole lines and picks the cell for the bonus. The result points into
 * `patternsList`, so that list must stay as it is while the result is in use.
 */
#include "board/match/CombinationPatterns.h"

#include <algorithm>

#include "engine/fields/DataError.h"
#include "engine/fields/JsonFields.h"

namespace game {

namespace {

// The pattern file.
struct Pattern {
    std::vector<std::vector<int>> matrix;
    // A pattern may leave out these three; FromJson then puts in EmptyCell and 0.
    std::optional<GameItem> bonus;
    std::optional<int> bonusX;
    std::optional<int> bonusY;

    template <class Visitor> static void Fields(Visitor& v) {
        v("Matrix", &Pattern::matrix);
        v("Bonus", &Pattern::bonus);
        v("BonusX", &Pattern::bonusX);
        v("BonusY", &Pattern::bonusY);
    }
};

struct Patterns {
    std::vector<Pattern> patternsList;

    template <class Visitor> static void Fields(Visitor& v) { v("PatternsList", &Patterns::patternsList); }
};

// The matched cell nearest to the middle of the match, any of those that lie about there.
CellData* CellNearMiddle(const CellList& cells, engine::Random& random) {
    constexpr float Near = 1.5f;
    engine::Vec2 middle;
    for (const CellData* cell : cells) middle += cell->position / static_cast<float>(cells.size());
    CellList candidates;
    for (CellData* cell : cells)
        if (engine::Distance(cell->position, middle) < Near) candidates.push_back(cell);
    // No cell may lie that near, as in a shape with a wide gap in its middle; then there is no
    // bonus cell.
    return candidates.empty() ? nullptr : random.Pick(candidates);
}

} // namespace

CombinationPatterns CombinationPatterns::FromJson(std::string_view json, const std::string& fileName,
                                                  bool createBonuses) {
    CombinationPatterns patterns;
    for (const Pattern& pattern : engine::ReadJson<Patterns>(json, fileName).patternsList) {
        bool empty =
            std::ranges::none_of(pattern.matrix, [](const auto& row) { return std::ranges::count(row, 1) > 0; });
        if (empty) throw engine::DataError(fileName, 0, "a pattern without a single 1 would match everywhere");
        CombinationPattern& added = patterns.patternsList.emplace_back();
        added.combination = CombinationMatrix(pattern.matrix);
        if (!createBonuses) continue;
        added.bonus = pattern.bonus.value_or(GameItem::EmptyCell);
        added.bonusX = pattern.bonusX.value_or(0);
        added.bonusY = pattern.bonusY.value_or(0);
    }
    return patterns;
}

// Three in a row are a match wherever the shape lies: the chips of a line go together, or none would take the last one.
static void TakeWholeLines(const CombinationMatrix& group, CombinationMatrix& taken) {
    constexpr int Line = 3;
    // Walks along the group's chips from (x, y) to the end of their run, then back, taking each of
    // them, if the run has at least three and touches a taken cell. True only if a cell was new: a
    // run of five with three taken gains two and gives true, the next time false.
    auto complete = [&](int x, int y, int dx, int dy) {
        int length = 0;
        bool touched = false;
        for (; group.Get(x, y); x += dx, y += dy, ++length) touched |= taken.Get(x, y);
        if (length < Line || !touched) return false;
        bool more = false;
        while (length-- > 0) {
            x -= dx, y -= dy;
            more |= !taken.Get(x, y);
            taken.Set(x, y);
        }
        return more;
    };
    // A cell just taken may belong to a crossing line that the sweep has already passed, so it is
    // repeated until nothing is added. It ends, because each further round needs a new cell and
    // the grid has only so many.
    for (bool more = true; more;) {
        more = false;
        for (int y = 0; y < group.rowCount; ++y) {
            for (int x = 0; x < group.columnCount; ++x) {
                // A walk starts only where the neighbour before it is empty, so that a run is
                // measured at its full length and not from its middle.
                if (!group.Get(x - 1, y)) more |= complete(x, y, 1, 0);
                if (!group.Get(x, y - 1)) more |= complete(x, y, 0, 1);
            }
        }
    }
}

CombinationPatterns::Placement CombinationPatterns::FindPlacement(const CombinationMatrix& group) const {
    for (auto pattern = patternsList.rbegin(); pattern != patternsList.rend(); ++pattern) {
        const CombinationMatrix& shape = pattern->combination;
        // The bounds keep the shape inside the group, as FitsInto reads rows without checking the
        // offset. Three columns in a group of five are tried at x 0, 1 and 2; a shape larger than
        // the group is never tried.
        for (int y = 0; y + shape.rowCount <= group.rowCount; ++y)
            for (int x = 0; x + shape.columnCount <= group.columnCount; ++x)
                if (shape.FitsInto(group, x, y)) return {&*pattern, x, y};
    }
    return {};
}

MatchedPattern CombinationPatterns::FindMatchedPattern(std::span<CellData* const> group, FieldData& fieldData) const {
    CombinationMatrix grid(group);
    Placement placement = FindPlacement(grid);
    if (!placement.pattern) return {};

    const CombinationPattern& pattern = *placement.pattern;
    // From a place in the shape to the cell on the board: with the grid starting at (4, 2) and the
    // shape placed at (1, 0), its cell (1, 0) is (6, 2).
    auto cellAt = [&](int x, int y) {
        return fieldData.GetCellByCoords(grid.startX + placement.x + x, grid.startY + placement.y + y);
    };
    // The size has to be set by hand: Get answers false outside it, and TakeWholeLines would see
    // nothing as taken.
    CombinationMatrix taken;
    taken.rowCount = grid.rowCount;
    taken.columnCount = grid.columnCount;
    for (int y = 0; y < pattern.combination.rowCount; ++y)
        for (int x = 0; x < pattern.combination.columnCount; ++x)
            if (pattern.combination.Get(x, y)) taken.Set(placement.x + x, placement.y + y);
    TakeWholeLines(grid, taken);
    MatchedPattern matched{&pattern, {}, nullptr};
    for (int y = 0; y < grid.rowCount; ++y)
        for (int x = 0; x < grid.columnCount; ++x)
            if (taken.Get(x, y))
                matched.matchedCells.push_back(fieldData.GetCellByCoords(grid.startX + x, grid.startY + y));

    bool bonusCellGiven =
        pattern.bonusX != CombinationPattern::NearMiddle && pattern.bonusY != CombinationPattern::NearMiddle;
    // The pattern's own cell counts only if the group has a chip there; otherwise the choice near
    // the middle steps in, which also weighs the cells that whole lines added.
    if (bonusCellGiven && grid.Get(placement.x + pattern.bonusX, placement.y + pattern.bonusY))
        matched.bonusCell = cellAt(pattern.bonusX, pattern.bonusY);
    if (!matched.bonusCell) matched.bonusCell = CellNearMiddle(matched.matchedCells, fieldData.random);
    return matched;
}

} // namespace game

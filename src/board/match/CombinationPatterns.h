#pragma once

#include <string_view>

#include "board/match/CombinationMatrix.h"

namespace game {

// A shape that counts as a match, the bonus it makes and the cell of the shape in which it appears; a cell of -1 is
// chosen near the middle.
struct CombinationPattern {
    static constexpr int NearMiddle = -1;

    CombinationMatrix combination;
    GameItem bonus = GameItem::EmptyCell; // none
    int bonusX = 0;
    int bonusY = 0;
};

// What a group of chips turned out to be.
struct MatchedPattern {
    const CombinationPattern* pattern = nullptr;
    CellList matchedCells; // from the top, left to right; the rest of the group is left over
    CellData* bonusCell = nullptr;

    explicit operator bool() const { return pattern; }
};

// Which groups of one colour are matches is content, not code: a list of shapes, from the most common to the rarest.
// The last one in the list that fits a group wins. Shapes aren't turned: each direction is a shape of its own.
class CombinationPatterns {
public:
    CombinationPatterns() = default;
    // From the text of a pattern file. Without `createBonuses` matches only remove chips.
    // Throws engine::DataError.
    static CombinationPatterns FromJson(std::string_view json, const std::string& fileName, bool createBonuses = true);

    // Whether any shape fits; the cheap question that the move search asks all the time.
    const CombinationPattern* FindPattern(const CombinationMatrix& group) const { return FindPlacement(group).pattern; }
    MatchedPattern FindMatchedPattern(std::span<CellData* const> group, FieldData& fieldData) const;

    std::vector<CombinationPattern> patternsList;

private:
    struct Placement {
        const CombinationPattern* pattern = nullptr;
        int x = 0;
        int y = 0;
    };
    Placement FindPlacement(const CombinationMatrix& group) const;
};

} // namespace game

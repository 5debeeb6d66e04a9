#pragma once

#include <array>
#include <cstdint>
#include <span>

#include "board/model/FieldData.h"

namespace game {

// A shape of cells: a grid of ones and zeros, one word of bits for each row. A shape fits into another wherever all its
// ones fall on ones, which is how matches are recognised.
class CombinationMatrix {
public:
    static constexpr int MaxSide = 32;

    CombinationMatrix() = default;
    // Rows of 0 and 1 from a pattern file, all as long as the first.
    explicit CombinationMatrix(const std::vector<std::vector<int>>& rows);
    // The shape that some cells of a board form.
    explicit CombinationMatrix(std::span<CellData* const> cells);

    bool Get(int x, int y) const { return x >= 0 && y >= 0 && x < columnCount && y < rowCount && (rows[y] >> x & 1); }
    void Set(int x, int y) { rows[y] |= 1u << x; }
    bool FitsInto(const CombinationMatrix& other, int offsetX, int offsetY) const {
        for (int y = 0; y < rowCount; ++y)
            if (rows[y] & ~(other.rows[y + offsetY] >> offsetX)) return false;
        return true;
    }

    int rowCount = 0;
    int columnCount = 0;
    int startX = -1; // where on the board its top left corner lies
    int startY = -1;

private:
    std::array<uint32_t, MaxSide> rows{};
};

} // namespace game

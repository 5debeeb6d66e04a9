#pragma once

#include <array>
#include <string>

#include "engine/graphics/Sprite.h"

namespace game {

// The neighbours of a cell that have the same surface as itself, as eight digits: clockwise from the top left, 1 for
// one that has it.
using NeighbourCode = std::string;

// The pictures of a surface that joins over cells: moss, paving, soil, jelly, the board itself. Each quarter of a cell
// has a picture of its own, and only the three neighbours around that corner decide which.
class TileTable {
public:
    // In this order: top left, top right, bottom left, bottom right.
    using Quarters = std::array<engine::Sprite, 4>;

    // The pictures of a folder, "tiles/jelly".
    explicit TileTable(std::string folder);

    Quarters For(const NeighbourCode& code) const;
    // Edges end at such a quarter, on both sides. An inner corner there lies over them.
    static bool Joins(const NeighbourCode& code, size_t quarter);

    // `hasSurface(dx, dy)` answers for the neighbour to the right of and below the cell.
    template <class Asks> static NeighbourCode CodeOf(const Asks& hasSurface) {
        static constexpr std::array<std::pair<int, int>, 8> around{
            {{-1, -1}, {0, -1}, {1, -1}, {1, 0}, {1, 1}, {0, 1}, {-1, 1}, {-1, 0}}};
        NeighbourCode code;
        for (auto [dx, dy] : around) code += hasSurface(dx, dy) ? '1' : '0';
        return code;
    }

private:
    enum Piece { Corner, Across, Upright, Inner, Full };
    static Piece PieceFor(bool beside, bool above, bool between);

    std::array<std::array<engine::Sprite, 5>, 4> pieces;
};

} // namespace game

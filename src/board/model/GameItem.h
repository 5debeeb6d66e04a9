#pragma once

#include <array>
#include <cstdint>
#include <initializer_list>

#include "engine/fields/Enum.h"

namespace game {

// Every thing that can stand on the board: chips, bonuses, obstacles, the layers over and under them, and a few marks
// that only the level editor uses. The words beside them say what the player sees. Levels and templates name a kind by
// its member name, pattern files may give its number, so neither changes. What the rules know of a kind stands in its
// row of `KindTable`.
ENUM(GameItem, None = -1,
     EmptyCell,        // a bare cell of the board
     Genarator,        // nothing: chips come in here
     ColorChip,        // a fruit, a leaf or a drop in one of six colours
     LineHorizontal,   // a rocket that lies
     LineVertical,     // a rocket that stands
     LineBoth,         // two rockets, crossed
     SmallBomb,        // nothing: the kind of hit that blasts deal
     Bomb,             // a bomb
     BigBomb,          // dynamite
     MegaBomb,         // a barrel of powder
     Rainbow,          // a rainbow
     BlockerStatic,    // a box
     BlockerDynamic,   // a ball of wool
     Chain,            // a chain across a cell
     Plate,            // a paving stone under the chips
     Ice,              // ice around a chip
     Ground,           // soil, which falls as a block
     PortalIn,         // the upper end of a burrow
     PortalOut,        // its lower end
     Artefact,         // a cupcake
     ArtefactOut,      // the basket that catches cupcakes
     Stone,            // a rock that cracks
     Flower,           // a mushroom
     Wall,             // a fence between two cells
     Prill,            // a chestnut in the soil
     LogHorizontal,    // a log that lies
     LogVertical,      // a log that stands
     Dish,             // a present with a rocket in it
     IdolHorizontal,   // a reclining figure
     IdolVertical,     // a tall figure
     IdolBig,          // a stone head
     Shutter,          // a wooden blind
     Eraser,           // a tool of the editor
     Flask,            // a flask that takes a colour
     Jelly,            // jelly, or honey out of its jar
     Bush,             // a candle
     ColorBomb,        // a ball of all colours
     Airplane,         // a helicopter
     CustomGenerator,  // a tool of the editor: a generator with a list of its own
     ColorChipPattern, // a tool of the editor: chips that share a colour
     Bulbs,            // four lamps in a box
     Polaroid,         // a camera
     Column,           // a vase on a stack of pots
     Cloud,            // a cloud over a cell
     Coin,             // a coin
     Snail,            // a snail, and the drop at the end of its way
     Carpet,           // moss
     Compass,          // a compass
     BarrelOfHoney,    // a jar of honey
     Coconut,          // a coconut
     Plaid)            // a woven blanket over several cells

constexpr int MaxGameItems = 64; // so many a KindSet can hold

// A set of kinds, as one word of bits. `None` is in no set.
class KindSet {
public:
    constexpr KindSet(std::initializer_list<GameItem> kinds) {
        for (GameItem kind : kinds) Add(kind);
    }

    constexpr void Add(GameItem kind) { bits |= Bit(kind); }

    constexpr bool Has(GameItem kind) const { return kind != GameItem::None && (bits & Bit(kind)) != 0; }
    constexpr KindSet operator|(KindSet other) const { return KindSet(bits | other.bits); }
    constexpr KindSet Without(KindSet other) const { return KindSet(bits & ~other.bits); }

private:
    explicit constexpr KindSet(uint64_t bits) : bits(bits) {}
    static constexpr uint64_t Bit(GameItem kind) { return uint64_t{1} << static_cast<int>(kind); }

    uint64_t bits = 0;
};

ENUM(ItemColor, None = -1, Blue, Green, Red, Violet, Yellow, Orange)

// A side of a cell: where a swipe goes, where moss grows in from.
ENUM(Side, None, Up, Right, Down, Left)

// Where a compass points; only a match on that side hits it.
using CompassArrowDirection = Side;

// The four sides in their order. Rows are counted from the top.
struct Step {
    int dx = 0;
    int dy = 0;
};
constexpr std::array<Step, 4> Steps{{{0, -1}, {1, 0}, {0, 1}, {-1, 0}}};
constexpr Step StepTo(Side side) { return side == Side::None ? Step() : Steps[static_cast<int>(side) - 1]; }

struct CellSize {
    int width = 1;
    int height = 1;
    constexpr bool operator==(const CellSize&) const = default;
};

} // namespace game

#pragma once

#include <cstdint>
#include <initializer_list>

#include "engine/fields/Enum.h"

namespace game {

// Every thing that can stand on the board: chips, bonuses, obstacles, the layers over and under them, and a few marks
// that only the level editor uses. Levels and templates name a kind by its member name, pattern files may give its
// number, so neither changes.
ENUM(GameItem, None = -1, EmptyCell, Genarator, ColorChip, LineHorizontal, LineVertical, LineBoth, SmallBomb, Bomb,
     BigBomb, MegaBomb, Rainbow, BlockerStatic, BlockerDynamic, Chain, Plate, Ice, Ground, PortalIn, PortalOut,
     Artefact, ArtefactOut, Stone, Flower, Wall, Prill, LogHorizontal, LogVertical, Dish, IdolHorizontal, IdolVertical,
     IdolBig, Shutter, Eraser, Flask, Jelly, Bush, ColorBomb, Airplane, CustomGenerator, ColorChipPattern, Bulbs,
     Polaroid, Column, Cloud, Coin, Snail, Carpet, Compass, BarrelOfHoney, Coconut, Plaid)

// A set of kinds, as one word of bits. `None` is in no set.
class KindSet {
public:
    constexpr KindSet(std::initializer_list<GameItem> kinds) {
        for (GameItem kind : kinds) bits |= Bit(kind);
    }

    constexpr bool Has(GameItem kind) const { return kind != GameItem::None && (bits & Bit(kind)) != 0; }
    constexpr KindSet operator|(KindSet other) const { return KindSet(bits | other.bits); }
    constexpr KindSet Without(KindSet other) const { return KindSet(bits & ~other.bits); }

private:
    explicit constexpr KindSet(uint64_t bits) : bits(bits) {}
    static constexpr uint64_t Bit(GameItem kind) { return uint64_t{1} << static_cast<int>(kind); }

    uint64_t bits = 0;
};

namespace kinds {
using enum GameItem;

constexpr KindSet Lines{LineHorizontal, LineVertical, LineBoth};
constexpr KindSet Bonuses = Lines | KindSet{SmallBomb, Bomb, BigBomb, MegaBomb, Rainbow, ColorBomb, Airplane};
constexpr KindSet Logs{LogHorizontal, LogVertical};
constexpr KindSet Idols{IdolHorizontal, IdolVertical, IdolBig};
// What stands in several cells at once.
constexpr KindSet Large = Idols | KindSet{Dish, Bulbs, Column};

// Obstacles that never leave their place and stop what falls on them.
constexpr KindSet StaticBlockers = Logs | Idols | KindSet{BlockerStatic, Dish, Bush, Bulbs, Polaroid, Column, Snail};
// What the drop rules treat as a floor.
constexpr KindSet Closed = StaticBlockers | KindSet{Stone, Flower};
// What the player can't push.
constexpr KindSet Immovable = Closed | KindSet{Ground};

// What a match next door hits. A stone and a flask join them by their lives.
constexpr KindSet HitByNeighbours =
    Logs | Idols | KindSet{BlockerStatic, BlockerDynamic, Ground, Flower,  Dish,          Bush,    Bulbs,
                           Column,        Cloud,          Coin,   Compass, BarrelOfHoney, Polaroid};
constexpr KindSet GatheredByRainbow = Bonuses | KindSet{ColorChip, Bulbs};

// What a reshuffle leaves in place, with and without the bonuses taking part.
constexpr KindSet FixedInBonusShuffle = Immovable | KindSet{BlockerDynamic, Artefact, Compass, BarrelOfHoney, Coconut};
constexpr KindSet FixedInShuffle = FixedInBonusShuffle | Bonuses | KindSet{Coin};

// What lies over or under the item of a cell, or beside it, instead of being that item.
constexpr KindSet Layers{Chain, Ice,   Plate,    Carpet,    Cloud,       Jelly,     Shutter,  Plaid,
                         Wall,  Prill, PortalIn, PortalOut, ArtefactOut, Genarator, EmptyCell};
} // namespace kinds

ENUM(ItemColor, None = -1, Blue, Green, Red, Violet, Yellow, Orange)

// Where a compass points; only a match on that side hits it.
ENUM(CompassArrowDirection, None, Up, Right, Down, Left)

// A side of a cell; carpet grows in from one.
ENUM(Side, None, Up, Right, Down, Left)

struct CellSize {
    int width = 1;
    int height = 1;
};

// The cells a kind covers, to the right and down from its own. Shutters and columns take their height from their lives.
constexpr CellSize GetItemSize(GameItem kind) {
    switch (kind) {
        case GameItem::Dish:
        case GameItem::IdolBig:
        case GameItem::Bulbs:
            return {2, 2};
        case GameItem::IdolHorizontal:
            return {2, 1};
        case GameItem::IdolVertical:
            return {1, 2};
        default:
            return {1, 1};
    }
}

} // namespace game

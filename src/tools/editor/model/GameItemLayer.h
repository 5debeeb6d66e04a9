#pragma once

#include "board/model/Kinds.h"

namespace game {

// The places for pieces in a cell of the editor, one piece in each. Two kinds of one layer take each other's place.
ENUM(GameItemLayer, None, CellTop, CellBottom, Plate, Carpet, Main, Restrictable, RestrictableNoFirstSnail, Blocker,
     MultiCell, Coverable, Ground, Prill, Polaroid, Chain, Ice, Shutter, Jelly, Cloud, Snail, Plaid)

class LayerSet {
public:
    constexpr LayerSet(std::initializer_list<GameItemLayer> layers) {
        for (GameItemLayer layer : layers) bits |= Bit(layer);
    }
    static constexpr LayerSet All() { return LayerSet(~0u); }

    constexpr bool Has(GameItemLayer layer) const { return (bits & Bit(layer)) != 0; }
    constexpr LayerSet operator|(LayerSet other) const { return LayerSet(bits | other.bits); }
    constexpr LayerSet Without(LayerSet other) const { return LayerSet(bits & ~other.bits); }

private:
    explicit constexpr LayerSet(unsigned bits) : bits(bits) {}
    static constexpr unsigned Bit(GameItemLayer layer) { return 1u << static_cast<int>(layer); }

    unsigned bits = 0;
};

// What a piece does to a snail whose path it is put on.
enum class SnailLoses {
    Nothing,
    Tail, // its last cell, where the drop lies, can't hold the piece
    Ends, // neither can the cell where it sits
    Path, // and in the middle of the path the whole snail goes
};

struct LayerRule {
    LayerSet displaces{};
    SnailLoses snail = SnailLoses::Nothing;
};

// Follows from the kind's row, so that a new obstacle finds its place by itself.
GameItemLayer LayerOf(GameItem kind);
// What can't stay in a cell that gets a piece of this kind.
LayerRule RuleOf(GameItem kind);

} // namespace game

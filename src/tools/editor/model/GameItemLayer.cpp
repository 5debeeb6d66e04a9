/*
 * Decides in which layer of a cell each kind of piece lies and what has to leave when it is put
 * there. LayerOf works the layers out once for all kinds and then only looks them up. RuleOf
 * builds on the layer, so kinds of one layer share a rule, with Dish as the exception. The rules
 * have to fit together: if two layers can share a cell, neither rule may clear the other.
 */
#include "tools/editor/model/GameItemLayer.h"

namespace game {

// The first match decides: the list of exceptions, then a layer of the same name, then the kind's
// row in the table. Renaming a kind or a layer can therefore move pieces to another layer without
// any error.
static GameItemLayer FindLayer(GameItem kind) {
    using Layer = GameItemLayer;
    switch (kind) {
        case GameItem::Genarator:
        case GameItem::CustomGenerator:
        case GameItem::PortalOut:
            return Layer::CellTop;
        case GameItem::PortalIn:
        case GameItem::ArtefactOut:
            return Layer::CellBottom;
        case GameItem::Artefact:
        case GameItem::Flask:
            return Layer::Restrictable;
        case GameItem::Compass:
        case GameItem::BarrelOfHoney:
            return Layer::RestrictableNoFirstSnail;
        case GameItem::ColorChipPattern:
            return Layer::Main;
        case GameItem::None:
        case GameItem::EmptyCell:
        case GameItem::Eraser:
        case GameItem::Wall:
            return Layer::None;
        default:
            break;
    }
    // Ground, ice, clouds and their like have a layer of their own name.
    if (auto own = engine::EnumFromName<Layer>(engine::EnumName(kind))) return *own;
    const Kind& row = KindOf(kind);
    if (!row.obstacle) return Layer::Main;
    // Size goes before hold, so a large obstacle is MultiCell even if it is fixed.
    if (kinds::Large.Has(kind)) return Layer::MultiCell;
    return row.hold >= Hold::Fixed ? Layer::Blocker : Layer::Coverable;
}

// The binary search in a cell asks for layers over and over, so the table is filled at the first
// call and kept. None has no entry in it and is answered apart, both when filling and when looking
// up.
GameItemLayer LayerOf(GameItem kind) {
    static const auto layers = [] {
        std::array<GameItemLayer, KindTable.size()> all{};
        for (GameItem item : engine::EnumValues<GameItem>())
            if (item != GameItem::None) all[static_cast<size_t>(item)] = FindLayer(item);
        return all;
    }();
    return kind == GameItem::None ? GameItemLayer::None : layers[static_cast<size_t>(kind)];
}

LayerRule RuleOf(GameItem kind) {
    using enum GameItemLayer;
    // These compete for the body of a cell. Most rules start from this set and take out what may
    // stay.
    constexpr LayerSet pieces{Main,   Restrictable, RestrictableNoFirstSnail, Blocker, MultiCell, Coverable,
                              Ground, Prill};
    constexpr LayerSet light{Main, Restrictable, RestrictableNoFirstSnail}; // what chains and ice can hold
    constexpr LayerSet locks{Jelly, Chain, Ice};
    constexpr LayerSet polaroid{Polaroid};

    // Clears the same layers as a MultiCell piece, but takes the whole snail even from the middle
    // of its path.
    if (kind == GameItem::Dish) return {pieces | locks | LayerSet{Shutter, Cloud, Polaroid}, SnailLoses::Path};
    switch (LayerOf(kind)) {
        // An empty cell, the eraser and a wall have no layer, and their rule clears the whole
        // cell.
        case None:
            return {LayerSet::All(), SnailLoses::Path};
        case Main:
            return {pieces | polaroid, SnailLoses::Tail};
        // Jelly holds only Main pieces, so these clear it while Main above does not. The Jelly
        // rule says the same from its side.
        case Restrictable:
            return {pieces | LayerSet{Jelly, Polaroid}, SnailLoses::Tail};
        case RestrictableNoFirstSnail:
            return {pieces | LayerSet{Jelly, Polaroid}, SnailLoses::Ends};
        case Blocker:
            return {pieces | locks | LayerSet{Shutter, Polaroid}, SnailLoses::Ends};
        case MultiCell:
            return {pieces | locks | LayerSet{Shutter, Cloud, Polaroid}, SnailLoses::Ends};
        case Coverable:
            return {pieces | locks | polaroid, SnailLoses::Ends};
        // Ground and Prill spare each other and can share a cell; the other pieces have to go.
        case Ground:
            return {pieces.Without({Prill}) | locks | polaroid, SnailLoses::Ends};
        case Prill:
            return {pieces.Without({Ground}) | locks | polaroid, SnailLoses::Ends};
        // Light pieces stay under a chain, and their own rules leave the chain alone, so the order
        // in which the two are placed makes no difference.
        case Chain:
            return {pieces.Without(light) | locks | LayerSet{Shutter, Polaroid}, SnailLoses::Ends};
        case Ice:
            return {pieces.Without(light) | locks | polaroid, SnailLoses::Ends};
        case Jelly:
            return {pieces.Without({Main}) | locks | LayerSet{Shutter, Cloud, Polaroid}, SnailLoses::Ends};
        case Shutter:
            return {{Blocker, MultiCell, Chain, Jelly, Cloud, Polaroid}, SnailLoses::Ends};
        // Chips, chains and blockers stay under a cloud, and so does a snail. Cloud itself is not
        // in the set, since EditorCell::Set empties the layer of the new piece anyway.
        case Cloud:
            return {{MultiCell, Shutter, Jelly, Polaroid}, SnailLoses::Nothing};
        case Plate:
            return {{Carpet, Polaroid}, SnailLoses::Path};
        case Carpet:
            return {{Plate}, SnailLoses::Path};
        case Polaroid:
            return {LayerSet::All().Without({Plaid, Carpet}), SnailLoses::Path};
        case Snail:
            return {LayerSet::All().Without({Plaid, CellBottom, CellTop, Cloud}), SnailLoses::Path};
        case CellTop:
        case CellBottom:
        case Plaid:
            break;
    }
    // Pieces at the edges of a cell get along with everything but a polaroid.
    return {polaroid, SnailLoses::Nothing};
}

} // namespace game

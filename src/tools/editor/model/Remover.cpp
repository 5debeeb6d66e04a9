/*
 * Takes pieces off the board in two ways. Delete answers a right click, which may cost a piece
 * just one life, while MakeRoom clears a cell for a new piece by the rules of that kind. Both end
 * in the same steps: a piece goes whole, a blind or column loses one cell and may fall in two, and
 * a snail is shortened or goes altogether. These steps empty the cells of the old piece before
 * they write the rest back, so they must be given a copy of the item, not one that still lies in a
 * cell.
 */
#include "tools/editor/model/Remover.h"

#include <algorithm>

namespace game {

using Layer = GameItemLayer;

// With this kind chosen, a right click removes that one.
static bool Matches(GameItem chosen, GameItem held) {
    return chosen == held || (kinds::Bonuses.Has(chosen) && kinds::Bonuses.Has(held)) ||
           (kinds::Logs.Has(chosen) && kinds::Logs.Has(held));
}

void Remover::Delete(int cell, GameItem kind) {
    const EditorCell& square = level.cells[cell];
    Layer layer = LayerOf(kind);
    if (kind == GameItem::Plaid) return DeletePlaid(level.PlaidAt(cell));
    if (kind == GameItem::EmptyCell || kind == GameItem::Eraser) return DeleteCell(cell);
    if (kind == GameItem::PortalIn || kind == GameItem::PortalOut) {
        Take(cell, GameItem::PortalIn);
        return Take(cell, GameItem::PortalOut); // the palette has one portal for both ends
    }
    // Once the prill is gone, the same choice goes on to the ground below it.
    if (kind == GameItem::Prill && !square.Holds(kind)) return Delete(cell, GameItem::Ground);
    if (layer == Layer::None || !square.In(layer) || !Matches(kind, square.In(layer)->kind)) return;

    auto isCarpet = [](const LevelGoal& goal) { return goal.gameItem == GameItem::Carpet; };
    bool goalUnderCamera = square.Holds(GameItem::Polaroid) && std::ranges::any_of(level.goals.goals, isCarpet);
    if (kind == GameItem::Carpet && goalUnderCamera) return;

    if (kind == GameItem::Snail) return CutSnail(cell, EditorItem(*square.Find(kind)), SnailLoses::Path);
    if (kind == GameItem::Shutter || kind == GameItem::Column) return Cut(cell, EditorItem(*square.Find(kind)));
    // Ground with lives to spare loses one and keeps its prill; only when it goes whole does the
    // prill go too.
    if (LoseLife(cell, kind)) return;
    TakeWhole(EditorItem(*square.In(layer)));
    if (kind == GameItem::Ground) Take(cell, GameItem::Prill);
}

// The lives at which a right click takes a hard piece whole; 0 for what always goes so.
static int LeastLives(GameItem kind) {
    switch (kind) {
        case GameItem::Ground:
        case GameItem::Bush:
        case GameItem::Flower:
            return 1;
        case GameItem::Dish:
            return 2;
        case GameItem::IdolBig:
        case GameItem::IdolHorizontal:
        case GameItem::IdolVertical:
            return 3;
        default:
            return KindOf(kind).field.attribute.empty() ? 0 : KindOf(kind).lives.first; // of a plain obstacle
    }
}

// False for what goes whole.
bool Remover::LoseLife(int cell, GameItem kind) {
    const EditorItem* item = level.Find(cell, kind);
    int least = LeastLives(kind);
    // A dish with 3 lives drops to 2; with 2 it goes whole.
    if (!item || !least || item->lives <= least) return false;
    ChangeItem(level, *item, [](EditorItem& changed) { --changed.lives; });
    return true;
}

void Remover::Take(int cell, GameItem kind) {
    if (const EditorItem* item = level.Find(cell, kind)) TakeWhole(EditorItem(*item));
}

// A snail doesn't stay where the ground is taken from below it.
void Remover::TakeAll(GameItem kind) {
    for (int cell = 0; cell < static_cast<int>(level.cells.size()); ++cell) {
        if (!level.cells[cell].Holds(kind)) continue;
        Take(cell, kind);
        Empty(cell, Layer::Snail, kind);
    }
}

void Remover::MakeRoom(int cell, GameItem kind) {
    Empty(cell, LayerOf(kind), kind);
    Empty(cell, Layer::Snail, kind);
    for (Layer layer : engine::EnumValues<Layer>())
        if (RuleOf(kind).displaces.Has(layer)) Empty(cell, layer, kind);
    if (LayerOf(kind) == Layer::None) DeletePlaid(level.PlaidAt(cell));
}

void Remover::Empty(int cell, Layer layer, GameItem onBehalfOf) {
    const EditorItem* held = level.cells[cell].In(layer);
    if (!held) return;
    EditorItem item = *held; // the cell is about to change
    // Asked first, so that a blind or column that grows is replaced whole and not cut cell by
    // cell.
    if (item.kind == onBehalfOf)
        TakeWhole(item);
    else if (item.Is(GameItem::Snail))
        CutSnail(cell, item, RuleOf(onBehalfOf).snail);
    else if (item.Is(GameItem::Shutter) || item.Is(GameItem::Column))
        Cut(cell, item);
    else
        TakeWhole(item);
}

void Remover::TakeWhole(const EditorItem& item) {
    for (int covered : level.CellsOf(item)) level.cells[covered].Take(LayerOf(item.kind));
    if (item.Is(GameItem::PortalIn)) level.cells[item.cells.front()].Take(LayerOf(GameItem::PortalOut));
    if (item.Is(GameItem::PortalOut)) level.cells[item.cells.front()].Take(LayerOf(GameItem::PortalIn));
    Mark();
}

// A blind or a column loses one cell. Of a column at least two cells must be left together.
void Remover::Cut(int cell, const EditorItem& strip) {
    int livesOfOneCell = strip.Is(GameItem::Column) ? 0 : 1;
    std::vector<int> covered = level.CellsOf(strip);
    for (int each : covered) level.cells[each].Take(LayerOf(strip.kind));

    auto cut = std::ranges::find(covered, cell);
    // A column of 5 cells cut at the second leaves 1 cell with 0 lives, which is dropped, and 3
    // cells with 2 lives. A blind of that size leaves pieces of 1 and 3 lives. `cell` must be one
    // of the covered cells, or `cut + 1` runs past the end.
    for (auto [begin, end] : {std::pair{covered.begin(), cut}, {cut + 1, covered.end()}}) {
        EditorItem piece = strip;
        piece.lives = static_cast<int>(end - begin) - 1 + livesOfOneCell;
        // An empty side of a column counts -1 lives, so the lives alone would not catch it.
        if (begin == end || piece.lives == 0) continue;
        piece.origin = *begin;
        for (auto each = begin; each != end; ++each) level.cells[*each].Set(piece);
    }
    Mark();
}

void Remover::CutSnail(int cell, const EditorItem& snail, SnailLoses loses) {
    std::vector<int> path = snail.cells;
    bool first = path.front() == cell, last = path.back() == cell;
    if (loses == SnailLoses::Nothing) return;
    // Before the test for Tail, so a snail of one cell goes even if only its tail may be lost.
    if (first && last) return TakeWhole(snail);
    if (first && loses == SnailLoses::Tail) return;
    if (!first && !last && loses != SnailLoses::Path) return;

    TakeWhole(snail);
    // Cut in the middle, the snail is gone as a whole; only an end can be taken off alone.
    if (!first && !last) return;
    path.erase(first ? path.begin() : path.end() - 1);
    EditorItem rest = snail;
    rest.origin = path.front();
    rest.cells = path;
    // What may lie in the middle of a path may not lie at its ends.
    LayerSet stays{Layer::Plaid, Layer::CellBottom, Layer::CellTop, Layer::Cloud};
    if (first) stays = stays | LayerSet{Layer::Main, Layer::Restrictable};
    // If losing the tail leaves one cell, that cell was the front already and keeps what it has.
    if (first || path.size() > 1)
        for (Layer layer : engine::EnumValues<Layer>())
            if (!stays.Has(layer)) Empty(first ? path.front() : path.back(), layer, GameItem::None);
    // After the clearing, which would take the snail too, as its layer is not among those that
    // stay.
    for (int each : path) level.cells[each].Set(rest);
}

void Remover::DeleteCell(int cell) {
    MakeRoom(cell, GameItem::EmptyCell);
    if (!level.cells[cell].exists) return;
    // `part` stays, so a wall can still be drawn between this place and a cell that exists.
    level.cells[cell].exists = false;
    Mark();
    for (auto [dx, dy] : {std::pair{0, -1}, {1, 0}, {0, 1}, {-1, 0}}) {
        int neighbour = EditorLevel::Neighbour(cell, dx, dy);
        // A wall needs a cell on at least one side, as in PlaceWall.
        if (neighbour != EditorLevel::None && !level.Exists(neighbour)) DeleteWall(cell, neighbour);
    }
}

void Remover::DeleteWall(int cell1, int cell2) {
    if (std::erase_if(level.walls, [&](const EditorWall& wall) { return wall.IsBetween(cell1, cell2); })) Mark();
}

// Its setting stays, to be drawn elsewhere.
void Remover::DeletePlaid(int plaid) {
    if (plaid == EditorLevel::None) return;
    level.plaids[plaid].first = level.plaids[plaid].last = EditorLevel::None;
    Mark();
}

} // namespace game

#pragma once

#include "board/FieldRule.h"

namespace game {

// When a piece that leaves the board is seen to go, and when its cells are free.
struct Leaving {
    static constexpr float ByItself = -1; // its picture has an end of its own

    float shownAfter = 0;
    float cellFreeAfter = 0;
};

// A hit is one unit of damage to one cell. It wears down what covers the cell, or takes a life of the item there, and
// when nothing is left the piece leaves the game.
//
// Three clocks run after a hit: the life is gone at once, it is seen to go after the hit's delay, and the cell is free
// only when the piece has broken. Until then gravity and matching see the cell as taken.
class Hits : public FieldRule {
public:
    explicit Hits(GameField& field) : FieldRule(field) {}

    // On what covers a cell. Bonuses also wear down what was hit a moment ago.
    void HitBlock(CellData& cell, float delay, bool isFromBonus);
    void HitPlate(CellData& cell, float delay);
    void HitItem(ItemData& item, float animationDelay, float dataRemoveDelay);
    // The neighbours of a cell whose item was matched. Without a colour, that item's own counts.
    void HitAround(CellData& cell, ItemColor itemColor);
    void HitWalls(CellData& centerCell);
    void HitWall(WallData* wall, float animationDelay, float dataRemoveDelay);

    // Reports an item that leaves to the goals and plaids that want it, with the time that its picture needs to get
    // there once it starts after `delay`. True when a goal took it.
    bool CountGoals(ItemData& item, float delay);
    // Takes an item out of the game, once. `checkGoals`: it counts if the level collects it.
    void KillItem(ItemData& item, float animationDelay, float dataRemoveDelay, bool checkGoals);
    // A new item of this kind in the middle of play. Without `overrideExistItem` it stands in no cell yet.
    ItemData* CreateItem(GameItem kind, CellData& cell, bool overrideExistItem);

    // The one way off the board, for items and layers alike, taken once. The rules are done with the piece at once; the
    // player sees it go, and others may take its place, when `leaving` says.
    void Leave(ItemData& piece, Leaving leaving);
    // Whatever cells it lies in are free after `delay`.
    void RemoveItemData(ItemData& piece, float delay);
    // The player sees one life less after `delay`.
    void DecreaseLive(ItemData& item, float delay);
    // Nothing falls into the empty cell while an explosion passes.
    void PutPlaceholder(CellData& cell, float delay);

    // A developer's click takes whatever is there.
    void DestroyItemByRightClick(CellData& cell);

    // Lowers the marks of recent hits.
    void Update(float deltaTime);

private:
    // True when the cover stops the hit.
    bool HitCloud(CellData& cell, float delay, bool isFromBonus);
    bool HitShutter(CellData& cell, float delay);
    void HitLock(ItemData* lock, CellData& cell, float delay, bool isFromBonus);
    void HitJelly(CellData& cell, float delay);

    // One life less; true when that was the last.
    bool TakeLife(ItemData& item, float delay);
    void RemoveLayer(ItemData& item, float delay, float removeDelay);
    void WakeItem(CellData& cell, float delay);

    bool CanHitFromSide(CellData& cell, CellData& source) const;
};

} // namespace game

#pragma once

#include "board/FieldRule.h"

namespace game {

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

    // Takes an item out of the game, once. `checkGoals`: it counts if the level collects it.
    void KillItem(ItemData& item, float animationDelay, float dataRemoveDelay, bool checkGoals);
    // A new item of this kind in the middle of play. Without `overrideExistItem` it stands in no cell yet.
    ItemData* CreateItem(GameItem kind, CellData& cell, bool overrideExistItem);

    // It is on its way out: it can't be touched any more, and shows its end after `delay`.
    void Die(ItemData& item, float delay);
    // The item's cells are free after `delay`, unless another item has arrived meanwhile.
    void RemoveItemData(ItemData& item, float delay);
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
    void HitLock(ItemData* CellData::*layer, CellData& cell, float delay, bool isFromBonus);
    void HitJelly(CellData& cell, float delay);

    // One life less; true when that was the last.
    bool TakeLife(ItemData& item, float delay);
    void RemoveLayer(ItemData* CellData::*layer, ItemData& item, float delay, float removeDelay);
    void WakeItem(CellData& cell, float delay);

    bool CanHitFromSide(CellData& cell, CellData& source) const;
    bool CountGoals(ItemData& item, float animationDelay);
};

} // namespace game

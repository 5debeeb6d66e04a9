#pragma once

#include "board/model/FieldData.h"

namespace game {

class GameField;

// Makes the pictures of a board part and shows what happens between its items.
//
// A component beside the `GameField`, on the same object, that is also a FieldViews. The board calls it when records
// come up; it sets the `view` of each. Without one the board plays unseen. All positions are in the space of the board
// part, cells one apart.
class FieldViews {
public:
    virtual ~FieldViews() = default;

    // --- pictures
    virtual void CreateCell(CellData&) {}
    virtual void CreateItem(ItemData&) {}
    virtual void CreateWall(WallData&) {}
    virtual void CreatePlaid(PlaidData&) {}
    // The first board is complete.
    virtual void FieldGenerated() {}
    virtual void Clear() {}

    // --- the board part as a whole
    virtual void FieldAppearance([[maybe_unused]] bool momental) {}
    virtual void FieldDisappear() {}
    virtual void ShowGameOverlay() {}
    virtual void HideGameOverlay() {}

    // --- effects
    virtual void CreateSwipeEffect(engine::Vec2 /*from*/, engine::Vec2 /*to*/) {}
    // A match or a pair of bonuses merges in a cell.
    virtual void CreateMergeLightEffect(CellData&, float /*delay*/) {}
    virtual void CreateStartBonusEffect(CellData&) {}
    virtual void CreateBombEffect(engine::Vec2 /*position*/, float /*radius*/) {}
    // A beam both ways, to the cells that stop it; null where it leaves the board.
    virtual void CreateLineEffect(const CellData&, bool /*horizontal*/, const CellData* /*firstBlock*/,
                                  const CellData* /*secondBlock*/, bool /*crossEffect*/) {}
    virtual void CreateColorBombBoltEffect(engine::Vec2 /*from*/, ItemData& /*target*/, ItemColor, float /*delay*/) {}
    virtual void CreateAirplaneExplosion(engine::Vec2 /*position*/) {}
    virtual void CreateAirplaneBrokenEffect(const CellData&) {}
    virtual void CreateHammerEffect(const CellData&) {}
    // A barrel bursts over the neighbours with a 1 in `code`: up, right, down, left. Returns how long that takes; then
    // the honey shows.
    virtual float SpillHoney(const CellData&, [[maybe_unused]] const std::string& code) { return 0; }
};

} // namespace game

/*
 * Looks up and clears the pieces lying in one cell, decides whether its item may join a reshuffle,
 * and tells on which side another cell lies.
 */
#include "board/model/CellData.h"

namespace game {

ItemData* CellData::At(Slot slot) const {
    switch (slot) {
        case Slot::Item:
            return itemData;
        case Slot::Chain:
            return chain;
        case Slot::Ice:
            return ice;
        case Slot::Cloud:
            return cloud;
        case Slot::Jelly:
            return jelly;
        case Slot::Shutter:
            return shutter;
        case Slot::Plate:
            return plate;
        case Slot::Carpet:
            return carpet;
        default:
            return nullptr;
    }
}

void CellData::Forget(const ItemData& piece) {
    // Pieces are compared by address, and only this cell is cleared; a piece that covers several
    // cells must be forgotten in each. The snail is checked apart because its pointer has another
    // type.
    for (ItemData** place : {&itemData, &chain, &ice, &plate, &carpet, &cloud, &jelly, &shutter})
        if (*place == &piece) *place = nullptr;
    if (snail == &piece) snail = nullptr;
}

static bool TakesPart(const CellData* cell, KindSet fixed) {
    if (!cell || !cell->exist || !cell->itemData || cell->Blocked()) return false;
    // A flask goes by its colour alone, whatever the set of fixed kinds says.
    if (cell->Holds(GameItem::Flask)) return cell->itemData->itemColor != ItemColor::None;
    return !cell->Holds(fixed);
}

bool CellIsValidForShuffle(const CellData* cell) { return TakesPart(cell, kinds::FixedInShuffle); }
bool CellIsValidForBonusShuffle(const CellData* cell) { return TakesPart(cell, kinds::FixedInBonusShuffle); }

Side GetCellSide(const CellData& from, const CellData& to) {
    // The first test that holds wins: seen from (2, 2), cell (1, 1) is Left, (3, 1) is Up and (3,
    // 3) is Right.
    if (to.x < from.x) return Side::Left;
    if (to.y < from.y) return Side::Up;
    if (to.x > from.x) return Side::Right;
    if (to.y > from.y) return Side::Down;
    return Side::None;
}

} // namespace game

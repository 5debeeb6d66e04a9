/*
 * Answers whether a match next door hits an item, and whether a snail bars a cell.
 */
#include "board/model/ItemData.h"

#include <algorithm>

namespace game {

bool ItemData::AllowAroundHit() const {
    if (Is(GameItem::Stone)) return lives < 3;
    if (Is(GameItem::Flask)) return lives != 1;
    return Is(kinds::HitByNeighbours);
}

bool BulbData::HasColor(ItemColor color) const { return std::ranges::find(colors, color) != colors.end(); }

bool SnailData::BlockedBySnail(const CellData* cell) const {
    if (killed || !cell) return false;
    // A null cell is refused above, since `PathCell` gives null off the path and would equal it.
    return cell == PathCell(pointer) || (additivePointer > 0 && cell == PathCell(additivePointer));
}

} // namespace game

#pragma once

#include "board/model/FieldData.h"
#include "items/config/TileTable.h"

namespace game {

// The neighbours that a surface (moss, paving, jelly, soil) joins with, of those with so many lives or more. What has
// broken apart no longer counts, nor does soil that slipped away from it.
NeighbourCode GenerateCode(FieldData& field, const ItemData& surface, int lives);

// The same along the path of a snail: it joins with the cells before and after, not with other turns of the path.
NeighbourCode TrailCode(const std::vector<CellData*>& path, int index);

} // namespace game

/*
 * Finds out which neighbours a surface tile joins with and has TileTable make a code of the
 * answers. GenerateCode asks the cells of the board, TrailCode only the path.
 */
#include "items/surface/SurfaceCodes.h"

namespace game {

// What lies on a cell as the surface of this kind.
static const ItemData* SurfaceOf(const CellData& cell, GameItem kind) {
    switch (kind) {
        case GameItem::Plate:
            return cell.plate;
        case GameItem::Carpet:
            return cell.carpet;
        case GameItem::Jelly:
            return cell.jelly;
        default:
            // Other kinds have no place of their own in the cell and are looked for as its item.
            return cell.Holds(kind) ? cell.itemData : nullptr;
    }
}

NeighbourCode GenerateCode(FieldData& field, const ItemData& surface, int lives) {
    constexpr float Near = 0.25f;
    return TileTable::CodeOf([&](int dx, int dy) {
        const CellData* cell = field.Neighbour(*surface.cellData, dx, dy);
        const ItemData* other = cell ? SurfaceOf(*cell, surface.gameItem) : nullptr;
        if (!other || !other->view || other->hidden || other->shownLives < lives) return false;
        // Rows count downwards while y points up, hence -dy: for a surface at (2, 5), the
        // neighbour with dx 0 and dy 1 is expected at (2, 4).
        engine::Vec2 beside = surface.position + engine::Vec2{static_cast<float>(dx), static_cast<float>(-dy)};
        // A neighbour that is 0.25 or more off that place, as in a fall, doesn't join yet.
        return Distance(other->position, beside) < Near;
    });
}

NeighbourCode TrailCode(const std::vector<CellData*>& path, int index) {
    return TileTable::CodeOf([&](int dx, int dy) {
        for (int other : {index - 1, index + 1}) {
            // The first and last cells of the path have a neighbour on one side only.
            if (other < 0 || other >= static_cast<int>(path.size())) continue;
            if (path[other]->x == path[index]->x + dx && path[other]->y == path[index]->y + dy) return true;
        }
        return false;
    });
}

} // namespace game

#include "items/surface/TileRenderer.h"

#include <map>

#include "engine/World.h"
#include "engine/graphics/Shapes.h"
#include "items/surface/Ripples.h"

namespace game {

static const engine::Register<TileRenderer> known;

namespace {

// Read once for all tiles of a surface.
struct TileTables : engine::Service {
    std::map<std::string, TileTable> byFolder;
};

// Corners that meet must be the same to the last bit, or the ground shines through between the tiles.
engine::Vec2 Snapped(engine::Vec2 point) {
    constexpr float Steps = 4096;
    return {std::round(point.x * Steps) / Steps, std::round(point.y * Steps) / Steps};
}

} // namespace

void TileRenderer::SetCode(const NeighbourCode& code) {
    if (code == shown) return;
    shown = code;
    auto& tables = GetWorld().Get<TileTables>().byFolder;
    quarters = tables.try_emplace(tiles, tiles).first->second.For(code);
}

void TileRenderer::Draw(engine::Batch& batch) {
    if (color.a <= 0) return;
    const engine::Matrix& world = Owner().ToWorld();
    size_t mark = batch.Mark();
    for (const engine::Sprite& quarter : quarters)
        if (quarter) AddSpriteAt(batch, *quarter, quarter->Bounds(), world, engine::PackColor(color));
    const auto& ripples = GetWorld().Get<Ripples>();
    for (engine::Vertex& corner : batch.Since(mark)) {
        corner.position = Snapped(corner.position);
        if (wobble > 0) corner.position += ripples.At(corner.position) * wobble;
    }
}

engine::Rect TileRenderer::WorldBounds() const {
    constexpr float Half = 0.6f; // with some room to tremble
    return BoundsIn(Owner().ToWorld(), {{-Half, -Half}, {Half, Half}});
}

} // namespace game

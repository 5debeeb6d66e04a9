#include "engine/graphics/PackedSheet.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace engine {

// Finds room for pictures on the layers of a sheet and hands back their places as parts of the
// sheet's side. Layers of baked pages are passed over, and a new layer is opened when the others
// are full.
SheetRegion PackedSheet::Add(const Picture& picture) {
    if (picture.width > Size || picture.height > Size) throw std::length_error("a picture is larger than the sheet");
    // At least four pixels stay free behind the picture: 60 takes 64, but 61 takes 72. The limit
    // lets a picture as wide as the sheet still fit.
    int width = std::min(CellSide(picture.width), Size);
    int height = std::min(CellSide(picture.height), Size);
    for (int layer = 0;; ++layer) {
        if (layer == Layers()) AddLayer(false);
        if (baked[layer]) continue;
        auto place = layers[layer].Add(width, height);
        if (!place) continue;
        Upload({layer, place->x, place->y, width, height}, picture);
        Vec2 corner{static_cast<float>(place->x), static_cast<float>(place->y)};
        Vec2 size{static_cast<float>(picture.width), static_cast<float>(picture.height)};
        return {layer, {corner / Size, (corner + size) / Size}};
    }
}

void PackedSheet::Remove(const SheetRegion& region) {
    // The way back from parts to whole pixels, rounded because the division in `Add` may be
    // slightly off. The cell's width is then worked out as `Add` did, so the region must be passed
    // unchanged.
    auto pixels = [](float part) { return static_cast<int>(std::lround(part * Size)); };
    int x = pixels(region.uv.min.x);
    layers[region.layer].Remove({x, pixels(region.uv.min.y)}, std::min(CellSide(pixels(region.uv.max.x) - x), Size));
}

int PackedSheet::AddLayer(bool isBaked) {
    layers.emplace_back(Size);
    baked.push_back(isBaked);
    return Layers() - 1;
}

int PackedSheet::AddPage(const std::filesystem::path& file) {
    int layer = AddLayer(true);
    LoadPage(layer, file);
    return layer;
}

} // namespace engine

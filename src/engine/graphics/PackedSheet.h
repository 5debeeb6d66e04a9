#pragma once

#include <filesystem>
#include <vector>

#include "engine/graphics/Sheet.h"
#include "engine/graphics/ShelfPacker.h"

namespace engine {

// A sheet that only keeps account of who lies where. It is all a world without a window needs; the sheet of a real
// window (GpuSheet) adds the texture.
//
// Places start at multiples of 8 pixels and are followed by some empty ones, so that the picture's three smaller
// copies (half, quarter, eighth) stay clear of their neighbours too.
class PackedSheet : public Sheet {
public:
    static constexpr int Grid = 8;
    // What a map, a level and the letters need together.
    static constexpr int UsualLayers = 14;

    SheetRegion Add(const Picture& picture) override;
    void Remove(const SheetRegion& region) override;

    // Takes a layer for a page of baked pictures and fills it from a file of raw pixels: the whole page, then its three
    // smaller copies.
    int AddPage(const std::filesystem::path& file);
    // Takes another page in place of one that AddPage brought.
    virtual void LoadPage(int, const std::filesystem::path&) {}
    // What GL knows it by, with everything in it that came until now; 0 for a sheet that can't be drawn with.
    virtual unsigned Texture() { return 0; }
    int Layers() const { return static_cast<int>(layers.size()); }

protected:
    // In pixels.
    struct Cell {
        int layer;
        int x, y, width, height;
    };
    virtual void Upload(const Cell&, const Picture&) {}

private:
    int AddLayer(bool isBaked);
    static int CellSide(int side) { return (side + Grid / 2 + Grid - 1) / Grid * Grid; }

    std::vector<ShelfPacker> layers;
    std::vector<bool> baked;
};

} // namespace engine

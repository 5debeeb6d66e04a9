#pragma once

#include "engine/graphics/GlName.h"
#include "engine/graphics/PackedSheet.h"

namespace engine {

// The sheet as a texture. Each layer also holds itself at half, quarter and eighth size, for pictures that are shown
// small; a new picture brings the small copies of its own cell only.
class GpuSheet : public PackedSheet {
public:
    unsigned Texture() const override { return texture; }
    // What the graphics card holds.
    size_t Bytes() const;

protected:
    void Grow() override;
    // Takes what there is of a file that is missing or cut off, and says so in the log.
    void LoadPage(int layer, const std::filesystem::path& file) override;
    void Upload(const Cell& cell, const Picture& picture) override;

private:
    void UploadAllSizes(int layer, int x, int y, Picture picture);

    static constexpr int Sizes = 4;
    static constexpr int FirstLayers = 4;
    GlTexture texture;
    int textureLayers = 0;
};

} // namespace engine

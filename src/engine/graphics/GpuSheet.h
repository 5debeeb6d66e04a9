#pragma once

#include <functional>

#include "engine/graphics/GlName.h"
#include "engine/graphics/PackedSheet.h"

namespace engine {

// The sheet as a texture. Each layer also holds itself at half, quarter and eighth size, for pictures that are shown
// small; a new picture brings the small copies of its own cell only.
//
// A texture can't grow: a larger one has to take over what the old one holds. So what needs another layer waits until
// the sheet is drawn with, and one step is enough for all of it.
class GpuSheet : public PackedSheet {
public:
    unsigned Texture() override;
    // What the graphics card holds.
    size_t Bytes() const;
    // Takes what there is of a file that is missing or cut off, and says so in the log.
    void LoadPage(int layer, const std::filesystem::path& file) override;

protected:
    void Upload(const Cell& cell, const Picture& picture) override;

private:
    void GrowTo(int layers);
    void WhenThereIsRoom(int layer, std::function<void()> upload);
    void UploadPage(int layer, const std::filesystem::path& file) const;
    void UploadAllSizes(int layer, int x, int y, Picture picture) const;

    static constexpr int Sizes = 4;
    GlTexture texture;
    int textureLayers = 0;
    std::vector<std::function<void()>> waiting;
};

} // namespace engine

#include "engine/graphics/GpuSheet.h"

#include <algorithm>
#include <fstream>

#include "engine/graphics/PictureFile.h"
#include "engine/platform/Log.h"

namespace engine {

// A texture can't grow: a larger one takes over what the old one holds.
void GpuSheet::Grow() {
    GlTexture larger = GlTexture::Make();
    glBindTexture(GL_TEXTURE_2D_ARRAY, larger);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, Sizes, GL_RGBA8, Size, Size, Layers());
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);

    GlFramebuffer reader = GlFramebuffer::Make();
    glBindFramebuffer(GL_READ_FRAMEBUFFER, reader);
    for (int layer = 0; layer < textureLayers; ++layer) {
        for (int size = 0; size < Sizes; ++size) {
            glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, texture, size, layer);
            glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, size, 0, 0, layer, 0, 0, Size >> size, Size >> size);
        }
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    texture = std::move(larger);
    textureLayers = Layers();
}

void GpuSheet::Upload(const Cell& cell, const Picture& picture) {
    Picture whole(cell.width, cell.height);
    for (int y = 0; y < picture.height; ++y) std::copy_n(picture.At(0, y), picture.width * 4, whole.At(0, y));
    UploadAllSizes(cell.layer, cell.x, cell.y, std::move(whole));
}

void GpuSheet::LoadPage(int layer, const std::filesystem::path& file) {
    Picture page(Size, Size);
    auto bytes = static_cast<std::streamsize>(page.pixels.size());
    std::ifstream in(file, std::ios::binary);
    in.read(reinterpret_cast<char*>(page.pixels.data()), bytes);
    if (in.gcount() != bytes) {
        LogError(file, " is no whole page of pictures; what is missing shows as white areas");
        std::fill(page.pixels.begin() + in.gcount(), page.pixels.end(), 255);
    }
    UploadAllSizes(layer, 0, 0, std::move(page));
}

void GpuSheet::UploadAllSizes(int layer, int x, int y, Picture picture) {
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    for (int size = 0; size < Sizes; ++size) {
        if (size > 0) picture = Halved(picture);
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, size, x >> size, y >> size, layer, picture.width, picture.height, 1,
                        GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    }
}

} // namespace engine

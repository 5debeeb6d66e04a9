/*
 * Keeps the packed sheet in an array texture that grows by being replaced. Single pictures and
 * whole pages both pass through WhenThereIsRoom, which uploads at once if the layer exists and
 * otherwise queues the work. Texture makes the room and then empties the queue, so what waits
 * appears only after that call. The smaller sizes of a picture are made here, while a page file
 * brings its own.
 */
#include "engine/graphics/GpuSheet.h"

#include <algorithm>
#include <fstream>

#include "engine/graphics/PictureFile.h"
#include "engine/platform/Log.h"

namespace engine {

unsigned GpuSheet::Texture() {
    // The first screen is waited for; later the next step should be far away.
    if (Layers() > textureLayers) GrowTo(textureLayers == 0 ? Layers() : std::max(Layers() + 2, UsualLayers));
    // Runs in the order of arrival, so of two uploads to the same place the later one stays.
    for (const auto& upload : std::exchange(waiting, {})) upload();
    return texture;
}

void GpuSheet::WhenThereIsRoom(int layer, std::function<void()> upload) {
    if (layer < textureLayers)
        upload();
    else
        waiting.push_back(std::move(upload));
}

void GpuSheet::GrowTo(int layers) {
    GlTexture larger = GlTexture::Make();
    glBindTexture(GL_TEXTURE_2D_ARRAY, larger);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, Sizes, GL_RGBA8, Size, Size, layers);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);

    // The old layers are read through a framebuffer and written to the larger texture, which is
    // still bound.
    GlFramebuffer reader = GlFramebuffer::Make();
    glBindFramebuffer(GL_READ_FRAMEBUFFER, reader);
    for (int layer = 0; layer < textureLayers; ++layer) {
        for (int size = 0; size < Sizes; ++size) {
            glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, texture, size, layer);
            glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, size, 0, 0, layer, 0, 0, Size >> size, Size >> size);
        }
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    // The assignment swaps, so `larger` now holds the old texture and deletes it on return.
    texture = std::move(larger);
    textureLayers = layers;
}

void GpuSheet::Upload(const Cell& cell, const Picture& picture) {
    // Fills the whole cell, which must be at least as large as the picture. The copy belongs to
    // the upload, which may run long after the caller's picture is gone.
    Picture whole(cell.width, cell.height);
    for (int y = 0; y < picture.height; ++y) std::copy_n(picture.At(0, y), picture.width * 4, whole.At(0, y));
    WhenThereIsRoom(cell.layer,
                    [this, cell, whole = std::move(whole)] { UploadAllSizes(cell.layer, cell.x, cell.y, whole); });
}

void GpuSheet::LoadPage(int layer, const std::filesystem::path& file) {
    // The file is opened only when the upload runs, so it has to stay in place until then.
    WhenThereIsRoom(layer, [this, layer, file] { UploadPage(layer, file); });
}

// In strips, so that no page ever lies in memory as a whole.
void GpuSheet::UploadPage(int layer, const std::filesystem::path& file) const {
    // Must divide the side of each size evenly, since full strips are uploaded.
    constexpr int StripRows = 128;
    std::ifstream in(file, std::ios::binary);
    std::vector<uint8_t> strip(static_cast<size_t>(Size) * StripRows * 4);
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    for (int size = 0; size < Sizes; ++size) {
        int side = Size >> size;
        auto bytes = static_cast<std::streamsize>(side) * StripRows * 4;
        for (int y = 0; y < side; y += StripRows) {
            in.read(reinterpret_cast<char*>(strip.data()), bytes);
            // A short read, or none at all, leaves the rest white instead of repeating the strip
            // before.
            std::fill(strip.begin() + in.gcount(), strip.begin() + bytes, 255);
            glTexSubImage3D(GL_TEXTURE_2D_ARRAY, size, 0, y, layer, side, StripRows, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                            strip.data());
        }
    }
    if (!in) LogError(file, " is no whole page of pictures; what is missing shows as white areas");
}

size_t GpuSheet::Bytes() const {
    size_t bytes = 0;
    // The four sizes together take 85/64 of the largest alone.
    for (int size = 0; size < Sizes; ++size) bytes += static_cast<size_t>(Size >> size) * (Size >> size) * 4;
    return bytes * textureLayers;
}

void GpuSheet::UploadAllSizes(int layer, int x, int y, Picture picture) const {
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    for (int size = 0; size < Sizes; ++size) {
        if (size > 0) picture = Halved(picture);
        // Cells should start at multiples of 8 to stay exact at the smallest size: x = 24 becomes
        // 12, 6 and 3.
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, size, x >> size, y >> size, layer, picture.width, picture.height, 1,
                        GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    }
}

} // namespace engine

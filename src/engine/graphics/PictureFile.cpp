/*
 * Turns encoded image bytes into a Picture whose colours are multiplied by their alpha, and writes
 * such a Picture to a PNG with the multiplication undone. Decoding asks ReadPictureSize first, so
 * SDL_image only gets bytes whose header claims a bearable size. Both ways go through an RGBA32
 * surface, row by row, since its pitch may be larger than four bytes per pixel.
 */
#include "engine/graphics/PictureFile.h"

#include <SDL2/SDL_image.h>
#include <algorithm>
#include <memory>
#include <stdexcept>

#include "engine/graphics/PictureSize.h"

namespace engine {

namespace {

struct FreeSurface {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

} // namespace

std::optional<Picture> DecodePicture(std::string_view bytes) {
    constexpr uint32_t LongestSide = 8192, MostPixels = 4096 * 4096;
    auto size = ReadPictureSize(bytes);
    if (!size || size->width > LongestSide || size->height > LongestSide) return std::nullopt;
    // Both sides are at most 8192 here, so the product stays below 2^26 and can't overflow. 8192 x
    // 2048 just passes.
    if (size->width * size->height > MostPixels) return std::nullopt;
    // The 1 has SDL_image close the reader, also when loading fails.
    Surface file(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1));
    if (!file) return std::nullopt;
    Surface surface(SDL_ConvertSurfaceFormat(file.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!surface) return std::nullopt;

    Picture picture(surface->w, surface->h);
    for (int y = 0; y < picture.height; ++y) {
        auto* from = static_cast<const uint8_t*>(surface->pixels) + static_cast<size_t>(y) * surface->pitch;
        uint8_t* to = picture.At(0, y);
        for (int x = 0; x < picture.width; ++x, from += 4, to += 4) {
            // Adding 127 rounds to the nearest: 201 at alpha 128 gives 25855 / 255 = 101, not 100.
            for (int c = 0; c < 3; ++c) to[c] = static_cast<uint8_t>((from[c] * from[3] + 127) / 255);
            to[3] = from[3];
        }
    }
    return picture;
}

void WritePng(const Picture& picture, const std::filesystem::path& file) {
    Surface surface(SDL_CreateRGBSurfaceWithFormat(0, picture.width, picture.height, 32, SDL_PIXELFORMAT_RGBA32));
    if (!surface) throw std::runtime_error(SDL_GetError());
    for (int y = 0; y < picture.height; ++y) {
        const uint8_t* from = picture.At(0, y);
        auto* to = static_cast<uint8_t*>(surface->pixels) + static_cast<size_t>(y) * surface->pitch;
        for (int x = 0; x < picture.width; ++x, from += 4, to += 4) {
            // Keeps the division below from dividing by zero where a pixel is fully transparent.
            int alpha = std::max<int>(from[3], 1);
            // A colour may be larger than its alpha, so the quotient is capped at 255.
            for (int c = 0; c < 3; ++c)
                to[c] = static_cast<uint8_t>(std::min(255, (from[c] * 255 + alpha / 2) / alpha));
            to[3] = from[3];
        }
    }
    if (IMG_SavePNG(surface.get(), file.c_str()) != 0) throw std::runtime_error(file.string() + ": " + IMG_GetError());
}

} // namespace engine

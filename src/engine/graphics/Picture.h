#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace engine {

// A picture in memory: rows from the top, four bytes a pixel, colours already multiplied by their alpha.
struct Picture {
    int width = 0;
    int height = 0;
    std::vector<uint8_t> pixels;

    Picture() = default;
    Picture(int width, int height) : width(width), height(height), pixels(static_cast<size_t>(width) * height * 4) {}

    uint8_t* At(int x, int y) { return &pixels[(static_cast<size_t>(y) * width + x) * 4]; }
    const uint8_t* At(int x, int y) const { return &pixels[(static_cast<size_t>(y) * width + x) * 4]; }
};

// The picture at half its size; both sides must be even.
Picture Halved(const Picture& picture);
// As much as a square holds, from its middle.
Picture SquareOf(const Picture& picture);
// Made smaller, keeping its shape, until no side is longer than `side`. For pictures of unknown size.
Picture FittedInto(Picture picture, int side);

} // namespace engine

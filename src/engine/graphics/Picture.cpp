#include "engine/graphics/Picture.h"

#include <algorithm>
#include <cstring>

namespace engine {

// Makes pictures smaller by averaging blocks of four pixels, or cuts a square out of their middle.
// `FittedInto` halves again and again, first making odd sides even as `Halved` needs them.
Picture Halved(const Picture& picture) {
    Picture half(picture.width / 2, picture.height / 2);
    for (int y = 0; y < half.height; ++y) {
        const uint8_t* upper = picture.At(0, 2 * y);
        const uint8_t* lower = picture.At(0, 2 * y + 1);
        uint8_t* to = half.At(0, y);
        for (int i = 0; i < half.width * 4; ++i) {
            // Doubles the pixel but keeps the channel: byte 5, channel 1 of pixel 1, reads byte 9
            // in pixel 2 and byte 13 in pixel 3.
            int from = (i & ~3) * 2 + (i & 3);
            // The added 2 rounds to the nearest value: a sum of 6 gives 2, not 1.
            to[i] = static_cast<uint8_t>((upper[from] + upper[from + 4] + lower[from] + lower[from + 4] + 2) / 4);
        }
    }
    return half;
}

Picture SquareOf(const Picture& picture) {
    int side = std::min(picture.width, picture.height);
    // An odd remainder goes to the right or the bottom: 7 by 4 leaves out one column on the left
    // and two on the right.
    int left = (picture.width - side) / 2, top = (picture.height - side) / 2;
    Picture square(side, side);
    for (int y = 0; y < side; ++y) std::copy_n(picture.At(left, top + y), side * 4, square.At(0, y));
    return square;
}

Picture FittedInto(Picture picture, int side) {
    while (std::max(picture.width, picture.height) > side) {
        // The last row or column is doubled, so 5 by 3 becomes 6 by 4. A side of one pixel thus
        // stays one after halving and never reaches zero, which is why `side` must be at least 1.
        if ((picture.width | picture.height) & 1) {
            Picture even((picture.width + 1) & ~1, (picture.height + 1) & ~1);
            for (int y = 0; y < even.height; ++y) {
                int from = std::min(y, picture.height - 1);
                std::memcpy(even.At(0, y), picture.At(0, from), static_cast<size_t>(picture.width) * 4);
                if (even.width > picture.width)
                    std::memcpy(even.At(picture.width, y), picture.At(picture.width - 1, from), 4);
            }
            picture = std::move(even);
        }
        picture = Halved(picture);
    }
    return picture;
}

} // namespace engine

#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

namespace engine {

struct PictureSize {
    uint32_t width = 0;
    uint32_t height = 0;
};

// What a PNG, JPEG or WebP file says about its size, without decoding it: a small download can claim to be a picture
// of many gigabytes. Nothing for other files and for those whose parts don't fit into their length, which would keep
// the decoder busy with what isn't there.
std::optional<PictureSize> ReadPictureSize(std::string_view file);

} // namespace engine

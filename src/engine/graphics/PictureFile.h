#pragma once

#include <filesystem>
#include <optional>
#include <string_view>

#include "engine/graphics/Picture.h"

// Pictures to and from the formats of the world outside.
namespace engine {

// PNG, JPEG or WebP, told apart by their first bytes. Empty where the bytes are no picture, are damaged, or claim a
// size that no phone can hold. A picture that came over the network becomes a sprite with
//
//     if (auto picture = DecodePicture(bytes)) face = Sprites().Make("face", FittedInto(SquareOf(*picture), 256));
std::optional<Picture> DecodePicture(std::string_view bytes);

// Throws std::runtime_error where the file can't be written.
void WritePng(const Picture& picture, const std::filesystem::path& file);

} // namespace engine

#pragma once

#include <filesystem>

namespace bake {

// Brings the font files that content/fonts/fonts.json names next to its copy, from npm's font packages or Debian's.
void BakeFonts(const std::filesystem::path& root, const std::filesystem::path& content);

} // namespace bake

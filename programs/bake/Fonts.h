#pragma once

#include <filesystem>

namespace bake {

// Lays the font files that the list names beside it, out of the installed font packages.
void CopyFonts(const std::filesystem::path& list, const std::filesystem::path& packages);

} // namespace bake

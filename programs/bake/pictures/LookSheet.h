#pragma once

#include <filesystem>
#include <string_view>

namespace bake {

// Draws the baked pictures whose names start with `names` on one sheet, each with its name below, so that an artist
// sees at a glance whether they go together.
void DrawLookSheet(const std::filesystem::path& content, const std::filesystem::path& sheet, std::string_view names);

} // namespace bake

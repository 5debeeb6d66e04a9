#pragma once

#include <filesystem>

namespace bake {

// Copies the texts of content/ (scenes, levels, rules, languages) as they are, and takes away the copies of those that
// are gone. Art and sounds are left out: the game reads what is made of them.
void MirrorTexts(const std::filesystem::path& from, const std::filesystem::path& to);

} // namespace bake

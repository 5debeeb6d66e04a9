#pragma once

#include "Store.h"

namespace bake {

// Plays every row of content/sounds into an .ogg file of its name.
void BakeSounds(const std::filesystem::path& from, Store& store, const std::filesystem::path& content,
                const std::string& tool);

} // namespace bake

#pragma once

#include <filesystem>

#include "Source.h"
#include "Store.h"

namespace bake {

// Paints every row of content/art and packs the atlas. Does nothing where nothing changed.
void BakePictures(const Sources& sources, Store& store, const std::filesystem::path& content, const std::string& tool);

} // namespace bake

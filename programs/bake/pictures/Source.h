#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "Canvas.h"

namespace bake {

// Where pictures come from: emoji by their code ("1f353"), and our own drawings ("svg/ice.svg").
struct Sources {
    std::filesystem::path art;
    std::filesystem::path emoji;

    std::filesystem::path FileOf(const std::string& source) const;
};

inline bool IsDrawing(const std::string& source) { return source.ends_with(".svg"); }

Canvas LoadEmoji(const std::filesystem::path& file);
// At `size` pixels on its longer side, or in its own size for 0. Colours of the drawing can be exchanged for others.
Canvas LoadDrawing(const std::filesystem::path& file, float size, const std::map<std::string, std::string>& colors);

} // namespace bake

/*
 * Reads a JSON list of fonts and copies each file that it names from the `files` folder of an
 * installed package to the folder of the list. The list must already lie there, so `main` mirrors
 * the texts first.
 */
#include "Fonts.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

#include "Bytes.h"

namespace fs = std::filesystem;

namespace bake {

static fs::path FindFont(const std::string& file, const fs::path& packages) {
    for (const auto& package : fs::directory_iterator(packages)) {
        fs::path path = package.path() / "files" / file;
        // The first package that has the file wins.
        if (fs::exists(path)) return path;
    }
    throw std::runtime_error("no font package has " + file);
}

void CopyFonts(const fs::path& list, const fs::path& packages) {
    auto fonts = nlohmann::json::parse(ReadFile(list));
    for (const auto& font : fonts.at("fonts"))
        for (const std::string file : font.at("files"))
            WriteFile(list.parent_path() / file, ReadFile(FindFont(file, packages)));
}

} // namespace bake

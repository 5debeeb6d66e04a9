#include "Fonts.h"

#include <nlohmann/json.hpp>
#include <stdexcept>
#include <string>

#include "Bytes.h"

namespace fs = std::filesystem;

namespace bake {

namespace {

fs::path FindFont(const fs::path& root, const std::string& name) {
    if (fs::exists(fs::path(SYSTEM_FONTS) / name)) return fs::path(SYSTEM_FONTS) / name;
    for (const auto& package : fs::directory_iterator(root / "node_modules/@fontsource")) {
        if (fs::exists(package.path() / "files" / name)) return package.path() / "files" / name;
    }
    throw std::runtime_error("fonts.json names " + name + ", which no installed font package has");
}

} // namespace

void BakeFonts(const fs::path& root, const fs::path& content) {
    fs::path list = content / "fonts/fonts.json";
    if (!fs::exists(list)) return;
    auto fonts = nlohmann::json::parse(ReadFile(list));
    for (const auto& font : fonts.at("fonts")) {
        for (const std::string name : font.at("files")) {
            fs::copy_file(FindFont(root, name), content / "fonts" / name, fs::copy_options::update_existing);
        }
    }
}

} // namespace bake

#include "engine/text/Fonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "engine/fields/JsonFields.h"

namespace engine {
namespace {

struct FontEntry {
    std::string name;
    std::vector<std::string> files;

    template <class Visitor>
    static void Fields(Visitor& v) {
        v("name", &FontEntry::name);
        v("files", &FontEntry::files);
    }
};

struct FontList {
    std::vector<FontEntry> fonts;
    std::map<std::string, TextStyle> styles;
    std::map<std::string, std::string> sprites;

    template <class Visitor>
    static void Fields(Visitor& v) {
        v("fonts", &FontList::fonts);
        v("styles", &FontList::styles);
        v("sprites", &FontList::sprites);
    }
};

FontList ReadList(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw DataError(path, 0, "can't be read");
    FontList list = ReadJson<FontList>(std::string(std::istreambuf_iterator(file), {}), path);
    if (list.fonts.empty()) throw DataError(path, 0, "lists no font");
    return list;
}

std::string FindFile(const std::string& list, const std::string& name, const std::vector<std::string>& folders) {
    for (const std::string& folder : folders) {
        std::string path = folder + "/" + name;
        if (std::filesystem::exists(path)) return path;
    }
    throw DataError(list, 0, "font file \"" + name + "\" is missing");
}

std::shared_ptr<FT_LibraryRec_> OpenLibrary() {
    FT_Library library = nullptr;
    if (FT_Init_FreeType(&library)) throw std::runtime_error("FreeType does not start");
    return {library, FT_Done_FreeType};
}

} // namespace

Fonts::Fonts(const std::string& path, const std::vector<std::string>& folders) {
    FontList list = ReadList(path);
    auto library = OpenLibrary();
    bool isBaked = std::ranges::any_of(folders, [](const auto& folder) { return std::filesystem::exists(folder); });
    std::map<std::string, std::shared_ptr<FontFace>> faces; // fonts share files
    for (const FontEntry& entry : list.fonts) {
        std::vector<std::shared_ptr<FontFace>> own;
        for (const std::string& file : isBaked ? entry.files : std::vector<std::string>{}) {
            auto& face = faces[file];
            if (!face) {
                face =
                    std::make_shared<FontFace>(library, FindFile(path, file, folders), static_cast<int>(faces.size()));
            }
            own.push_back(face);
        }
        Font& font = fonts.try_emplace(entry.name, entry.name, std::move(own)).first->second;
        if (!defaultFont) defaultFont = &font;
    }
    styles = {list.styles.begin(), list.styles.end()};
    sprites = {list.sprites.begin(), list.sprites.end()};
}

Font* Fonts::Find(std::string_view name) {
    auto font = fonts.find(name);
    return font == fonts.end() ? nullptr : &font->second;
}

const TextStyle* Fonts::FindStyle(std::string_view name) const {
    auto style = styles.find(name);
    return style == styles.end() ? nullptr : &style->second;
}

TextMaterial Fonts::FindMaterial(std::string_view name) {
    for (auto& [fontName, font] : fonts) {
        if (!name.starts_with(fontName + " ")) continue;
        if (const TextStyle* style = FindStyle(name.substr(fontName.size() + 1))) return {&font, style};
    }
    return {};
}

std::string_view Fonts::SpriteOf(std::string_view tag) const {
    auto sprite = sprites.find(tag);
    return sprite == sprites.end() ? tag : std::string_view(sprite->second);
}

} // namespace engine

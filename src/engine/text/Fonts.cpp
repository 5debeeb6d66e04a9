/*
 * Reads the JSON list of fonts, styles and sprites, opens each font file once and builds every
 * font from the faces its entry names, in their order. The maps are filled in the constructor and
 * not changed by the lookups, so the pointers handed out stay good as long as the Fonts object
 * lives.
 */
#include "engine/text/Fonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H

#include "engine/fields/JsonFields.h"
#include "engine/platform/Log.h"
#include "engine/storage/Files.h"

namespace engine {
namespace {

struct FontEntry {
    std::string name;
    std::vector<std::string> files;

    template <class Visitor> static void Fields(Visitor& v) {
        v("name", &FontEntry::name);
        v("files", &FontEntry::files);
    }
};

struct FontList {
    std::vector<FontEntry> fonts;
    std::map<std::string, TextStyle> styles;
    std::map<std::string, std::string> sprites;

    template <class Visitor> static void Fields(Visitor& v) {
        v("fonts", &FontList::fonts);
        v("styles", &FontList::styles);
        v("sprites", &FontList::sprites);
    }
};

FontList ReadList(const std::string& path) {
    auto text = ReadFile(path);
    if (!text) throw DataError(path, 0, "can't be read");
    FontList list = ReadJson<FontList>(*text, path);
    // With at least one entry ensured here, the constructor always finds a default font.
    if (list.fonts.empty()) throw DataError(path, 0, "lists no font");
    return list;
}

std::shared_ptr<FT_LibraryRec_> OpenLibrary() {
    FT_Library library = nullptr;
    if (FT_Init_FreeType(&library)) throw std::runtime_error("FreeType does not start");
    // Every face keeps a share of the library, so FreeType is closed only after the last face is
    // gone.
    return {library, FT_Done_FreeType};
}

// A file that is missing costs its letters, not the game.
std::shared_ptr<FontFace> OpenFace(std::shared_ptr<FT_LibraryRec_> library, const std::filesystem::path& file, int id) {
    try {
        return std::make_shared<FontFace>(std::move(library), file.string(), id);
    } catch (const DataError& error) {
        LogError(error.what());
        return nullptr;
    }
}

} // namespace

// A single font with an empty name and no faces, so that Default has something to return.
Fonts::Fonts() { defaultFont = &fonts.try_emplace("", "", std::vector<std::shared_ptr<FontFace>>{}).first->second; }

Fonts::Fonts(const std::filesystem::path& path) {
    FontList list = ReadList(path.string());
    auto library = OpenLibrary();
    std::map<std::string, std::shared_ptr<FontFace>> faces; // fonts share files
    auto open = [&](const std::string& name) {
        auto [known, isNew] = faces.try_emplace(name);
        // The new entry is counted already, so ids start at 1. A file that failed is remembered as
        // null, and is neither tried nor logged again for the next font.
        if (isNew) known->second = OpenFace(library, path.parent_path() / name, static_cast<int>(faces.size()));
        return known->second;
    };
    for (const FontEntry& entry : list.fonts) {
        std::vector<std::shared_ptr<FontFace>> own;
        for (const std::string& file : entry.files)
            if (auto face = open(file)) own.push_back(std::move(face));
        // A name listed twice keeps its first font. A font none of whose files opened is still
        // there, without faces.
        Font& font = fonts.try_emplace(entry.name, entry.name, std::move(own)).first->second;
        // Map entries don't move when others are added, so this pointer holds.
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

// The result points into the map or is the tag itself, so the caller's text has to outlive it.
std::string_view Fonts::SpriteOf(std::string_view tag) const {
    auto sprite = sprites.find(tag);
    return sprite == sprites.end() ? tag : std::string_view(sprite->second);
}

} // namespace engine

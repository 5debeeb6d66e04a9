#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"
#include "engine/text/Font.h"

namespace engine {

// How letters are set off from what lies behind them. Lengths are for text of size 40 and grow with the root of the
// size, so that small letters keep a strong outline and large ones don't drown in it.
struct TextStyle {
    float outline = 0;
    Color outlineColor{0, 0, 0, 1};
    Vec2 shadow;
    Color shadowColor{0, 0, 0, 0};

    template <class Visitor> static void Fields(Visitor& v) {
        v("outline", &TextStyle::outline);
        v("outlineColor", &TextStyle::outlineColor);
        v("shadow", &TextStyle::shadow);
        v("shadowColor", &TextStyle::shadowColor);
    }
};

// The fonts and text styles of the game by name, as listed in content/fonts/fonts.json.
class Fonts {
public:
    // One without letters, for worlds that have no content: texts still take up room.
    Fonts();
    // The font files lie beside the list. Throws DataError where the list can't be read.
    explicit Fonts(const std::filesystem::path& list);

    // The first one listed, used where nothing is said.
    Font& Default() { return *defaultFont; }
    // Null where there is none of this name.
    Font* Find(std::string_view name);
    const TextStyle* FindStyle(std::string_view name) const;
    // The picture meant by <sprite=0> or <sprite name=coinIcon>; a name that isn't listed is the picture's own.
    std::string_view SpriteOf(std::string_view tag) const;

private:
    std::map<std::string, Font, std::less<>> fonts;
    Font* defaultFont = nullptr;
    std::map<std::string, TextStyle, std::less<>> styles;
    std::map<std::string, std::string, std::less<>> sprites;
};

} // namespace engine
